import type { EmailSequence, SequenceStep } from './records';

const SEQUENCE_TRIGGER_LABELS: Record<string, string> = {
  lead_created: 'Nouveau lead',
  deal_won: 'Deal gagné',
  deal_lost: 'Deal perdu',
  quote_sent: 'Devis envoyé',
  quote_accepted: 'Devis accepté',
  quote_refused: 'Devis refusé',
  manual: 'Manuel',
};

/** On a sequence's own page there is more room. */
const SEQUENCE_TRIGGER_FULL_LABELS: typeof SEQUENCE_TRIGGER_LABELS = {
  ...SEQUENCE_TRIGGER_LABELS,
  lead_created: 'Nouveau lead CRM',
  manual: 'Inscription manuelle',
};

const labelIn = (labels: Record<string, string>, trigger: string) =>
  Object.hasOwn(labels, trigger) ? labels[trigger]! : trigger;

export const triggerName = (trigger: string): string => labelIn(SEQUENCE_TRIGGER_FULL_LABELS, trigger);

/** "Devis envoyé — 3 étapes" */
export function sequenceDetail({ trigger, step_count = 0 }: EmailSequence): string {
  return `${labelIn(SEQUENCE_TRIGGER_LABELS, trigger)} — ${step_count} étape${step_count === 1 ? '' : 's'}`;
}

export const statusColor = ({ is_active }: EmailSequence): string => (is_active ? '#22c55e' : '#d1d5db');

export const stepTitle = ({ subject }: SequenceStep, index: number): string => subject || `E-mail ${index + 1}`;

/** The first e-mail goes out with the trigger, whatever delay it carries. */
export const stepTiming = ({ delay_days }: SequenceStep, index: number): string =>
  index === 0 ? 'Envoi immédiat' : `J+${delay_days}`;
