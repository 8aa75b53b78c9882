import type { ChatMessage } from '@/core/api/records/chat';
import { isEqual } from '@/core/hooks/keepEqual';

/** The held message with the incoming copy's fields over it, or the held one itself when that changes nothing. */
function overlay(held: ChatMessage, incoming: ChatMessage): ChatMessage {
  const merged = {
    ...held,
    ...incoming,
    // An answer that was written before a deletion or a resolution must not undo it.
    deleted_at: incoming.deleted_at ?? held.deleted_at,
    ...(held.resolved_at && { resolved_at: incoming.resolved_at ?? held.resolved_at }),
  };
  const fields = Object.keys(merged) as (keyof ChatMessage)[];
  return fields.every((field) => isEqual(merged[field], held[field])) ? held : merged;
}

function risesAbove(id: number, incoming: readonly ChatMessage[]): boolean {
  let highest = id;
  for (const message of incoming) {
    if (message.id <= highest) return false;
    highest = message.id;
  }
  return true;
}

/** Messages by rising id, each once; the very same list when the incoming ones bring nothing new. */
export function mergeMessages(current: ChatMessage[], incoming: readonly ChatMessage[]): ChatMessage[] {
  if (incoming.length === 0) return current;
  // The common case, a newer message, costs no look at the older ones.
  if (risesAbove(current.at(-1)?.id ?? -Infinity, incoming)) return current.concat(incoming as ChatMessage[]);

  const byId = new Map(current.map((message) => [message.id, message]));
  let changed = false;
  for (const message of incoming) {
    const held = byId.get(message.id);
    const merged = held ? overlay(held, message) : message;
    if (merged === held) continue;
    byId.set(message.id, merged);
    changed = true;
  }
  return changed ? [...byId.values()].sort((a, b) => a.id - b.id) : current;
}

/** Replaces fields of one message; the other messages, and a list without it, stay the same objects. */
export function changeMessage(current: ChatMessage[], id: unknown, fields: Partial<ChatMessage>): ChatMessage[] {
  const index = current.findLastIndex((message) => message.id === id);
  if (index < 0) return current;
  const changed = current.slice();
  changed[index] = { ...current[index]!, ...fields };
  return changed;
}
