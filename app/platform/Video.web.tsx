/*
 * Plays a film in the browser's video element as its props say. One effect loads the source, and a
 * later one plays or pauses it, again for each new source; effects run in the order they are
 * written, so loading comes first. Play and pause events go through `isToggled`, which decides
 * whether the parent hears of them.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { isToggled, loadInto, pause, play } from './mediaElement';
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
  const video = useRef<HTMLVideoElement>(null);
  // The effects read the callbacks from here, so that a new function from the parent doesn't load
  // the film again.
  const listener = useRef(props);
  listener.current = props;

  useImperativeHandle(props.ref, () => ({
    seek: (seconds) => {
      if (video.current) video.current.currentTime = seconds;
    },
  }));
  useEffect(() => {
    // What `loadInto` returns serves as the effect's cleanup, before the next source and on
    // unmount.
    if (video.current) return loadInto(video.current, source, (message) => listener.current.onError?.(message));
  }, [source]);
  // React has no `volume` attribute for videos, so it is set on the element itself.
  useEffect(() => {
    if (video.current) video.current.volume = volume;
  }, [volume]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new source plays as the one before did
  useEffect(() => {
    if (!video.current) return;
    if (paused) pause(video.current);
    else play(video.current, (message) => listener.current.onError?.(message));
  }, [paused, source]);

  const followKeys = () => {
    // A silent film that nobody sees is stopped by the browser, and goes on by itself.
    if (video.current && !document.hidden && isToggled(video.current)) props.onToggled?.();
  };

  return (
    <View style={style}>
      <video
        ref={video}
        loop={repeat}
        muted={volume === 0}
        playsInline
        onLoadedMetadata={() => props.onLoad?.(video.current?.duration ?? 0)}
        onTimeUpdate={() => props.onProgress?.(video.current?.currentTime ?? 0)}
        onEnded={props.onEnd}
        onPause={followKeys}
        onPlay={followKeys}
        style={{ width: '100%', height: '100%', objectFit: fit }}
      />
    </View>
  );
}
