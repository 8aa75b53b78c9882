import { type MessageMetadata, type MessageType, PickedFile } from '@/core/api/records/chat';
import { anyText, count, flag, list, needed, number, type Of, optional, orNull, readBy, readerOf, record, word } from '@/core/api/shapes';
import { momentOf, recordOf } from '@/core/api/unchecked';
import { afterRestart, entryOf, type Outbox, type Outgoing, type Writer } from './outbox';

/** What an earlier run of the app, or an earlier version of it, has left in the files. */

const uploadKinds = ['image', 'audio', 'document'] as const;

const KeptMessage = record({
  entry: record({
    id: needed(number),
    created_at: needed(readBy(momentOf)),
    local_status: optional(anyText),
  }),
  request: record({
    type: needed(word<MessageType>()),
    content: optional(anyText),
    metadata: optional(readBy((value) => recordOf(value) as MessageMetadata | undefined)),
  }),
  upload: orNull(record({ kind: needed(readBy((value) => uploadKinds.find((kind) => kind === value))), file: PickedFile })),
  attempts: count,
  departure: orNull(record({ newest: count, at: orNull(number) })),
  isAwaited: flag,
  storedAs: orNull(number),
  cover: orNull(record({ messageId: needed(number), hasSameText: flag })),
});

const keptFrom = readerOf(record({ items: needed(list(KeptMessage)), claimed: list(number), newestClaimed: count }));

function outgoingFrom({ entry, ...message }: Of<typeof KeptMessage>, writer: Writer): Outgoing {
  const local_status = entry.local_status === 'sent' ? 'sent' : 'failed';
  return {
    ...message,
    entry: { ...entryOf(message.request, writer, entry.id, entry.created_at), local_status },
    isInComposer: false,
  };
}

export function outboxFrom(value: unknown, writer: Writer): Outbox | undefined {
  const found = keptFrom(value);
  if (!found) return undefined;
  const items = found.items.filter(({ entry }) => entry.id < 0).map((item) => outgoingFrom(item, writer));
  return afterRestart({ ...found, items });
}
