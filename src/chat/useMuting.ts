import { useRef } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import type { Loaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';

type Mute = typeof messagesApi.mute;

/**
 * Turns the bell of a conversation in a list: it shows at once, and turns back where that fails. Presses in a row go out
 * one after another, so that the last one counts.
 */
export function useMuting<Answer>({ attempt }: Pick<Loaded<Answer>, 'attempt'>) {
  const { send } = useSend(() => {}, { several: true });
  const turn = useRef<Promise<unknown>>(Promise.resolve());
  return (id: number, type: Parameters<Mute>[2], muted: boolean, update: (held: Answer) => Answer): void =>
    send((token) =>
      attempt(update, () => {
        const write = () => messagesApi.mute(token, id, type, muted);
        const own = turn.current.then(write, write);
        turn.current = own;
        return own;
      }),
    );
}
