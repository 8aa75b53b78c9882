import { useEffect } from 'react';
import { useAudioPlayer as useSystemPlayer, useAudioPlayerStatus, type AudioPlayer } from 'expo-audio';
import { keepAwake } from '../phone/awake';
import type { UseAudioPlayer } from './audioPlayer.types';

function setLoop(player: AudioPlayer, loop: boolean): void {
  player.loop = loop;
}

export const useAudioPlayer: UseAudioPlayer = (sound, { loop = false } = {}) => {
  const player = useSystemPlayer(sound ?? null, { updateInterval: 250 });
  const { playing, currentTime, duration } = useAudioPlayerStatus(player);
  useEffect(() => {
    setLoop(player, loop);
  }, [player, loop]);
  // What sounds without end would keep the screen lit as long.
  const isHeardOut = playing && !loop;
  useEffect(() => (isHeardOut ? keepAwake() : undefined), [isHeardOut]);
  return {
    playing,
    currentTime,
    duration: Number.isFinite(duration) ? duration : 0,
    play() {
      const { playbackState, currentTime: at } = player.currentStatus;
      // One that the line has failed stays silent until it gets its source again.
      if (sound && playbackState === 'idle') {
        player.replace(sound);
        void player.seekTo(at);
      }
      player.play();
    },
    pause: () => player.pause(),
    seekTo: (seconds) => void player.seekTo(seconds),
  };
};
