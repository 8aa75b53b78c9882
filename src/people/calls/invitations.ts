import { SocketEvents } from '@/core/realtime/events';
import type { Clock } from '@/platform/clock';
import type { CallSocket } from './callEngine';

/** The service answers an invitation at once; a line that is away gets this time again. */
const ANSWER_MS = 10_000;

export type Invitations = ReturnType<typeof createInvitations>;

/**
 * The service names a call only in its answer. Whoever hangs up before that has nothing to name, and the other phone
 * would go on ringing: so the answer is awaited here, and the next invitation waits for it in turn.
 */
export function createInvitations(getSocket: () => CallSocket | null, clock: Clock) {
  let owed: { socket: CallSocket; settled: Promise<void> } | null = null;

  return {
    /** Null when the next invitation may go out at once. */
    settled: (socket: CallSocket): Promise<void> | null => (owed?.socket === socket ? owed.settled : null),

    abandon(socket: CallSocket): void {
      const settled = new Promise<void>((resolve) => {
        const endCall = ({ callId }: { callId: number }) => {
          socket.emit(SocketEvents.CallEnd, { callId });
          settle();
        };
        const giveUp = () => {
          if (socket.connected || getSocket() !== socket) settle();
          else cancelTimer = clock.after(ANSWER_MS, giveUp);
        };
        let cancelTimer = clock.after(ANSWER_MS, giveUp);
        function settle(): void {
          cancelTimer();
          socket.off(SocketEvents.CallRinging, endCall);
          socket.off(SocketEvents.CallBusy, settle);
          socket.off(SocketEvents.CallError, settle);
          if (owed?.socket === socket) owed = null;
          resolve();
        }
        socket.on(SocketEvents.CallRinging, endCall);
        socket.on(SocketEvents.CallBusy, settle);
        socket.on(SocketEvents.CallError, settle);
      });
      owed = { socket, settled };
    },
  };
}
