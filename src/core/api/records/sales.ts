import type { Amount } from './amount';

export interface QuoteLine {
  id: number;
  description: string;
  quantity: Amount;
  unit_price_ht: Amount;
  discount_pct: Amount | null;
  line_total_ht: Amount;
}

export interface Quote {
  id: number;
  quote_number: string;
  client_name: string;
  /** "draft", "sent", "accepted", "refused" or "expired". */
  status: string;
  total_ttc: Amount | null;
  currency?: string | null;
  issue_date?: string | null;
  valid_until?: string | null;
}

/** What the answer about one quote adds to its list row. */
export interface QuoteDetail extends Quote {
  client_email?: string | null;
  client_phone?: string | null;
  client_address?: string | null;
  language?: string | null;
  sent_at?: string | null;
  accepted_at?: string | null;
  refused_at?: string | null;
  subtotal_ht?: Amount | null;
  discount_pct?: Amount | null;
  total_ht?: Amount | null;
  total_tax?: Amount | null;
  intro_text?: string | null;
  lines?: QuoteLine[];
}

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

export interface SequenceStep {
  subject: string;
  delay_days: number;
  body_text: string;
}

export interface EmailSequence {
  id: number;
  name: string;
  trigger: string;
  is_active: boolean;
  /** Only in the list. */
  step_count?: number;
  /** Only in the answer about one sequence. */
  steps?: SequenceStep[];
}

export interface CatalogueArticle {
  id: number;
  name: string;
  reference?: string | null;
  unit_price?: Amount | null;
  unit?: string | null;
  ean_code?: string | null;
  vat_rate?: number | null;
  category?: string | null;
  supplier?: string | null;
  description?: string | null;
}
