import type { Amount } from '../amount';

export interface SignEnvelope {
  id: number;
  title: string;
  file_original_name: string;
  /** "draft", "pending", "completed", "declined" or "expired". */
  status: string;
  signed_count: Amount;
  total_recipients: Amount;
  declined_count: Amount;
  sent_at: string | null;
}

export interface SignEnvelopeDetail extends SignEnvelope {
  has_proof: boolean;
  channel: string;
  sender_name: string;
  signature_page: Amount;
  signing_order: string;
}

export interface SignRecipient {
  id: number;
  name: string;
  email?: string | null;
  phone?: string | null;
  /** "waiting", "viewed", "signed" or "declined". */
  status: string;
  /** Hands this signer the document from the sender's own WhatsApp. */
  wa_link?: string | null;
  signed_at?: string | null;
  comment?: string | null;
  decline_reason?: string | null;
}

export interface SignEvent {
  id: number;
  event_type: string;
  actor_name?: string | null;
  created_at: string;
}
