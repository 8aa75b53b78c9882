import { useEffect, useState } from 'react';

const FRAME_MS = 500;

/** One sign after the other, within a text: something is being worked on. */
export function Frames({ of }: { of: readonly string[] }) {
  const [frame, setFrame] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setFrame((shown) => shown + 1), FRAME_MS);
    return () => clearInterval(timer);
  }, []);
  return of[frame % of.length];
}
