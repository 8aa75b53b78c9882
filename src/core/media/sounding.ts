import { createListeners } from '@/core/store';

const { tell, subscribe } = createListeners();
let sounding: object | null = null;
let microphones = 0;

/** Hands out who may be heard: one sound at a time, and none while a call or a recording would hear it. */
export const soundTurns = {
  subscribe,
  isQuiet: () => microphones > 0,
  /** Whether this sound, or one that only fills the silence, may be heard now. */
  isFree: (sound?: object) => microphones === 0 && (sounding === null || sounding === sound),
  /** Whatever sounded before is no longer free; returns how to end. */
  begin(sound: object): () => void {
    sounding = sound;
    tell();
    return () => {
      if (sounding !== sound) return;
      sounding = null;
      tell();
    };
  },
  /** For a microphone, from before it opens until the returned function is called. */
  keepQuiet(): () => void {
    microphones += 1;
    tell();
    let isOpen = true;
    return () => {
      if (!isOpen) return;
      isOpen = false;
      microphones -= 1;
      tell();
    };
  },
};
