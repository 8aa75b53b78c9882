/*
 * Shows a video in a browser element that fills its view, and reports how far it has got as a
 * share from 0 to 1, four times a second. The sound is set on the element by an effect, which also
 * asks it to play again after each change of sound or address.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { playQuietly } from './browserPlay';
import type { VideoSurface as Surface } from './videoSurface.types';

export const VideoSurface: Surface = ({ uri, muted, loop = false, controls = false, fit, style, onFirstFrame, onProgress }) => {
  const element = useRef<HTMLVideoElement>(null);
  const report = useEffectEvent(() => {
    // The length is NaN until the browser knows it and infinite for a live stream; both report 0.
    // Second 3 of 12 reports 0.25.
    const { currentTime = 0, duration = 0 } = element.current ?? {};
    onProgress?.(duration > 0 && Number.isFinite(duration) ? Math.min(1, currentTime / duration) : 0);
  });
  useEffect(() => {
    const video = element.current!;
    video.muted = muted;
    // A video that was refused its sound may start once it is silent.
    playQuietly(video);
  }, [uri, muted]);
  useEffect(() => {
    const timer = setInterval(report, 250);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={[style, { pointerEvents: controls ? 'auto' : 'none' }]}>
      <video
        ref={element}
        src={uri}
        loop={loop}
        controls={controls}
        playsInline
        onLoadedData={onFirstFrame}
        style={{ width: '100%', height: '100%', objectFit: fit }}
      />
    </View>
  );
};
