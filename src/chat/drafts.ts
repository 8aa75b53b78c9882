import { useSyncExternalStore } from 'react';
import type { ConversationType, MessageQuote } from '@/core/api/records/chat';
import type { VignetteCategory } from '@/core/api/records/rooms';
import { createStore, type Store } from '@/core/store';
import { keepEach } from './engine/kept';

/** What stands in a composer and hasn't been sent. */
interface DraftContent {
  text: string;
  replyingTo: MessageQuote | null;
  signal: VignetteCategory | null;
}

export type Draft = Store<DraftContent>;

export const newDraft = (): Draft => createStore<DraftContent>({ text: '', replyingTo: null, signal: null });

/** It is there again when its writer comes back. */
export const draftOf = keepEach<Draft, ConversationType | 'comments'>(newDraft);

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
