import { Asset } from 'expo-asset';
import { useEffect, useRef, useState } from 'react';
import type { UseAudioPlayer } from './audioPlayer.types';
import { playQuietly } from './browserPlay';

const silent = { playing: false, currentTime: 0, duration: 0 };
const changes = ['play', 'pause', 'ended', 'timeupdate', 'durationchange', 'seeked', 'error'];

export const useAudioPlayer: UseAudioPlayer = (sound, { loop = false } = {}) => {
  const uri = typeof sound === 'number' ? Asset.fromModule(sound).uri : sound;
  const audio = useRef<HTMLAudioElement>(null);
  const [status, setStatus] = useState(silent);

  useEffect(() => {
    if (!uri) return;
    const medium = new Audio();
    const read = () => {
      const { paused, ended, error, currentTime, duration } = medium;
      setStatus({ playing: !paused && !ended && !error, currentTime, duration: Number.isFinite(duration) ? duration : 0 });
    };
    for (const change of changes) medium.addEventListener(change, read);
    medium.preload = 'metadata';
    medium.src = uri;
    audio.current = medium;
    return () => {
      for (const change of changes) medium.removeEventListener(change, read);
      medium.pause();
      medium.removeAttribute('src');
      medium.load();
      audio.current = null;
      setStatus(silent);
    };
  }, [uri]);

  useEffect(() => {
    if (audio.current) audio.current.loop = loop;
  }, [uri, loop]);

  return {
    ...status,
    play: () => {
      const medium = audio.current;
      if (!medium) return;
      // One that the line has failed stays silent until it is loaded again.
      if (medium.error) {
        const at = medium.currentTime;
        medium.load();
        medium.currentTime = at;
      }
      playQuietly(medium);
    },
    pause: () => audio.current?.pause(),
    seekTo: (seconds) => {
      if (audio.current) audio.current.currentTime = seconds;
    },
  };
};
