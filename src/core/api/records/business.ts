import type { Amount } from './amount';

export interface BusinessRoom {
  id: number;
  /** The room's title. */
  flightNumber: string;
  flightDate: string;
  contextType: string;
}

export interface BusinessRoomStatus {
  own: BusinessRoom | null;
  memberOf: (BusinessRoom & { creatorUserId: number })[];
}

export interface AccountantRelation {
  /** Missing until the two have written to each other. */
  dm_room_id?: number | null;
  accountant_user_id: number;
  accountant_name?: string;
}

export interface AccountantInvitation {
  id: number;
  accountant_name: string;
}

export interface CompanyProfile {
  legal_name: string;
  company_address: string | null;
  company_phone: string | null;
  company_email: string | null;
  company_website: string | null;
  company_registration: string | null;
  /** A two-letter code, or "XX" for a country that is not offered. */
  company_country?: string | null;
  company_vat_number: string | null;
  show_on_documents?: boolean | null;
  company_logo_url: string | null;
}

export interface InvoiceDocument {
  id: number;
  /** "pending_review", "integrated", "email_only" or "rejected". */
  status: string;
  manual_designation?: string | null;
  document_number?: string | null;
  issue_date?: string | null;
  created_at: string;
  total_ttc: number | null;
  currency?: string | null;
  receipt_tag?: string | null;
  issuer_name?: string | null;
  invoice_number?: string | null;
  attachment_url?: string | null;
}

export interface InvoiceNote {
  id?: number;
  body: string;
  created_at: string;
}

export interface ErpDocumentLine {
  description?: string | null;
  label?: string | null;
  quantity: number | null;
  total_ht: Amount | null;
}

export interface ErpDocument {
  id: number;
  display_number?: string | null;
  type: string;
  status: string;
  customer_name?: string | null;
  issued_at?: string | null;
  total_ht?: Amount | null;
  total_ttc: Amount | null;
  tax_rate?: Amount | null;
  customer_tax_id?: string | null;
  allocation_number?: string | null;
  /** Only in the answer about one document. */
  lines?: ErpDocumentLine[];
}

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

export interface TeamMember {
  id: number;
  name: string;
  department?: string | null;
  active: boolean;
  /** Missing until somebody has redeemed a code for this member. */
  user_id?: number | null;
}

export interface TeamGroup {
  id: number;
  name: string;
  /** The department whose members the group follows; missing for the whole active team. */
  sync_department?: string | null;
  member_count: number;
}

export interface TaskAssignee {
  memberId: number;
  name: string;
  isLead: boolean;
}

export interface TaskAttachment {
  id: number;
  /** A path on the service's origin. */
  url: string;
  mimetype: string;
  original_name: string;
  size_bytes: number;
}

export interface TeamTask {
  id: number;
  title: string;
  /** "todo", "in_progress", "review" or "done". */
  status: string;
  priority: string;
  due_date?: string | null;
  project_id?: number | null;
  project_name?: string | null;
  project_color?: string | null;
  assignees?: TaskAssignee[];
  attachments?: TaskAttachment[];
}

export interface TaskProject {
  id: number;
  name: string;
  color: string;
}
