import type { MessageType, PickedFile } from '@/core/api/records/chat';
import { listOf, numberOf, recordOf, textOf } from '@/core/api/unchecked';
import type { SendRequest } from './chatRoomState';
import { afterRestart, entryOf, type Outbox, type Outgoing, type Upload, type Writer } from './outbox';

/** What an earlier run of the app, or an earlier version of it, has left in the files. */

export function fileFrom(value: unknown): PickedFile | undefined {
  const { uri, name, mimeType } = recordOf(value) ?? {};
  return textOf(uri) && textOf(name) && textOf(mimeType) ? (value as PickedFile) : undefined;
}

function uploadFrom(value: unknown): Upload | null {
  const { kind, file } = recordOf(value) ?? {};
  const found = fileFrom(file);
  return found && (kind === 'image' || kind === 'audio' || kind === 'document') ? { kind, file: found } : null;
}

function requestFrom(value: unknown): SendRequest | undefined {
  const { type, content, metadata } = recordOf(value) ?? {};
  const known = textOf(type);
  if (!known) return undefined;
  return {
    type: known as MessageType,
    ...(typeof content === 'string' && { content }),
    ...(recordOf(metadata) && { metadata: metadata as SendRequest['metadata'] }),
  };
}

function outgoingFrom(value: unknown, writer: Writer): Outgoing | undefined {
  const fields = recordOf(value) ?? {};
  const { id, created_at, local_status } = recordOf(fields.entry) ?? {};
  const request = requestFrom(fields.request);
  const createdAt = textOf(created_at);
  const temporaryId = numberOf(id) ?? 0;
  if (!request || temporaryId >= 0 || !createdAt || Number.isNaN(Date.parse(createdAt))) return undefined;
  const departure = recordOf(fields.departure);
  const cover = recordOf(fields.cover);
  const coveredBy = numberOf(cover?.messageId);
  return {
    entry: {
      ...entryOf(request, writer, temporaryId, createdAt),
      local_status: local_status === 'sent' ? 'sent' : 'failed',
    },
    request,
    upload: uploadFrom(fields.upload),
    isInComposer: false,
    attempts: numberOf(fields.attempts) ?? 0,
    departure: departure ? { newest: numberOf(departure.newest) ?? 0, at: numberOf(departure.at) ?? null } : null,
    isAwaited: fields.isAwaited === true,
    storedAs: numberOf(fields.storedAs) ?? null,
    cover: coveredBy === undefined ? null : { messageId: coveredBy, hasSameText: cover?.hasSameText === true },
  };
}

export function outboxFrom(value: unknown, writer: Writer): Outbox | undefined {
  const fields = recordOf(value) ?? {};
  const items = listOf(fields.items, (item) => outgoingFrom(item, writer));
  if (!items) return undefined;
  const claimed = listOf(fields.claimed, numberOf) ?? [];
  return afterRestart({ items, claimed, newestClaimed: numberOf(fields.newestClaimed) ?? 0 });
}
