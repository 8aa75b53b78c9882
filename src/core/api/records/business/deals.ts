import type { Amount } from '../amount';

export interface CrmDeal {
  id: number;
  title: string;
  /** "open", "won" or "lost". */
  status: string;
  stage_id: number | null;
  stage_name: string | null;
  amount: Amount | null;
  currency: string | null;
  contact_name?: string | null;
  probability?: number | null;
  expected_close_date?: string | null;
}

export interface CrmActivityEntry {
  id: number;
  body?: string | null;
  content?: string | null;
  created_at?: string | null;
  author?: string | null;
  actor_name?: string | null;
}

export interface CrmTask {
  id: number;
  type: string;
  title: string;
  due_at?: string | null;
}

export interface DealWorkflowStage {
  id: number;
  name: string;
  state: 'done' | 'current' | 'upcoming';
  actionsDone: number;
  actionsTotal: number;
  lateCount: number;
}

export interface DealWorkflowProgress {
  /** Missing or null while no workflow is applied to the deal. */
  workflow?: object | null;
  completedStages?: number;
  totalStages: number;
  currentStage: string;
  stages?: DealWorkflowStage[];
}

export interface DealWorkflowGate {
  canAdvance: boolean;
  /** Null at the last stage. */
  nextStage: { id: number; name: string } | null;
  blocking?: { label: string }[];
}

export interface DealWorkflowAction {
  id: number;
  /** "task" for a task to tick off. */
  kind: string;
  status: string;
  label: string;
  required: boolean;
}

export interface DealDocument {
  id: number;
  label?: string | null;
  action_label?: string | null;
  /** "demande", "recu", "controle", "valide" or "refuse". */
  status: string;
  original_name?: string | null;
  rejection_reason?: string | null;
  /** Set once the client has sent a file. */
  secure_document_id?: number | null;
}

export interface DealMessage {
  id: number;
  /** "supplier" for the company's messages, anything else for the client's. */
  from: string;
  body: string;
  attachment: { name: string } | null;
  name?: string | null;
  at: string;
  /** "email", "app" or another way. */
  source: string;
}
