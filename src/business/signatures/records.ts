import { amount, flag, id, maybe, type Of, orNull, record, text } from '@/core/api/shapes';

export type SignEnvelope = Of<typeof SignEnvelope>;
export const SignEnvelope = record({
  id,
  title: text,
  file_original_name: text,
  /** "draft", "pending", "completed", "declined" or "expired". */
  status: text,
  signed_count: amount,
  total_recipients: amount,
  declined_count: amount,
  sent_at: orNull(text),
});

export type SignEnvelopeDetail = Of<typeof SignEnvelopeDetail>;
export const SignEnvelopeDetail = record({
  ...SignEnvelope.fields,
  has_proof: flag,
  channel: text,
  sender_name: text,
  signature_page: amount,
  signing_order: text,
});

export type SignRecipient = Of<typeof SignRecipient>;
export const SignRecipient = record({
  id,
  name: text,
  email: maybe(text),
  phone: maybe(text),
  /** "waiting", "viewed", "signed" or "declined". */
  status: text,
  /** Hands this signer the document from the sender's own WhatsApp. */
  wa_link: maybe(text),
  signed_at: maybe(text),
  comment: maybe(text),
  decline_reason: maybe(text),
});

export type SignEvent = Of<typeof SignEvent>;
export const SignEvent = record({
  id,
  event_type: text,
  actor_name: maybe(text),
  created_at: text,
});
