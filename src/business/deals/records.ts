import {
  amount,
  count,
  flag,
  given,
  id,
  list,
  maybe,
  number,
  type Of,
  optional,
  orNull,
  otherId,
  record,
  text,
  word,
} from '@/core/api/shapes';

export type CrmDeal = Of<typeof CrmDeal>;
export const CrmDeal = record({
  id,
  title: text,
  /** "open", "won" or "lost". */
  status: text,
  stage_id: orNull(id),
  stage_name: orNull(text),
  amount: orNull(amount),
  currency: orNull(text),
  contact_name: maybe(text),
  probability: maybe(number),
  expected_close_date: maybe(text),
});

export type CrmActivityEntry = Of<typeof CrmActivityEntry>;
export const CrmActivityEntry = record({
  id,
  body: maybe(text),
  content: maybe(text),
  created_at: maybe(text),
  author: maybe(text),
  actor_name: maybe(text),
});

export type CrmTask = Of<typeof CrmTask>;
export const CrmTask = record({
  id,
  type: text,
  title: text,
  due_at: maybe(text),
});

export type DealWorkflowStage = Of<typeof DealWorkflowStage>;
export const DealWorkflowStage = record({
  id,
  name: text,
  state: word<'done' | 'current' | 'upcoming'>(),
  actionsDone: number,
  actionsTotal: number,
  lateCount: count,
});

export type DealWorkflowProgress = Of<typeof DealWorkflowProgress>;
export const DealWorkflowProgress = record({
  /** Missing or null while no workflow is applied to the deal. */
  workflow: maybe(given<object>()),
  completedStages: optional(number),
  totalStages: number,
  currentStage: text,
  stages: optional(list(DealWorkflowStage)),
});

export type DealWorkflowGate = Of<typeof DealWorkflowGate>;
export const DealWorkflowGate = record({
  canAdvance: flag,
  /** Null at the last stage. */
  nextStage: orNull(record({ id, name: text })),
  blocking: optional(list(record({ label: text }))),
});

export type DealWorkflowAction = Of<typeof DealWorkflowAction>;
export const DealWorkflowAction = record({
  id,
  /** "task" for a task to tick off. */
  kind: text,
  status: text,
  label: text,
  required: flag,
});

export type DealDocument = Of<typeof DealDocument>;
export const DealDocument = record({
  id,
  label: maybe(text),
  action_label: maybe(text),
  /** "demande", "recu", "controle", "valide" or "refuse". */
  status: text,
  original_name: maybe(text),
  rejection_reason: maybe(text),
  /** Set once the client has sent a file. */
  secure_document_id: maybe(otherId),
});

export type DealMessage = Of<typeof DealMessage>;
export const DealMessage = record({
  id,
  /** "supplier" for the company's messages, anything else for the client's. */
  from: text,
  body: text,
  attachment: orNull(record({ name: text })),
  name: maybe(text),
  at: text,
  /** "email", "app" or another way. */
  source: text,
});
