import { useRef } from 'react';

/** Presses in a row go out one after another, so that the last one counts. */
export function useInTurn(): <Answer>(write: () => Promise<Answer>) => Promise<Answer> {
  const latest = useRef<Promise<unknown>>(Promise.resolve());
  return (write) => {
    const own = latest.current.then(write, write);
    latest.current = own;
    return own;
  };
}
