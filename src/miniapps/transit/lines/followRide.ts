import type { Coordinates, Position } from '@/platform/phone/position.types';

interface Follower {
  onMove: (position: Coordinates) => void;
  /** There will be no positions: the user refused, or the phone has none. */
  onEnd: (reason: 'refused' | 'failed') => void;
}

/**
 * Follows the phone until the returned function is called, however early: the permission and the positions each take
 * their time to come, and nothing may go on measuring for a list that has closed meanwhile.
 */
export function followRide(position: Position, { onMove, onEnd }: Follower): () => void {
  let isWanted = true;
  let stop = () => {};

  async function begin(): Promise<void> {
    if (!(await position.askPermission())) {
      if (isWanted) onEnd('refused');
      return;
    }
    if (!isWanted) return;
    const stopFollowing = await position.follow((where) => {
      if (isWanted) onMove(where);
    });
    if (isWanted) stop = stopFollowing;
    else stopFollowing();
  }
  begin().catch(() => {
    if (isWanted) onEnd('failed');
  });

  return () => {
    isWanted = false;
    stop();
  };
}
