import { useRef, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import type { ZindoCommandResult } from './records';
import type { UserSearchResult } from '@/core/api/records/people';
import { zindoApi } from './zindoApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import type { PickedFile } from '@/platform/files/formFile.types';
import { nameOf } from './commandResult';
import { sendOnce } from './sendOnce';

export type SendOutcome = { kind: 'delivered'; dmRoomId: number; recipient: UserSearchResult } | { kind: 'requestSent' | 'error' };

type Command = () => Promise<{ audioUrl: string } | { transcript: string }>;

interface State {
  result: ZindoCommandResult | null;
  outcome: SendOutcome | null;
  /** What went wrong, and how to try it again where that makes sense. */
  problem: { text: string; retry?: () => void } | null;
  working: 'command' | 'confirmation' | null;
  /** The person whose message is on its way. */
  sendingTo: number | null;
}

const idle: State = { result: null, outcome: null, problem: null, working: null, sendingTo: null };

/** One command at a time, from what was said or typed to its answer; what comes late never answers a later command. */
export function useAssistant() {
  const { t } = useTranslation();
  const { user, token } = useAuth();
  const beginCommand = useLatestRequest();
  /** What the latest command has sent, by recipient: each gets it once, however often they are chosen. */
  const messages = useRef(new Map<number, ReturnType<typeof sendOnce>>());
  const [state, setState] = useState(idle);
  const change = (part: Partial<State>) => setState((now) => ({ ...now, ...part }));

  async function finalizeSend(person: UserSearchResult, messageText: string, isCurrent: () => boolean): Promise<void> {
    if (!token) return;
    const send = messages.current.get(person.id) ?? sendOnce(user?.id, person.id, messageText);
    messages.current.set(person.id, send);
    const fail = (text: string, retry?: () => void) => {
      if (isCurrent()) change({ outcome: { kind: 'error' }, problem: { text, retry }, sendingTo: null });
      // Somebody believes that this message has left.
      else void showDialog({ title: nameOf(person), message: text });
    };
    const again = () => void finalizeSend(person, messageText, isCurrent);
    if (isCurrent()) change({ sendingTo: person.id, problem: null, outcome: null });
    try {
      const answer = await send(token);
      if ('error' in answer) {
        if (answer.error === 'not_reachable') fail(t('zindo.notReachable'));
        else fail(t('zindo.errorGeneric'), again);
      } else if (isCurrent()) {
        const { delivered, dmRoomId } = answer;
        const outcome: SendOutcome =
          delivered && dmRoomId !== undefined ? { kind: 'delivered', dmRoomId, recipient: person } : { kind: 'requestSent' };
        change({ outcome, sendingTo: null });
      }
    } catch (failure) {
      fail(errorMessage(failure, t('zindo.errorGeneric')), again);
    }
  }

  /**
   * `onTaken` is called once the service has the command, at whichever try. Who has left the screen meanwhile believes
   * that a message is on its way: it is sent, and they hear when nothing has come of the command.
   */
  async function processCommand(command: Command, onTaken?: () => void): Promise<void> {
    if (!token) return;
    const isCurrent = beginCommand();
    setState({ ...idle, working: 'command' });
    messages.current = new Map();
    try {
      const result = await zindoApi.command(token, await command());
      onTaken?.();
      if (isCurrent()) change({ result, working: null });
      const [only, ...others] = result.candidates ?? [];
      if (result.action === 'send_message' && only && others.length === 0) {
        void finalizeSend(only, result.messageText ?? '', isCurrent);
      }
    } catch (failure) {
      const text = errorMessage(failure, t('zindo.errorGeneric'));
      if (isCurrent()) change({ problem: { text, retry: () => void processCommand(command, onTaken) }, working: null });
      else showError(text);
    }
  }

  return {
    ...state,
    type: (transcript: string, onTaken?: () => void) => processCommand(async () => ({ transcript }), onTaken),
    /** A recording that has arrived isn't sent again when the command is. */
    say(recording: PickedFile) {
      let uploaded: string | undefined;
      return processCommand(async () => {
        uploaded ??= (await uploadApi.audio(token!, recording)).url;
        return { audioUrl: uploaded };
      });
    },
    sendTo(person: UserSearchResult) {
      const isCurrent = beginCommand();
      return finalizeSend(person, state.result?.messageText ?? '', isCurrent);
    },
    async confirmPending() {
      const intent = state.result?.pendingIntent;
      if (!token || !intent) return;
      const isCurrent = beginCommand();
      change({ working: 'confirmation', problem: null });
      try {
        const result = await zindoApi.confirm(token, intent);
        if (isCurrent()) change({ result, working: null });
      } catch (failure) {
        const text = errorMessage(failure, t('zindo.errorGeneric'));
        if (isCurrent()) change({ problem: { text }, working: null });
      }
    },
  };
}

export type Assistant = ReturnType<typeof useAssistant>;
