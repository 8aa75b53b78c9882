import { useState } from 'react';
import { pause, systemClock } from '@/platform/clock';

const UNSEEN_MS = 400;

/**
 * For where a slow answer puts something else under the finger: whoever presses once more just then doesn't mean that.
 * It is shown at once, and can be pressed as soon as it may have been seen.
 *
 *     const { isUnseen, untilSeen } = useUnseen();
 *     send(write, (record) => { show(record); return untilSeen(); });
 *     <Button loading={busy && !isUnseen} disabled={busy} … />
 */
export function useUnseen() {
  const [isUnseen, setIsUnseen] = useState(false);

  async function untilSeen(): Promise<void> {
    setIsUnseen(true);
    await pause(systemClock, UNSEEN_MS);
    setIsUnseen(false);
  }
  return { isUnseen, untilSeen };
}
