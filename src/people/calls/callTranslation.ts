import type { VoiceRecording } from '@/core/media/voiceRecorder';
import { SocketEvents } from '@/core/realtime/events';
import type { PickedFile } from '@/platform/files/formFile.types';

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

export type TranslationNotice = 'declined' | 'warning' | 'limit' | 'turnFailed';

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
  now: () => number;
  sendTurn: (callId: number, recording: PickedFile) => Promise<unknown>;
  tell: (notice: TranslationNotice) => void;
}

/** Two people in one call who speak in turns, each turn translated for the other. */
export function createCallTranslation(needs: TranslationNeeds) {
  const { get, set, callId, emit, applyMute, recorder, tell } = needs;
  let lastTurn = 0;

  const isActive = () => get().mode === 'active' && needs.isConnected();

  function changeMode(mode: TranslationState['mode']): void {
    set(mode === 'active' ? { mode, turns: [], processing: false } : { mode });
    if (!isActive()) void recorder.cancel();
    applyMute();
  }

  function send(event: string): boolean {
    const id = callId();
    if (id !== null) emit(event, { callId: id });
    return id !== null;
  }

  async function sendRecording(id: number): Promise<void> {
    const recording = await recorder.stop();
    if (!recording || !isActive()) return;
    const turn = ++lastTurn;
    set({ processing: true });
    const extension = recording.name.slice(recording.name.lastIndexOf('.'));
    try {
      const name = `translate-turn-${needs.now()}${extension}`;
      await needs.sendTurn(id, { uri: recording.uri, name, mimeType: recording.mimeType });
    } catch {
      if (turn !== lastTurn || !isActive()) return;
      set({ processing: false });
      tell('turnFailed');
    }
  }

  function offerTranslation(): void {
    if (send(SocketEvents.CallTranslateOffer)) changeMode('awaiting_response');
  }

  /** The mode changes for both at once, when the service says so. */
  const acceptTranslation = () => void send(SocketEvents.CallTranslateAccept);

  function leaveTranslation(event: string): void {
    send(event);
    changeMode('off');
  }
  const declineTranslation = () => leaveTranslation(SocketEvents.CallTranslateDecline);
  const exitTranslation = () => leaveTranslation(SocketEvents.CallTranslateEnd);

  /** Begins a turn, or ends it and sends it off. */
  async function talk(): Promise<void> {
    const id = callId();
    if (id === null || get().processing) return;
    if (recorder.isRecording()) return sendRecording(id);
    // The system may ask for the microphone while the translation ends.
    if ((await recorder.start()) && !isActive()) await recorder.cancel();
  }

  const listeners: [string, (payload: any) => void][] = [
    [SocketEvents.CallTranslateOffer, () => changeMode('incoming_offer')],
    [SocketEvents.CallTranslateAccept, () => changeMode('active')],
    [
      SocketEvents.CallTranslateDecline,
      () => {
        changeMode('off');
        tell('declined');
      },
    ],
    [SocketEvents.CallTranslateEnd, () => changeMode('off')],
    [
      SocketEvents.CallTranslateTurnResult,
      ({ speakerId, originalText, translatedText }: TranslatedTurn) =>
        set({ processing: false, turns: [...get().turns, { speakerId, originalText, translatedText }] }),
    ],
    [SocketEvents.CallTranslateWarning, () => tell('warning')],
    [
      SocketEvents.CallTranslateLimitReached,
      () => {
        changeMode('off');
        tell('limit');
      },
    ],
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
    stop: () => void recorder.cancel(),
    commands: { offerTranslation, acceptTranslation, declineTranslation, exitTranslation, talk },
  };
}
