import type { Speech } from './speech.types';

const voice = (): SpeechSynthesis | undefined => globalThis.speechSynthesis;

/** A browser forgets what it reads, and its events with it, unless somebody holds on to it. */
let spoken: SpeechSynthesisUtterance | null = null;

export const speech: Speech = {
  speak(text, language, onEnd) {
    const synthesis = voice();
    if (!synthesis) return onEnd();
    const utterance = new SpeechSynthesisUtterance(text);
    utterance.lang = language;
    utterance.onend = onEnd;
    utterance.onerror = onEnd;
    spoken = utterance;
    synthesis.speak(spoken);
  },
  stop: () => voice()?.cancel(),
};
