const LASTS_MS = 600;
let until = 0;
const listeners = new Set<(ms: number) => void>();

/** The user types or scrolls: what moves for decoration rests for a moment. */
export function askForStillness(): void {
  const now = Date.now();
  if (until - now > LASTS_MS / 2) return;
  until = now + LASTS_MS;
  listeners.forEach((listener) => listener(LASTS_MS));
}

export function onStillness(listener: (ms: number) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
