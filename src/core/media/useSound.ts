import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { useAudioPlayer } from '@/platform/media/audioPlayer';
import type { AudioPlayer, Sound } from '@/platform/media/audioPlayer.types';
import { soundTurns } from './sounding';

/** Silences what sounds as soon as another sound begins, a microphone opens or its screen is no longer in front. */
export function useSoundTurn(isSounding: boolean, silence: () => void): void {
  const [sound] = useState(() => ({}));
  const isFocused = useIsFocused();
  const stop = useEffectEvent(silence);
  useEffect(() => {
    if (!isSounding) return;
    if (!isFocused || soundTurns.isQuiet()) return stop();
    const end = soundTurns.begin(sound);
    const stopListening = soundTurns.subscribe(() => {
      if (!soundTurns.isFree(sound)) stop();
    });
    return () => {
      stopListening();
      end();
    };
  }, [sound, isSounding, isFocused]);
}

interface SoundOptions {
  loop?: boolean;
  /** Nobody asked to hear it, so nobody is told why it can't be heard. */
  isAside?: boolean;
}

/** A sound of the app's screens, which takes its turn among the others. */
export function useSound(source: Sound | null | undefined, { loop, isAside = false }: SoundOptions = {}): AudioPlayer {
  const player = useAudioPlayer(source, { loop });
  useSoundTurn(player.playing, player.pause);
  return {
    ...player,
    play() {
      if (!soundTurns.isQuiet()) player.play();
      else if (!isAside) void showDialog({ title: i18n.t('voiceRecorder.listenLater') });
    },
  };
}
