import type { DeficiencyChanges, DeficiencyDeclaration } from './records';

export const DEFICIENCY_OPTIONS = [
  { key: 'iron', label: 'Fer' },
  { key: 'calcium', label: 'Calcium' },
  { key: 'magnesium', label: 'Magnésium' },
  { key: 'vitd', label: 'Vitamine D' },
  { key: 'vitb12', label: 'Vitamine B12' },
  { key: 'zinc', label: 'Zinc' },
  { key: 'potassium', label: 'Potassium' },
  { key: 'vitb6', label: 'Vitamine B6' },
  { key: 'folates', label: 'Folates' },
  { key: 'vitc', label: 'Vitamine C' },
  { key: 'selenium', label: 'Sélénium' },
  { key: 'iode', label: 'Iode / Thyroïde' },
  { key: 'vita', label: 'Vitamine A' },
];

export interface DeclarationForm {
  /** In the order in which they were declared and ticked, unknown ones included. */
  ticked: string[];
  name: string;
  email: string;
  phone: string;
  address: string;
  notes: string;
  isConfirmed: boolean;
}

export const formOf = (declaration?: DeficiencyDeclaration): DeclarationForm => ({
  ticked: declaration?.declared_deficiencies ?? [],
  name: declaration?.deficiency_doctor_name ?? '',
  email: declaration?.deficiency_doctor_email ?? '',
  phone: declaration?.deficiency_doctor_phone ?? '',
  address: declaration?.deficiency_doctor_address ?? '',
  notes: declaration?.doctor_notes ?? '',
  isConfirmed: Boolean(declaration?.deficiency_declaration_accepted_at),
});

/** A lone blank is no text: typed before the declaration was read, it would empty what is stored. */
export const withoutBlanks = (edited: Partial<DeclarationForm>): Partial<DeclarationForm> =>
  Object.fromEntries(
    Object.entries(edited).map(([name, value]) => [name, typeof value === 'string' && !value.trim() ? '' : value]),
  );

export const lacksConfirmation = ({ ticked, isConfirmed }: DeclarationForm): boolean => ticked.length > 0 && !isConfirmed;

/** What is empty is left out, unless it takes the place of something stored. */
export function requestOf(stored: DeclarationForm, form: DeclarationForm): DeficiencyChanges {
  const written = (name: 'name' | 'email' | 'phone' | 'address' | 'notes') =>
    form[name].trim() || (stored[name] ? '' : undefined);
  return {
    deficiencies: form.ticked,
    doctor_name: written('name'),
    doctor_email: written('email'),
    doctor_phone: written('phone'),
    doctor_address: written('address'),
    doctor_notes: written('notes'),
    cgv_accepted: form.ticked.length > 0 ? true : undefined,
  };
}
