import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { VideoProps } from './Video.types';

export function Video({
  source,
  paused = false,
  repeat = false,
  volume = 1,
  fit = 'contain',
  style,
  ...props
}: VideoProps) {
  const player = useVideoPlayer(source, (created) => {
    created.timeUpdateEventInterval = 0.25;
    // The music that someone exercises to goes on.
    created.audioMixingMode = 'mixWithOthers';
  });
  const listener = useRef(props);
  listener.current = props;

  useImperativeHandle(props.ref, () => ({
    seek: (seconds) => {
      player.currentTime = seconds;
    },
  }));
  useEffect(() => {
    player.loop = repeat;
    player.volume = volume;
  }, [player, repeat, volume]);
  useEffect(() => (paused ? player.pause() : player.play()), [player, paused]);
  useEffect(() => {
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => listener.current.onLoad?.(duration)),
      player.addListener('timeUpdate', ({ currentTime }) => listener.current.onProgress?.(currentTime)),
      player.addListener('playToEnd', () => listener.current.onEnd?.()),
      player.addListener('statusChange', ({ error }) => error && listener.current.onError?.(error.message)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player]);

  return <VideoView player={player} style={style} contentFit={fit} nativeControls={false} />;
}
