import type { nutritionApi } from '../../shared/nutritionApi';
import type { CoachChatMessage } from '../records';
import { latestRequest } from '@/core/hooks/useLatestRequest';
import { createStore } from '@/core/store';
import { noted } from '@/nutrition/shared/noteFailure';
import type { Clock } from '@/platform/clock';
import type { Speech } from '@/platform/media/speech.types';
import { cleanForSpeech, newestFirst } from './chatTexts';

/** From the end of one look at the history to the next, after a question. */
const REPLY_DELAYS_MS = [3000, 5000, 5000, 8000, 8000];
const SPOKEN_LANGUAGE = 'fr-FR';

type MessageId = CoachChatMessage['id'];

interface CoachChatServices {
  api: Pick<typeof nutritionApi, 'getMessages' | 'initChat' | 'dailyCheck'>;
  clock: Clock;
  speech: Speech;
}

export interface CoachChatState {
  /** In the service's order, the oldest first. */
  messages: readonly CoachChatMessage[];
  /** Until the first load has ended, the day's check with it. */
  isLoading: boolean;
  failure: unknown;
  /** The AI coach is looking at the user's day. */
  isChecking: boolean;
  isSending: boolean;
  speaking: MessageId | null;
  isAutoReading: boolean;
  /** Another number each time that the newest message should come into view. */
  arrivals: number;
}

const idsOf = (messages: readonly CoachChatMessage[]) => new Set(messages.map(({ id }) => id));

/** The conversation with the coaches for as long as its screen is open; it asks and speaks only while it is in view. */
export function createCoachChat({ api, clock, speech }: CoachChatServices) {
  const beginLoad = latestRequest();
  const { get, set: publish, subscribe } = createStore<CoachChatState>({
    messages: [],
    isLoading: true,
    failure: null,
    isChecking: false,
    isSending: false,
    speaking: null,
    isAutoReading: true,
    arrivals: 0,
  });
  let access: string | null = null;
  let sends = 0;
  let speeches = 0;
  let isListening = false;

  /** Questions that the AI coach has yet to answer; what it had written before them is no answer. */
  let asked = 0;
  let writtenBefore = new Set<MessageId>();
  let looks = 0;
  let round = 0;
  let cancelLook = () => {};

  // Reading aloud

  function stopSpeaking(): void {
    speeches += 1;
    speech.stop();
    publish({ speaking: null });
  }

  function speakMessage({ id, content }: CoachChatMessage): void {
    stopSpeaking();
    const own = speeches;
    publish({ speaking: id });
    speech.speak(cleanForSpeech(content), SPOKEN_LANGUAGE, () => {
      if (own === speeches) publish({ speaking: null });
    });
  }

  function autoRead(message: CoachChatMessage): void {
    if (access && !isListening && get().isAutoReading && message.sender_type === 'ai') speakMessage(message);
  }

  // The history

  /** What was added here after the history had been asked for may be missing in it. */
  function takeOver(list: readonly CoachChatMessage[], known: Set<MessageId>): void {
    const listed = idsOf(list);
    const added = get().messages.filter(({ id }) => !known.has(id) && !listed.has(id));
    publish({ messages: [...list, ...added], failure: null });
  }

  function append(message: CoachChatMessage): boolean {
    if (get().messages.some(({ id }) => id === message.id)) return false;
    publish({ messages: [...get().messages, message] });
    return true;
  }

  /** `isExtra` is for what nobody has asked for: where it fails, what was shown stays. */
  async function loadChat(isExtra = false): Promise<void> {
    if (!access) return;
    const token = access;
    const keepsSilent = isExtra && !get().isLoading;
    const isLatest = beginLoad();
    try {
      const known = idsOf(get().messages);
      let { messages: list = [] } = await noted('NutritionChat', api.getMessages(token));
      if (list.length === 0) {
        const { welcome } = await noted('NutritionChat', api.initChat(token));
        if (welcome) {
          list = [welcome];
          writtenBefore.add(welcome.id);
          if (isLatest()) autoRead(welcome);
        }
      }
      if (isLatest()) {
        takeOver(list, known);
        // Whoever only looked away, or was asked for the microphone, goes on reading where they were.
        if (list.some(({ id }) => !known.has(id))) publish({ arrivals: get().arrivals + 1 });
        answersIn(list);
        // Asked before the screen was left: nobody else waits for the answer.
        if (asked === 0 && !get().isSending && newestFirst(list)[0]?.sender_type === 'client') expectAnswer(list);
        if (asked === 0) stopLooking();
        else if (access) waitForAiReply();
        if (newestFirst(get().messages)[0]?.sender_type !== 'coach') await checkDay(token);
      }
    } catch (failure) {
      if (isLatest() && !keepsSilent) publish({ failure });
    }
    if (isLatest()) publish({ isLoading: false, isChecking: false });
  }

  /** The line may return while the day is being looked at: that is asked for once. */
  let checking: Promise<void> | null = null;
  const checkDay = (token: string) => (checking ??= lookAtDay(token).finally(() => (checking = null)));

  async function lookAtDay(token: string): Promise<void> {
    publish({ isChecking: true });
    try {
      const { message, already_done: isOld } = await api.dailyCheck(token);
      if (message && !isOld) {
        writtenBefore.add(message.id);
        if (append(message)) {
          publish({ arrivals: get().arrivals + 1 });
          autoRead(message);
        }
      }
    } catch {
      // There is another one tomorrow.
    }
  }

  // Questions and answers

  function expectAnswer(before: readonly CoachChatMessage[]): void {
    if (asked === 0) for (const { id, sender_type } of before) if (sender_type === 'ai') writtenBefore.add(id);
    asked += 1;
  }

  function answersIn(list: readonly CoachChatMessage[]): CoachChatMessage | undefined {
    if (asked === 0) return undefined;
    const answers = list.filter(({ id, sender_type }) => sender_type === 'ai' && !writtenBefore.has(id));
    for (const { id } of answers) writtenBefore.add(id);
    asked = Math.max(0, asked - answers.length);
    return answers.at(-1);
  }

  function stopLooking(): void {
    cancelLook();
    round += 1;
  }

  function waitForAiReply(): void {
    stopLooking();
    looks = 0;
    planLook();
  }

  function planLook(): void {
    const own = round;
    cancelLook = clock.after(REPLY_DELAYS_MS[looks]!, () => void tryFetch(own));
  }

  async function tryFetch(own: number): Promise<void> {
    if (!access) return;
    try {
      const known = idsOf(get().messages);
      const { messages: list = [] } = await api.getMessages(access);
      if (own !== round) return;
      const answer = answersIn(list);
      if (answer) {
        takeOver(list, known);
        publish({ arrivals: get().arrivals + 1 });
        autoRead(answer);
      }
    } catch {
      // The next look may have more luck.
    }
    if (own !== round || asked === 0) return;
    looks += 1;
    if (looks < REPLY_DELAYS_MS.length) planLook();
    else asked = 0;
  }

  return {
    getState: get,
    subscribe,

    /** The screen comes into view. */
    enter: (token: string): void => {
      access = token;
      void loadChat();
    },
    leave: (): void => {
      access = null;
      stopLooking();
      stopSpeaking();
    },
    loadChat: () => loadChat(),
    renew: () => loadChat(true),
    speakMessage,
    stopSpeaking,
    /** While the microphone is open, it would hear what is read aloud. */
    listen: (isOn: boolean): void => {
      isListening = isOn;
      if (isOn) stopSpeaking();
    },
    toggleAutoReading: (): void => {
      stopSpeaking();
      publish({ isAutoReading: !get().isAutoReading });
      void loadChat();
    },

    /** Fails when the message has not arrived; `deliver` answers with it as the service has it. */
    postChatMessage: async (deliver: () => Promise<CoachChatMessage | undefined>): Promise<void> => {
      const before = get().messages;
      sends += 1;
      publish({ isSending: true });
      try {
        const stored = await deliver();
        if (stored) append(stored);
        expectAnswer(before);
        if (access) waitForAiReply();
      } finally {
        sends -= 1;
        publish({ isSending: sends > 0 });
      }
    },
  };
}

export type CoachChat = ReturnType<typeof createCoachChat>;
