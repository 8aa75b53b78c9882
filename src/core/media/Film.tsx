import { useIsFocused } from '@react-navigation/native';
import { type ComponentProps, useEffect, useState, useSyncExternalStore } from 'react';
import { VideoSurface } from '@/platform/media/videoSurface';
import { soundTurns } from './sounding';

/** A film that takes its turn among the sounds: one with controls was opened to be heard, any other fills the silence. */
export function Film({ muted, ...film }: ComponentProps<typeof VideoSurface>) {
  const [sound] = useState(() => ({}));
  const isFocused = useIsFocused();
  const isFree = useSyncExternalStore(soundTurns.subscribe, () => soundTurns.isFree(sound));
  const takesTurn = film.controls === true && !muted && isFocused;
  useEffect(() => (takesTurn ? soundTurns.begin(sound) : undefined), [sound, takesTurn]);
  return <VideoSurface {...film} muted={muted || !isFocused || !isFree} />;
}
