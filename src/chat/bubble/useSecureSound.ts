import { useEffect, useEffectEvent, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { isSecureRef, resolveSecureRef } from '@/core/media/secureLinks';
import { useSound } from '@/core/media/useSound';
import { pause, systemClock } from '@/platform/clock';
import { isAtEnd } from './voiceTime';

/** A line that stalls may answer after minutes; what the phone has of the sound can be heard without it. */
const LINK_WAIT_MS = 3000;

/**
 * A message's sound, beginning with the link that it was drawn with. Whoever reads on and listens later, goes on after a
 * pause or listens again finds that one over: the sound then gets another, and goes on from where it was.
 */
export function useSecureSound(content: string, drawnWith: string) {
  const { token } = useAuth();
  const [renewed, setRenewed] = useState<{ uri: string; from: number }>();
  const uri = renewed?.uri ?? drawnWith;
  const player = useSound(uri);

  const goOn = useEffectEvent(({ from }: { from: number }) => {
    player.seekTo(from);
    player.play();
  });
  useEffect(() => {
    if (renewed) goOn(renewed);
  }, [renewed]);

  async function play(): Promise<void> {
    const link = isSecureRef(content)
      ? await Promise.race([resolveSecureRef(token, content), pause(systemClock, LINK_WAIT_MS)])
      : undefined;
    const from = isAtEnd(player) ? 0 : player.currentTime;
    // Of two presses in a row the first one counts.
    if (link && link !== uri) return setRenewed((now) => (now === renewed ? { uri: link, from } : now));
    if (isAtEnd(player)) player.seekTo(0);
    player.play();
  }

  return { ...player, play };
}
