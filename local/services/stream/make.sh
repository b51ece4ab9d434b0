#!/bin/sh
# Draws the twelve calm seconds that stand in for every streamed class and exercise.
cd "$(dirname "$0")" || exit 1
ffmpeg -v error -y \
  -f lavfi -i "gradients=s=480x270:r=12:c0=0x9fd3c7:c1=0x385170:c2=0xf3c98b:n=3:speed=0.012:d=12:type=radial" \
  -f lavfi -i "sine=f=220:d=12" -f lavfi -i "sine=f=277.18:d=12" -f lavfi -i "sine=f=329.63:d=12" \
  -filter_complex "[1][2][3]amix=3,tremolo=f=0.25:d=0.6,volume=0.5,afade=t=in:d=1.5,afade=t=out:st=10.5:d=1.5[sound]" \
  -map 0:v -map "[sound]" -c:v libx264 -profile:v baseline -pix_fmt yuv420p -crf 33 -g 144 -c:a aac -b:a 32k -ac 1 \
  -f hls -hls_time 12 -hls_segment_type fmp4 -hls_fmp4_init_filename start.mp4 -hls_segment_filename "part%d.m4s" \
  -hls_list_size 0 list.m3u8 &&
  mv part0.m4s part.m4s && rm -f list.m3u8 part1.m4s
