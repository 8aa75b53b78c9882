import { io, type Socket } from 'socket.io-client';
import { TUNNEL_HEADERS } from '@/core/api/request';
import { recordOf } from '@/core/api/unchecked';
import { createListeners } from '@/core/store';
import { systemClock } from '@/platform/clock';
import { appForeground } from '@/platform/phone/appState';
import { API_BASE_URL } from '@/platform/settings';

export type RealtimeSocket = Socket;

/** As opposed to the answer to one of the app's own events. */
const EVENT_PACKET = 2;

let socket: Socket | null = null;
const watchers = createListeners();
const returns = createListeners();

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 60_000;
/** A line that held for less than this was no better than a refusal. */
const HELD_MS = 30_000;

/**
 * A service that refuses a connection, or ends one, is left alone by the library for good. It may only be starting anew,
 * with every phone of the world at its door: each waits its own time, and longer each time.
 */
function insistOnConnection(live: Socket): void {
  let refusals = 0;
  let connectedAt = Infinity;
  let isWaiting = false;

  function waitAndComeBack(): void {
    if (systemClock.now() - connectedAt > HELD_MS) refusals = 0;
    connectedAt = Infinity;
    if (live.active || live !== socket || isWaiting) return;
    isWaiting = true;
    refusals += 1;
    const longest = Math.min(LONGEST_PAUSE_MS, FIRST_PAUSE_MS * 4 ** refusals);
    systemClock.after(FIRST_PAUSE_MS + Math.random() * (longest - FIRST_PAUSE_MS), () => {
      isWaiting = false;
      if (live === socket && !live.active) live.connect();
    });
  }
  live.on('connect', () => {
    connectedAt = systemClock.now();
  });
  live.on('connect_error', waitAndComeBack);
  live.on('disconnect', waitAndComeBack);

  // Whoever takes the phone out again doesn't wait for the end of a pause, the library's own included.
  const leave = appForeground.onChange((isInForeground) => {
    if (live !== socket) leave();
    else if (isInForeground && !live.connected) live.disconnect().connect();
  });
}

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
  insistOnConnection(socket);
  socket.on('connect', watchers.tell);
  socket.on('disconnect', watchers.tell);
  let wasAway = false;
  const leave = () => {
    wasAway = true;
  };
  socket.on('connect_error', leave);
  socket.on('disconnect', leave);
  socket.on('connect', () => {
    if (wasAway) returns.tell();
    wasAway = false;
  });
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

/** Called when the line is there after a break or a refusal: what the service told meanwhile was missed. */
export const onLineReturn = returns.subscribe;

/** The handshake reads the token at each attempt; the open connection goes on as it is. */
export function updateSocketToken(token: string): void {
  if (socket) socket.auth = { token };
}
