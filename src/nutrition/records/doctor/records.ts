import { list, maybe, type Of, optional, record, text } from '@/core/api/shapes';

export type DeficiencyDeclaration = Of<typeof DeficiencyDeclaration>;
export const DeficiencyDeclaration = record({
  declared_deficiencies: optional(list(text)),
  deficiency_doctor_name: maybe(text),
  deficiency_doctor_email: maybe(text),
  deficiency_doctor_phone: maybe(text),
  deficiency_doctor_address: maybe(text),
  doctor_notes: maybe(text),
  /** The declaration is active once this is set. */
  deficiency_declaration_accepted_at: maybe(text),
  deficiency_source: maybe(text),
  deficiency_blood_analysis_sample_date: maybe(text),
});

/** The names differ from those that the declaration is read with. */
export interface DeficiencyChanges {
  deficiencies: string[];
  doctor_name?: string;
  doctor_email?: string;
  doctor_phone?: string;
  doctor_address?: string;
  doctor_notes?: string;
  cgv_accepted?: true;
}

export type DoctorReport = Of<typeof DoctorReport>;
export const DoctorReport = record({
  report: optional(text),
  generated_at: maybe(text),
  doctor_email: maybe(text),
});
