import { listOf, numberOf, recordOf, textOf } from '@/core/api/unchecked';
import { kept } from '@/core/kept';
import { keepEach } from '../engine/kept';

/** A comment on its way, and what can be known of its copy: it is newer than all that was there. */
export interface SentComment {
  content: string;
  parentId: number | undefined;
  after: number;
  /** The time at the service, where comments from before may have been missing; null where none were. */
  at: number | null;
}

function sentFrom(value: unknown): SentComment | undefined {
  const { content, parentId, after, at } = recordOf(value) ?? {};
  const text = textOf(content);
  return text ? { content: text, parentId: numberOf(parentId), after: numberOf(after) ?? 0, at: numberOf(at) ?? null } : undefined;
}

export type SentComments = ReturnType<typeof sentCommentsOf>;

/** What one account has written under one message and the service hasn't shown yet. */
export const sentCommentsOf = keepEach(kept, (keptAs, _userId, _kind: 'comments', messageId) => {
  const keptComments = keptAs(`sent comments ${messageId}`);
  let all = keptComments.read((value) => listOf(value, sentFrom)) ?? [];
  let left = all;

  function change(next: SentComment[]): void {
    all = next;
    keptComments.write(all.length > 0 ? all : undefined);
  }

  return {
    add: (comment: SentComment): void => change([...all, comment]),
    /** To be called before a comment leaves the phone: the app may be ended right after. */
    flush: kept.flush,
    remove: (comment: SentComment): void => change(all.filter((other) => other !== comment)),
    /** What the end of the app has cut off, for the first who asks. */
    takeLeft(): SentComment[] {
      const taken = left;
      left = [];
      return taken;
    },
  };
});
