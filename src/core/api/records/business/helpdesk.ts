export interface HelpdeskTicketRecord {
  id: number;
  subject?: string | null;
  status: string;
  priority: string;
  description?: string | null;
  created_at: string;
}

export interface HelpdeskActivity {
  id?: number;
  /** Missing, empty or "internal_note" for the company's own notes. */
  channel?: string | null;
  body?: string | null;
  content?: string | null;
  note?: string | null;
  event_type?: string | null;
  created_at?: string | null;
  occurred_at?: string | null;
}
