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
