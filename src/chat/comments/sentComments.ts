import { count, list, needed, number, type Of, optional, orNull, readerOf, record, text } from '@/core/api/shapes';
import { kept } from '@/core/kept';
import { keepEach } from '../engine/kept';

/** A comment on its way, and what can be known of its copy: it is newer than all that was there. */
export type SentComment = Of<typeof SentComment>;
const SentComment = record({
  content: needed(text),
  parentId: optional(number),
  after: count,
  /** The time at the service, where comments from before may have been missing; null where none were. */
  at: orNull(number),
});
const sentFrom = readerOf(list(SentComment));

export type SentComments = ReturnType<typeof sentCommentsOf>;

/** What one account has written under one message and the service hasn't shown yet. */
export const sentCommentsOf = keepEach(kept, (keptAs, _userId, _kind: 'comments', messageId) => {
  const keptComments = keptAs(`sent comments ${messageId}`);
  let all = keptComments.read(sentFrom) ?? [];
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
