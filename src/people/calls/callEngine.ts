import type { IceServer } from '@/core/api/callsApi';
import { SocketEvents } from '@/core/realtime/events';
import { type Clock, pause } from '@/platform/clock';
import type { VoiceCandidate, VoiceDescription, VoiceLine, VoiceStream, WebRtc } from '@/platform/media/webrtc.types';

const DISCONNECT_GRACE_MS = 8000;
/** A socket can take this long to notice that nothing gets through any more. */
const UNNOTICED_BREAK_MS = 60_000;
/** The other side waits for this phone to connect. */
const ICE_SERVERS_MS = 8000;
const PUBLIC_ICE_SERVERS: IceServer[] = [{ urls: 'stun:stun.l.google.com:19302' }];

export interface CallSocket {
  readonly connected: boolean;
  emit(event: string, payload: object): unknown;
  on(event: string, listener: (payload: any) => void): unknown;
  off(event: string, listener: (payload: any) => void): unknown;
}

interface CallListeners {
  onStatusChange?: (status: 'connected' | 'ended') => void;
  onRemoteStream?: (stream: VoiceStream) => void;
}

interface CallSession {
  callId: number;
  role: 'caller' | 'callee';
  peerConnection: VoiceLine;
  localStream: VoiceStream;
  /** Those that came before the other side's description, in their order. */
  pendingCandidates: VoiceCandidate[];
  remoteDescriptionSet: boolean;
  cancelDisconnectTimer: (() => void) | null;
}

interface Needs extends WebRtc {
  getSocket: () => CallSocket | null;
  iceServers: (token: string) => Promise<{ iceServers: IceServer[] }>;
  clock: Clock;
}

export type CallEngine = ReturnType<typeof createCallEngine>;

/** The microphone and the direct line of the one call that goes on. */
export function createCallEngine({ openMicrophone, openLine, getSocket, iceServers, clock }: Needs) {
  let current: CallSession | null = null;
  /** Rises with each new session and each end: a session that is still being made then gives up. */
  let generation = 0;
  let listeners: CallListeners = {};
  let heardOn: CallSocket | null = null;
  let microphone: Promise<VoiceStream> | null = null;

  const emit = (event: string, payload: object) => void getSocket()?.emit(event, payload);

  /** The last word of a call goes out once more where the line turns out to have been broken. */
  function tellEnd(event: string, callId: number): void {
    const socket = getSocket();
    if (!socket) return;
    const say = () => void socket.emit(event, { callId });
    say();
    socket.on('disconnect', say);
    clock.after(UNNOTICED_BREAK_MS, () => socket.off('disconnect', say));
  }

  /** The call's own from now on, until it ends. */
  function takeMicrophone(): Promise<VoiceStream> {
    microphone ??= openMicrophone();
    return microphone;
  }

  function cleanupSession(): void {
    generation += 1;
    unregisterSocketListeners();
    microphone?.then(stopTracks, () => {});
    microphone = null;
    const session = current;
    current = null;
    if (!session) return;
    session.cancelDisconnectTimer?.();
    try {
      session.peerConnection.close();
    } catch {
      // Closed already.
    }
  }

  function endCallLocally(): void {
    if (!current) return;
    tellEnd(SocketEvents.CallEnd, current.callId);
    cleanupSession();
    listeners.onStatusChange?.('ended');
  }

  function followState(session: CallSession): void {
    if (session !== current) return;
    const state = session.peerConnection.state();
    if (state === 'connected') {
      session.cancelDisconnectTimer?.();
      session.cancelDisconnectTimer = null;
      listeners.onStatusChange?.('connected');
    } else if (state === 'disconnected') {
      session.cancelDisconnectTimer ??= clock.after(DISCONNECT_GRACE_MS, () => {
        session.cancelDisconnectTimer = null;
        if (session === current && session.peerConnection.state() !== 'connected') endCallLocally();
      });
    } else if (state === 'failed') endCallLocally();
  }

  async function flushPendingCandidates(session: CallSession): Promise<void> {
    session.remoteDescriptionSet = true;
    const candidates = session.pendingCandidates;
    session.pendingCandidates = [];
    for (const candidate of candidates) await session.peerConnection.addCandidate(candidate).catch(() => {});
  }

  /** The session that a message of the other side is for. */
  const sessionFor = (callId: unknown, role?: CallSession['role']) =>
    current?.callId === callId && (!role || current?.role === role) ? current : null;

  async function negotiate(session: CallSession, steps: () => Promise<void>): Promise<void> {
    try {
      await steps();
    } catch {
      if (session === current) endCallLocally();
    }
  }

  function handleRemoteHangup(payload?: { callId?: number }): void {
    if (!current || (payload?.callId ?? current.callId) !== current.callId) return;
    cleanupSession();
    listeners.onStatusChange?.('ended');
  }

  /** Without its id this is about an invitation, and a call with a session has been answered already. */
  function handleRemoteFailure(payload?: { callId?: number }): void {
    if (typeof payload?.callId === 'number') handleRemoteHangup(payload);
  }

  function handleRemoteOffer({ callId, sdp }: { callId: number; sdp: VoiceDescription }): void {
    const session = sessionFor(callId, 'callee');
    if (!session) return;
    const line = session.peerConnection;
    void negotiate(session, async () => {
      await line.setRemoteDescription(sdp);
      await flushPendingCandidates(session);
      const answer = await line.createAnswer();
      await line.setLocalDescription(answer);
      if (session === current) emit(SocketEvents.CallAnswer, { callId, sdp: answer });
    });
  }

  function handleRemoteAnswer({ callId, sdp }: { callId: number; sdp: VoiceDescription }): void {
    const session = sessionFor(callId, 'caller');
    if (!session) return;
    void negotiate(session, async () => {
      await session.peerConnection.setRemoteDescription(sdp);
      await flushPendingCandidates(session);
    });
  }

  function handleRemoteIceCandidate({ callId, candidate }: { callId: number; candidate?: VoiceCandidate }): void {
    const session = sessionFor(callId);
    if (!session || !candidate) return;
    if (session.remoteDescriptionSet) session.peerConnection.addCandidate(candidate).catch(() => {});
    else session.pendingCandidates.push(candidate);
  }

  const socketListeners: [string, (payload: any) => void][] = [
    [SocketEvents.CallDecline, handleRemoteHangup],
    [SocketEvents.CallBusy, handleRemoteFailure],
    [SocketEvents.CallEnd, handleRemoteHangup],
    [SocketEvents.CallTimeout, handleRemoteHangup],
    [SocketEvents.CallError, handleRemoteFailure],
    [SocketEvents.CallOffer, handleRemoteOffer],
    [SocketEvents.CallAnswer, handleRemoteAnswer],
    [SocketEvents.CallIceCandidate, handleRemoteIceCandidate],
  ];

  function unregisterSocketListeners(): void {
    for (const [event, listener] of socketListeners) heardOn?.off(event, listener);
    heardOn = null;
  }

  function registerSocketListeners(): void {
    unregisterSocketListeners();
    heardOn = getSocket();
    for (const [event, listener] of socketListeners) heardOn?.on(event, listener);
  }

  async function findIceServers(token: string): Promise<IceServer[]> {
    try {
      const answer = await Promise.race([iceServers(token), pause(clock, ICE_SERVERS_MS)]);
      return Array.isArray(answer?.iceServers) ? answer.iceServers : PUBLIC_ICE_SERVERS;
    } catch {
      return PUBLIC_ICE_SERVERS;
    }
  }

  /** Null when the call ended, or another one began, in the meantime. */
  async function createSession(token: string, callId: number, role: CallSession['role']): Promise<CallSession | null> {
    if (current) cleanupSession();
    generation += 1;
    const own = generation;
    const servers = await findIceServers(token);
    if (own !== generation) return null;
    const localStream = await takeMicrophone();
    if (own !== generation) return null;
    const peerConnection = openLine(servers, {
      onCandidate: (candidate) => emit(SocketEvents.CallIceCandidate, { callId, candidate }),
      onRemoteStream: (stream) => listeners.onRemoteStream?.(stream),
      onStateChange: () => followState(session),
    });
    const session: CallSession = {
      callId,
      role,
      peerConnection,
      localStream,
      pendingCandidates: [],
      remoteDescriptionSet: false,
      cancelDisconnectTimer: null,
    };
    peerConnection.addMicrophone(localStream);
    current = session;
    registerSocketListeners();
    return session;
  }

  async function startOutgoingCall(token: string, callId: number): Promise<void> {
    const session = await createSession(token, callId, 'caller');
    if (!session) return;
    const offer = await session.peerConnection.createOffer();
    if (session !== current) return;
    await session.peerConnection.setLocalDescription(offer);
    if (session === current) emit(SocketEvents.CallOffer, { callId, sdp: offer });
  }

  async function answerIncomingCall(token: string, callId: number): Promise<void> {
    const socket = getSocket();
    if (!socket) throw new Error('socket_unavailable');
    const session = await createSession(token, callId, 'callee');
    if (session && session === current) socket.emit(SocketEvents.CallAccept, { callId });
  }

  /** Ends the current call, or the one that has no session yet. */
  function hangUp(callId: number | null): void {
    const ended = current?.callId ?? callId;
    if (ended !== null) tellEnd(SocketEvents.CallEnd, ended);
    cleanupSession();
  }

  function setMicMuted(muted: boolean): void {
    for (const track of current?.localStream.getAudioTracks() ?? []) track.enabled = !muted;
  }

  return {
    setCallListeners: (next: CallListeners) => void (listeners = next),
    takeMicrophone,
    startOutgoingCall,
    answerIncomingCall,
    declineIncomingCall: (callId: number) => tellEnd(SocketEvents.CallDecline, callId),
    hangUp,
    releaseCallResources: cleanupSession,
    setMicMuted,
  };
}

function stopTracks(stream: VoiceStream): void {
  for (const track of stream.getTracks()) {
    try {
      track.stop();
    } catch {
      // Stopped already.
    }
  }
}
