import { io, type Socket } from 'socket.io-client';
import { TUNNEL_HEADERS } from '@/core/api/request';
import { API_BASE_URL } from '@/platform/settings';

export type RealtimeSocket = Socket;

let socket: Socket | null = null;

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
  return socket;
}

export function getSocket(): Socket | null {
  return socket;
}

export function disconnectSocket(): void {
  socket?.disconnect();
  socket = null;
}

/** The handshake reads the token at each attempt; the open connection goes on as it is. */
export function updateSocketToken(token: string): void {
  if (socket) socket.auth = { token };
}
