import type { ChatMessage } from '@/core/api/records/chat';

/** In a room only a call for help tells who has seen it. */
export const tellsReaders = ({ room_type, type }: ChatMessage) => room_type !== 'flight' || type === 'signal';

const hasSameFields = <Value extends object>(one: Value, other: Value, areSame: (name: keyof Value) => boolean) =>
  (Object.keys({ ...one, ...other }) as (keyof Value)[]).every((name) => one[name] === other[name] || areSame(name));

/** Somebody reads a busy room all the time; a bubble that doesn't show who need not be drawn again for it. */
export function isDrawnAlready<Props extends { message: ChatMessage; isOwn: boolean }>(before: Props, after: Props): boolean {
  const showsReaders = after.isOwn && tellsReaders(after.message);
  return hasSameFields(
    before,
    after,
    (prop) =>
      prop === 'message' &&
      hasSameFields(before.message, after.message, (field) => field === 'read_by' && !showsReaders),
  );
}
