import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import type { SocketEvent } from './events';
import { getSocket, watchConnection } from './socket';

/** Hears the service while the screen exists. What it told while the line was broken is missed. */
export function useSocketEvents(
  events: readonly SocketEvent[],
  onEvent: (payload: unknown) => unknown,
): void {
  const socket = useSyncExternalStore(watchConnection, getSocket, getSocket);
  const handle = useEffectEvent((payload: unknown) => void onEvent(payload));
  const names = events.join();
  useEffect(() => {
    if (!socket) return;
    const listener = (payload: unknown) => handle(payload);
    for (const name of names.split(',')) socket.on(name, listener);
    return () => {
      for (const name of names.split(',')) socket.off(name, listener);
    };
  }, [socket, names]);
}
