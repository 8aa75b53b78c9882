import type { DeficiencyChanges, DeficiencyDeclaration } from '@/core/api/records/health';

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

export const emptyForm: DeclarationForm = {
  ticked: [],
  name: '',
  email: '',
  phone: '',
  address: '',
  notes: '',
  isConfirmed: false,
};

export const formOf = (declaration: DeficiencyDeclaration): DeclarationForm => ({
  ticked: declaration.declared_deficiencies ?? [],
  name: declaration.deficiency_doctor_name ?? '',
  email: declaration.deficiency_doctor_email ?? '',
  phone: declaration.deficiency_doctor_phone ?? '',
  address: declaration.deficiency_doctor_address ?? '',
  notes: declaration.doctor_notes ?? '',
  isConfirmed: Boolean(declaration.deficiency_declaration_accepted_at),
});

/** What was typed and ticked before the declaration could be read, laid over it. */
export function typedOver(stored: DeclarationForm, typed: DeclarationForm): DeclarationForm {
  const { ticked, isConfirmed, ...texts } = typed;
  const written = Object.entries(texts).filter(([, text]) => text.trim());
  return {
    ...stored,
    ...Object.fromEntries(written),
    ticked: [...new Set([...stored.ticked, ...ticked])],
    isConfirmed: isConfirmed || stored.isConfirmed,
  };
}

export const lacksConfirmation = ({ ticked, isConfirmed }: DeclarationForm): boolean => ticked.length > 0 && !isConfirmed;

/** Only what there is: an emptied field says nothing about what is stored. */
export const changesOf = ({ ticked, name, email, phone, address, notes }: DeclarationForm): DeficiencyChanges => ({
  deficiencies: ticked,
  doctor_name: name.trim() || undefined,
  doctor_email: email.trim() || undefined,
  doctor_phone: phone.trim() || undefined,
  doctor_address: address.trim() || undefined,
  doctor_notes: notes.trim() || undefined,
  cgv_accepted: ticked.length > 0 ? true : undefined,
});
