import { useState } from 'react';
import { useKept } from '@/core/hooks/useKept';
import { COACH_DRAFT } from './questions';

const lines = (...texts: string[]) => texts.filter(Boolean).join('\n');

/** One of the texts that stand below each other goes. */
const without = (all: string, text: string): string => `\n${all}\n`.replace(`\n${text}\n`, () => '\n').slice(1, -1);

/** The questions that are under way, as far as they still stand before the rest, and what the field holds. */
const split = (kept: string, underWay: string): [before: string, typed: string] =>
  underWay !== '' && `${kept}\n`.startsWith(`${underWay}\n`) ? [underWay, kept.slice(underWay.length + 1)] : ['', kept];

/**
 * What is typed to the coaches. A question leaves the field at once, but stays kept before what is typed next until it
 * has arrived: where it doesn't, or the app ends, it stands in the field again.
 */
export function useTypedQuestions() {
  const [kept, setKept] = useKept(COACH_DRAFT, '');
  const [underWay, setUnderWay] = useState<readonly string[]>([]);
  const hidden = lines(...underWay);
  const [before, typed] = split(kept, hidden);
  const show = (text: string) => setUnderWay((now) => now.filter((_, index) => index !== now.indexOf(text)));

  return {
    typed,
    type: (text: string) => setKept(lines(before, text)),
    /** `left` is what the field holds from now on; without it, what it holds by then, also on a screen opened since. */
    ask: (question: string, left?: string): void => {
      setKept((now) => {
        const [above, below] = split(now, hidden);
        return lines(above, question, left ?? below);
      });
      setUnderWay(before ? [...underWay, question] : [question]);
    },
    arrived: (question: string): void => {
      setKept((now) => without(now, question));
      show(question);
    },
    giveBack: show,
  };
}
