import { id, type Of, orNull, record, text, word } from '@/core/api/shapes';

export type WalletDocument = Of<typeof WalletDocument>;
export const WalletDocument = record({
  id,
  url: text,
  label: orNull(text),
  mime_type: text,
  scope: word<'permanent' | 'room'>(),
  room_id: orNull(id),
  room_context_type: orNull(text),
  room_ref: orNull(text),
});

export interface NewWalletDocument {
  url: string;
  label?: string;
  mimeType: string;
  scope: WalletDocument['scope'];
  roomId?: number;
}
