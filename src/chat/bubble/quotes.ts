import type { ChatMessage, MessageQuote } from '@/core/api/records/chat';
import { detailsOf } from './details';

/** Somebody who has left the service may have neither a name nor an id. */
export const senderNameOf = (userId: number, displayName: string | null | undefined) =>
  displayName || (userId ? `Passager #${userId}` : 'Passager');

export function buildQuoteFromMessage(message: ChatMessage, senderName: string | null | undefined): MessageQuote {
  const transcript = message.type === 'voice' ? detailsOf(message).transcript : undefined;
  return {
    senderName: senderNameOf(message.sender_id, senderName),
    content: transcript || message.content || '',
    type: message.type,
  };
}

const previews: Record<string, string> = {
  image: '📷 Photo',
  video: '🎥 Video',
  location: '📍 Position',
  file: '📄 Document',
  voice: '🎤 Message vocal',
  signal: "🚦 Signal d'entraide",
};

/** One line for a quote, or for any record that names a type and holds a text. */
export function quotePreview({ type, content }: { type: string; content?: string | null }, longest = 60): string {
  if (Object.hasOwn(previews, type)) return previews[type]!;
  const text = content ?? '';
  // No emoji is cut in half.
  return text.length > longest ? `${text.slice(0, longest).replace(/[\uD800-\uDBFF]$/, '')}…` : text;
}
