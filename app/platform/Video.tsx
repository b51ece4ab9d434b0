import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { AppState } from 'react-native';
import { Reloading } from './Reloading';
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
  const latest = useRef({ ...props, paused });
  latest.current = { ...props, paused };

  useImperativeHandle(props.ref, () => ({
    seek: (seconds) => {
      player.currentTime = seconds;
    },
  }));
  useEffect(() => {
    player.loop = repeat;
    player.volume = volume;
  }, [player, repeat, volume]);
  useEffect(() => {
    if (paused) return player.pause();
    player.play();
    // Whoever leaves the app stops the film, and on iPhones nothing else starts it again.
    const changes = AppState.addEventListener('change', (state) => state === 'active' && player.play());
    return () => changes.remove();
  }, [player, paused]);
  useEffect(() => {
    let position = 0;
    const reloading = new Reloading((message) => latest.current.onError?.(message));
    const reload = async () => {
      try {
        await player.replaceAsync(source);
        player.currentTime = position;
        if (!latest.current.paused) player.play();
      } catch (error) {
        reloading.failed(String(error), reload);
      }
    };
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => latest.current.onLoad?.(duration)),
      player.addListener('timeUpdate', ({ currentTime }) => {
        // While the film is loaded, its position is 0, or missing.
        if (!currentTime) return;
        position = currentTime;
        latest.current.onProgress?.(position);
      }),
      player.addListener('playToEnd', () => latest.current.onEnd?.()),
      player.addListener('statusChange', ({ error }) => error && reloading.failed(error.message, reload)),
    ];
    return () => {
      reloading.end();
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player, source]);

  // On Android, only a texture is turned and cut together with what is around it.
  return <VideoView player={player} style={style} contentFit={fit} nativeControls={false} surfaceType="textureView" />;
}
