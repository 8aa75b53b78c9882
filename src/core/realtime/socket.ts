import { io, type Socket } from 'socket.io-client';
import { TUNNEL_HEADERS } from '@/core/api/request';
import { recordOf } from '@/core/api/unchecked';
import { createListeners } from '@/core/store';
import { API_BASE_URL } from '@/platform/settings';

export type RealtimeSocket = Socket;

/** As opposed to the answer to one of the app's own events. */
const EVENT_PACKET = 2;

let socket: Socket | null = null;
const watchers = createListeners();

/** Whoever listens takes the content of an event apart, also where the service forgot it. */
function insistOnContent({ type, data }: { type: number; data?: unknown }): void {
  if (type === EVENT_PACKET && Array.isArray(data)) data[1] = recordOf(data[1]) ?? {};
}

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
    autoConnect: false,
  });
  // Before the socket hears its first event itself.
  socket.io.on('packet', insistOnContent);
  socket.connect();
  socket.on('connect', watchers.tell);
  socket.on('disconnect', watchers.tell);
  return socket;
}

export function getSocket(): Socket | null {
  return socket;
}

export function disconnectSocket(): void {
  socket?.disconnect();
  socket = null;
  watchers.tell();
}

export const isConnected = (): boolean => socket?.connected === true;

/** Called whenever the line to the service opens or breaks, whichever socket holds it. */
export const watchConnection = watchers.subscribe;

/** The handshake reads the token at each attempt; the open connection goes on as it is. */
export function updateSocketToken(token: string): void {
  if (socket) socket.auth = { token };
}
