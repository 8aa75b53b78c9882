import { useEffect, useEffectEvent } from 'react';
import { useVideoPlayer, VideoView, type VideoPlayer } from 'expo-video';
import { appForeground } from '../phone/appState';
import type { VideoSurface as Surface } from './videoSurface.types';

function tune(player: VideoPlayer, muted: boolean, loop: boolean): void {
  player.muted = muted;
  player.loop = loop;
}

export const VideoSurface: Surface = ({ uri, muted, loop = false, controls = false, fit, style, onFirstFrame, onProgress }) => {
  const player = useVideoPlayer(uri, (created) => {
    tune(created, muted, loop);
    created.timeUpdateEventInterval = 0.25;
    created.play();
  });
  const report = useEffectEvent((time: number) => {
    onProgress?.(player.duration > 0 ? Math.min(1, time / player.duration) : 0);
  });
  useEffect(() => {
    tune(player, muted, loop);
  }, [player, muted, loop]);
  useEffect(() => {
    if (controls) return;
    // The system pauses it when the app leaves the front or another sound begins, and without buttons nobody could go on.
    const goOn = () => {
      if (appForeground.isInForeground()) player.play();
    };
    goOn();
    return appForeground.onChange(goOn);
  }, [player, muted, controls]);
  useEffect(() => {
    const subscription = player.addListener('timeUpdate', ({ currentTime }) => report(currentTime));
    return () => subscription.remove();
  }, [player]);
  return (
    <VideoView
      player={player}
      style={style}
      nativeControls={controls}
      contentFit={fit}
      // A surface of its own would ignore rounded corners and what lies over it.
      surfaceType="textureView"
      pointerEvents={controls ? 'auto' : 'none'}
      onFirstFrameRender={onFirstFrame}
    />
  );
};
