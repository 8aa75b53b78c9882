import { maxSpeechInputLength, speak, stop } from 'expo-speech';
import { keepAwake } from '../phone/awake';
import type { Speech } from './speech.types';

/** The system refuses a long text whole, so it gets it in parts that end between two words. */
function partsOf(text: string): string[] {
  const parts: string[] = [];
  let rest = text;
  while (rest.length > maxSpeechInputLength) {
    const blank = rest.lastIndexOf(' ', maxSpeechInputLength);
    const end = blank > 0 ? blank : maxSpeechInputLength;
    parts.push(rest.slice(0, end));
    rest = rest.slice(end);
  }
  return [...parts, rest];
}

let endAwake = () => {};

export const speech: Speech = {
  speak(text, language, onEnd) {
    let hasEnded = false;
    const letSleep = keepAwake();
    endAwake = letSleep;
    const end = () => {
      letSleep();
      if (!hasEnded) onEnd();
      hasEnded = true;
    };
    const parts = partsOf(text);
    parts.forEach((part, index) => {
      const isLast = index === parts.length - 1;
      speak(part, { language, rate: 1, pitch: 1, onDone: isLast ? end : undefined, onStopped: end, onError: end });
    });
  },
  stop() {
    endAwake();
    void stop().catch(() => {});
  },
};
