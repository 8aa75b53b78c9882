import { io, type Socket } from 'socket.io-client';
import { TUNNEL_HEADERS } from '@/core/api/request';
import { API_BASE_URL } from '@/platform/settings';

export type RealtimeSocket = Socket;

let socket: Socket | null = null;
const watchers = new Set<() => void>();
const tellWatchers = () => watchers.forEach((watcher) => watcher());

export function connectSocket(token: string): Socket {
  disconnectSocket();
  socket = io(API_BASE_URL, {
    auth: { token },
    transports: ['websocket'],
    forceNew: true,
    reconnection: true,
    reconnectionDelay: 1000,
    reconnectionDelayMax: 30_000,
    randomizationFactor: 0.5,
    extraHeaders: TUNNEL_HEADERS,
  });
  socket.on('connect', tellWatchers);
  socket.on('disconnect', tellWatchers);
  return socket;
}

export function getSocket(): Socket | null {
  return socket;
}

export function disconnectSocket(): void {
  socket?.disconnect();
  socket = null;
  tellWatchers();
}

export const isConnected = (): boolean => socket?.connected === true;

/** Called whenever the line to the service opens or breaks, whichever socket holds it. */
export function watchConnection(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

/** The handshake reads the token at each attempt; the open connection goes on as it is. */
export function updateSocketToken(token: string): void {
  if (socket) socket.auth = { token };
}
