import type { VoiceRecording } from '@/core/media/voiceRecorder';
import { SocketEvents } from '@/core/realtime/events';
import type { Clock } from '@/platform/clock';
import type { PickedFile } from '@/platform/files/formFile.types';

/** An offer without any answer is taken back. */
const OFFER_MS = 60_000;
/** A turn that the service has accepted is translated in a few seconds. */
const RESULT_MS = 30_000;

interface TranslatedTurn {
  speakerId: number;
  originalText: string;
  translatedText: string;
}

export interface TranslationState {
  mode: 'off' | 'awaiting_response' | 'incoming_offer' | 'active';
  turns: TranslatedTurn[];
  /** A turn of the user is on its way to its translation. */
  processing: boolean;
}

export const noTranslation: TranslationState = { mode: 'off', turns: [], processing: false };

export type TranslationNotice = 'declined' | 'warning' | 'limit' | 'turnFailed' | 'interrupted';

export interface TranslationNeeds {
  get: () => TranslationState;
  set: (change: Partial<TranslationState>) => void;
  callId: () => number | null;
  isConnected: () => boolean;
  emit: (event: string, payload: object) => void;
  /** Opens or closes the microphone of the call, after what the user chose and the mode. */
  applyMute: () => void;
  recorder: {
    isRecording: () => boolean;
    start: () => Promise<boolean>;
    stop: () => Promise<VoiceRecording | null>;
    cancel: () => Promise<void>;
  };
  clock: Clock;
  sendTurn: (callId: number, recording: PickedFile) => Promise<unknown>;
  tell: (notice: TranslationNotice) => void;
}

/** Two people in one call who speak in turns, each turn translated for the other. */
export function createCallTranslation(needs: TranslationNeeds) {
  const { get, set, callId, emit, applyMute, recorder, tell, clock } = needs;
  let lastTurn = 0;
  /** What this side said last, as long as nothing has come from the other: it may have been lost. */
  let unanswered: string | null = null;
  let cancelWaiting = () => {};

  const isActive = () => get().mode === 'active' && needs.isConnected();

  function changeMode(mode: TranslationState['mode']): void {
    set(mode === 'active' ? { mode, turns: [], processing: false } : { mode });
    if (!isActive()) void recorder.cancel();
    applyMute();
    cancelWaiting();
    if (mode === 'awaiting_response') cancelWaiting = clock.after(OFFER_MS, exitTranslation);
  }

  function follow(mode: TranslationState['mode']): void {
    unanswered = null;
    changeMode(mode);
  }

  function send(event: string): boolean {
    const id = callId();
    if (id === null) return false;
    emit(event, { callId: id });
    unanswered = event;
    return true;
  }

  async function sendRecording(id: number): Promise<void> {
    const recording = await recorder.stop();
    if (!recording || !isActive()) return;
    const turn = ++lastTurn;
    set({ processing: true });
    const fail = () => {
      if (turn !== lastTurn || !isActive() || !get().processing) return;
      set({ processing: false });
      tell('turnFailed');
    };
    const extension = recording.name.slice(recording.name.lastIndexOf('.'));
    try {
      const name = `translate-turn-${clock.now()}${extension}`;
      await needs.sendTurn(id, { uri: recording.uri, name, mimeType: recording.mimeType });
      clock.after(RESULT_MS, fail);
    } catch {
      fail();
    }
  }

  function offerTranslation(): void {
    if (send(SocketEvents.CallTranslateOffer)) changeMode('awaiting_response');
  }

  /** The mode changes for both at once, when the service says so. */
  const acceptTranslation = () => void send(SocketEvents.CallTranslateAccept);

  function leaveTranslation(event: string): void {
    send(event);
    unanswered = SocketEvents.CallTranslateEnd;
    changeMode('off');
  }
  const declineTranslation = () => leaveTranslation(SocketEvents.CallTranslateDecline);
  const exitTranslation = () => leaveTranslation(SocketEvents.CallTranslateEnd);

  /** An acceptance that crossed this side's leaving would mute the other one for nobody. */
  function begin(): void {
    if (unanswered === SocketEvents.CallTranslateEnd) send(SocketEvents.CallTranslateEnd);
    else follow('active');
  }

  /**
   * Either side may have missed what the other said. What waits for an answer is said once more; a translation that was
   * going on ends for both, and the call goes on without it. The socket keeps these words until the line is back.
   */
  function recover(): void {
    if (!needs.isConnected()) return;
    if (get().mode === 'active') {
      exitTranslation();
      tell('interrupted');
    } else if (unanswered) send(unanswered);
  }

  /** Begins a turn, or ends it and sends it off. */
  async function talk(): Promise<void> {
    const id = callId();
    if (id === null || get().processing) return;
    if (recorder.isRecording()) return sendRecording(id);
    // The system may ask for the microphone while the translation ends.
    if ((await recorder.start()) && !isActive()) await recorder.cancel();
  }

  const listeners: [string, (payload: any) => void][] = [
    [SocketEvents.CallTranslateOffer, () => follow('incoming_offer')],
    [SocketEvents.CallTranslateAccept, begin],
    [
      SocketEvents.CallTranslateDecline,
      () => {
        follow('off');
        tell('declined');
      },
    ],
    [SocketEvents.CallTranslateEnd, () => follow('off')],
    [
      SocketEvents.CallTranslateTurnResult,
      ({ speakerId, originalText, translatedText }: TranslatedTurn) =>
        set({ processing: false, turns: [...get().turns, { speakerId, originalText, translatedText }] }),
    ],
    [SocketEvents.CallTranslateWarning, () => tell('warning')],
    [
      SocketEvents.CallTranslateLimitReached,
      () => {
        follow('off');
        tell('limit');
      },
    ],
    ['disconnect', recover],
  ];

  return {
    /** What was meant for an earlier call stays out of this one. */
    listeners: listeners.map(([event, handle]): (typeof listeners)[number] => [
      event,
      (payload?: { callId?: number }) => {
        const known = callId();
        if (payload?.callId === undefined || known === null || payload.callId === known) handle(payload);
      },
    ]),
    /** Once the call is over, nobody could end a recording any more. */
    stop(): void {
      cancelWaiting();
      void recorder.cancel();
    },
    commands: { offerTranslation, acceptTranslation, declineTranslation, exitTranslation, talk },
  };
}
