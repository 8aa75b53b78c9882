import { useSyncExternalStore } from 'react';
import type { ConversationType, MessageQuote } from '@/core/api/records/chat';
import type { MessageComment, VignetteCategory } from '@/core/api/records/rooms';
import { numberOf, recordOf, textOf } from '@/core/api/unchecked';
import { createStore, type Store } from '@/core/store';
import { kept } from '@/core/kept';
import { keepEach } from './engine/kept';
import { commentFrom, quoteFrom } from './records';

/** What stands in a composer and hasn't been sent. */
interface DraftContent {
  text: string;
  replyingTo: MessageQuote | null;
  signal: VignetteCategory | null;
  /** The comment that this one replies to. */
  answering: MessageComment | null;
}

export type Draft = Store<DraftContent>;

const NOTHING: DraftContent = { text: '', replyingTo: null, signal: null, answering: null };

export const newDraft = (): Draft => createStore(NOTHING);

function signalFrom(value: unknown): VignetteCategory | null {
  const { id, icon, color, label, prefill } = recordOf(value) ?? {};
  const [category, sign, tint, name] = [numberOf(id), textOf(icon), textOf(color), textOf(label)];
  return category && sign && tint && /^#[\da-f]{6}$/i.test(tint) && name ? { id: category, icon: sign, color: tint, label: name, prefill: textOf(prefill) } : null;
}

function draftFrom(value: unknown): DraftContent | undefined {
  const fields = recordOf(value);
  return (
    fields && {
      text: textOf(fields.text) ?? '',
      replyingTo: quoteFrom(fields.replyingTo) ?? null,
      signal: signalFrom(fields.signal),
      answering: commentFrom(fields.answering) ?? null,
    }
  );
}

/** It is there again when its writer comes back, also after the app has ended. */
export const draftOf = keepEach<Draft, ConversationType | 'comments'>(kept, (keptAs, _userId, kind, id) => {
  const keptDraft = keptAs(`draft ${kind} ${id}`);
  const draft = createStore(keptDraft.read(draftFrom) ?? NOTHING);
  draft.subscribe(() => {
    const { text, ...rest } = draft.get();
    keptDraft.write(text || Object.values(rest).some(Boolean) ? draft.get() : undefined);
  });
  return draft;
});

/** What could not be sent stands in the composer again, above what was written meanwhile. */
export function giveBack(draft: Draft, text: string): void {
  const written = draft.get().text;
  draft.set({ text: text && written ? `${text}\n${written}` : text || written });
}

/** Only what reads a field is drawn again when it changes. */
export function useDraftField<Name extends keyof DraftContent>(draft: Draft, name: Name): DraftContent[Name] {
  const read = () => draft.get()[name];
  return useSyncExternalStore(draft.subscribe, read, read);
}

/** Whether there is a text to send. */
export const hasWords = (draft: Draft) => draft.get().text.trim() !== '';

export function useHasText(draft: Draft): boolean {
  const read = () => hasWords(draft);
  return useSyncExternalStore(draft.subscribe, read, read);
}
