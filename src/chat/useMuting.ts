import { messagesApi } from '@/core/api/messagesApi';
import { useInTurn } from '@/core/hooks/useInTurn';
import type { Loaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';

type Mute = typeof messagesApi.mute;

/** Turns the bell of a conversation in a list: it shows at once, and turns back where that fails. */
export function useMuting<Answer>({ attempt }: Pick<Loaded<Answer>, 'attempt'>) {
  const { send } = useSend(() => {}, { several: true });
  const inTurn = useInTurn();
  return (id: number, type: Parameters<Mute>[2], muted: boolean, update: (held: Answer) => Answer): void =>
    send((token) => attempt(update, () => inTurn(() => messagesApi.mute(token, id, type, muted))));
}
