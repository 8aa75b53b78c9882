import type { CallRouteParams } from '@/core/navigation/routes';
import { RINGING_MS } from '@/core/notifications/payload';
import { SocketEvents } from '@/core/realtime/events';
import { createStore } from '@/core/store';
import { type Clock, pause } from '@/platform/clock';
import type { CallEngine, CallSocket } from './callEngine';
import {
  createCallTranslation,
  noTranslation,
  type TranslationNeeds,
  type TranslationState,
} from './callTranslation';
import type { Invitations } from './invitations';

const SOCKET_CHECK_MS = 300;
const SOCKET_CHECKS = 30;
const CONNECTION_CHECK_MS = 250;
const CONNECTION_CHECKS = 20;
const LEAVE_AFTER_MS = 1500;
/** The service ends the ringing itself, and this phone only where it didn't hear of that. */
const RINGING_GRACE_MS = 3000;
const CONNECTING_MS = 25_000;

type EndReason = 'busy' | 'declined' | 'ended' | 'missed';

export interface CallState {
  status: 'ringing-incoming' | 'ringing-outgoing' | 'connecting' | 'connected' | 'ended';
  endReason: EndReason | null;
  muted: boolean;
  translation: TranslationState;
}

interface CallNeeds extends Pick<TranslationNeeds, 'recorder' | 'tell'> {
  engine: CallEngine;
  invitations: Invitations;
  getSocket: () => CallSocket | null;
  clock: Clock;
  token: () => string | null;
  sendTurn: (token: string, ...turn: Parameters<TranslationNeeds['sendTurn']>) => Promise<unknown>;
  removeNotification: (callId: number) => unknown;
  /** The call has been answered or is over: nothing may ring for it any more. */
  settle: (callId: number) => unknown;
  /** Keeps the microphone open in the background; returns how to end that. */
  keepOpen: () => () => void;
  /** How long the call had been ringing on this phone when it was opened. */
  hasRungFor: (callId: number) => number;
  explainMicrophone: () => void;
  isInView: () => boolean;
  leave: () => void;
}

export type VoiceCall = ReturnType<typeof createVoiceCall>;

/** One call as one of the two sees it, from the first ring to its end. */
export function createVoiceCall(params: CallRouteParams, needs: CallNeeds) {
  const { engine, invitations, getSocket, clock, token, leave } = needs;
  const isCaller = params.role === 'caller';
  const { get, set, subscribe } = createStore<CallState>({
    status: isCaller ? 'ringing-outgoing' : 'ringing-incoming',
    endReason: null,
    muted: false,
    translation: noTranslation,
  });
  let callId = params.callId ?? null;
  let finished = false;
  /** Until this phone has taken the call, another one of the same account may be in it. */
  let isOurs = isCaller;
  /** The socket that carries an invitation which the service has not answered yet. */
  let invitedOn: CallSocket | null = null;
  let letGo = () => {};
  let stopWaiting = () => {};
  const undo: (() => void)[] = [];

  const applyMute = () => engine.setMicMuted(get().muted || get().translation.mode === 'active');

  const translation = createCallTranslation({
    ...needs,
    get: () => get().translation,
    set: (change) => set({ translation: { ...get().translation, ...change } }),
    callId: () => callId,
    isConnected: () => get().status === 'connected',
    emit: (event, payload) => getSocket()?.emit(event, payload),
    applyMute,
    async sendTurn(...turn) {
      const current = token();
      if (current) await needs.sendTurn(current, ...turn);
    },
  });

  function finish(): void {
    finished = true;
    stopWaiting();
    if (invitedOn) invitations.abandon(invitedOn);
    invitedOn = null;
    translation.stop();
    engine.releaseCallResources();
    letGo();
    if (callId !== null) needs.settle(callId);
  }

  function finishCall(endReason: EndReason): void {
    if (finished) return;
    finish();
    set({ status: 'ended', endReason });
    undo.push(clock.after(needs.isInView() ? LEAVE_AFTER_MS : 0, leave));
  }

  /** Tells the other side, as far as there is one already. */
  function withdraw(): void {
    if (isOurs) engine.hangUp(callId);
    else if (callId !== null) engine.declineIncomingCall(callId);
  }

  /** The event that would end this state may have been lost. */
  function waitAtMost(milliseconds: number, endReason: EndReason): void {
    stopWaiting();
    stopWaiting = clock.after(milliseconds, () => {
      // Another phone of the callee may be in the call by now.
      if (get().status !== 'ringing-incoming') withdraw();
      finishCall(endReason);
    });
  }

  const isForAnother = (id: unknown) => callId !== null && typeof id === 'number' && id !== callId;

  function failed(failure: unknown): void {
    if (finished) return;
    const { name } = (failure ?? {}) as { name?: string };
    if (name === 'NotAllowedError' || name === 'SecurityError') needs.explainMicrophone();
    withdraw();
    finishCall('ended');
  }

  /**
   * To be called while the app is surely in front: once it is in a pocket, the system refuses both. It also refuses to
   * keep a microphone open that the user hasn't allowed yet.
   */
  async function takeMicrophone(): Promise<void> {
    try {
      await engine.takeMicrophone();
      if (!finished) letGo = needs.keepOpen();
    } catch (failure) {
      failed(failure);
    }
  }

  async function connect(start: (token: string, callId: number) => Promise<void>): Promise<void> {
    const current = token();
    if (!current || callId === null || finished) return;
    waitAtMost(CONNECTING_MS, 'ended');
    try {
      await start(current, callId);
      isOurs = true;
      applyMute();
    } catch (failure) {
      failed(failure);
    }
  }

  function listen(socket: CallSocket, listeners: [string, (payload?: any) => void][]): void {
    for (const [event, listener] of listeners) {
      socket.on(event, listener);
      undo.push(() => socket.off(event, listener));
    }
  }

  function invite(socket: CallSocket): void {
    if (finished) return;
    const answered = () => void (invitedOn = null);
    listen(socket, [
      [
        SocketEvents.CallRinging,
        (ringing: { callId: number }) => {
          if (!invitedOn) return;
          answered();
          callId = ringing.callId;
          waitAtMost(RINGING_MS + RINGING_GRACE_MS, 'missed');
        },
      ],
      [
        SocketEvents.CallBusy,
        () => {
          answered();
          if (get().status === 'ringing-outgoing') finishCall('busy');
        },
      ],
      [
        SocketEvents.CallDecline,
        (decline?: { callId?: number }) => {
          if (!isForAnother(decline?.callId)) finishCall('declined');
        },
      ],
      [
        SocketEvents.CallAccept,
        (accepted: { callId: number }) => {
          if (finished || callId === null || accepted.callId !== callId || get().status !== 'ringing-outgoing') return;
          set({ status: 'connecting' });
          void connect(engine.startOutgoingCall);
        },
      ],
    ]);
    invitedOn = socket;
    socket.emit(SocketEvents.CallInvite, { calleeId: params.otherUserId, dmRoomId: params.dmRoomId });
  }

  function follow(socket: CallSocket): void {
    listen(socket, [
      [
        SocketEvents.CallEnd,
        (end?: { callId?: number }) => {
          if (isForAnother(end?.callId)) return;
          finishCall('ended');
        },
      ],
      [
        SocketEvents.CallTimeout,
        (timeout?: { callId?: number }) => {
          if (isForAnother(timeout?.callId)) return;
          engine.hangUp(null);
          finishCall('missed');
        },
      ],
      [
        SocketEvents.CallError,
        (error?: { callId?: number }) => {
          if (isForAnother(error?.callId)) return;
          const isNamed = typeof error?.callId === 'number';
          if (!isNamed && get().status !== 'ringing-outgoing' && get().status !== 'connecting') return;
          invitedOn = null;
          // Refused is what this phone asked for; the call itself may go on at another one.
          finishCall('ended');
        },
      ],
      ...translation.listeners,
    ]);
    if (!isCaller || !token()) return;
    const waiting = invitations.settled(socket);
    if (waiting) void waiting.then(() => invite(socket));
    else invite(socket);
  }

  function findSocket(checksLeft: number): void {
    if (finished) return;
    const socket = getSocket();
    if (socket) follow(socket);
    else if (checksLeft === 0) finishCall('ended');
    else undo.push(clock.after(SOCKET_CHECK_MS, () => findSocket(checksLeft - 1)));
  }

  async function accept(): Promise<void> {
    if (!token() || callId === null || finished || get().status !== 'ringing-incoming') return;
    set({ status: 'connecting' });
    needs.settle(callId);
    await takeMicrophone();
    for (let check = 0; check < CONNECTION_CHECKS && !finished && !getSocket()?.connected; check += 1) {
      await pause(clock, CONNECTION_CHECK_MS);
    }
    await connect(engine.answerIncomingCall);
  }

  function open(): void {
    if (callId !== null) needs.removeNotification(callId);
    engine.setCallListeners({
      onStatusChange(status) {
        if (finished) return;
        if (status === 'ended') return finishCall('ended');
        stopWaiting();
        set({ status });
        applyMute();
      },
    });
    const hasRung = callId === null ? 0 : needs.hasRungFor(callId);
    waitAtMost(Math.max(0, RINGING_MS - hasRung) + RINGING_GRACE_MS, 'missed');
    findSocket(SOCKET_CHECKS);
    if (isCaller) void takeMicrophone();
    else if (params.autoAccept) void accept();
  }

  function close(): void {
    if (!finished) {
      withdraw();
      finish();
    }
    engine.setCallListeners({});
    for (const step of undo) step();
  }

  let holders = 0;
  let isOpen = false;

  /** Opens the call and returns what closes it. Whoever takes it up again at once finds it as it was. */
  function hold(): () => void {
    holders += 1;
    if (!isOpen) {
      isOpen = true;
      open();
    }
    return () => {
      holders -= 1;
      queueMicrotask(() => holders === 0 && close());
    };
  }

  function decline(): void {
    if (finished) return;
    withdraw();
    finish();
    leave();
  }

  /** The end button, and the phone's back button at any moment before the end. */
  function endCall(): void {
    if (finished) return;
    withdraw();
    finishCall('ended');
  }

  function toggleMute(): void {
    set({ muted: !get().muted });
    applyMute();
  }

  return { subscribe, getSnapshot: get, hold, accept, decline, endCall, toggleMute, ...translation.commands };
}
