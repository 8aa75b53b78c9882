import { useSyncExternalStore } from 'react';
import { Colour, type ConversationType, MessageQuote } from '@/core/api/records/chat';
import { MessageComment, VignetteCategory } from '@/core/api/records/rooms';
import { needed, type Of, orNull, readerOf, record, text } from '@/core/api/shapes';
import { createStore, type Store } from '@/core/store';
import { kept } from '@/core/kept';
import { keepEach } from './engine/kept';

const Signal = record({ ...VignetteCategory.fields, icon: needed(text), color: needed(Colour), label: needed(text) });

/** What stands in a composer and hasn't been sent. */
type DraftContent = Of<typeof DraftContent>;
const DraftContent = record({
  text,
  replyingTo: orNull(MessageQuote),
  signal: orNull(Signal),
  /** The comment that this one replies to. */
  answering: orNull(MessageComment),
});
const draftFrom = readerOf(DraftContent);

export type Draft = Store<DraftContent>;

const NOTHING: DraftContent = { text: '', replyingTo: null, signal: null, answering: null };

export const newDraft = (): Draft => createStore(NOTHING);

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
