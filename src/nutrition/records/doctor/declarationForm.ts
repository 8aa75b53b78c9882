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

/** What the user has changed and not saved: only what differs from the declaration as it was read. */
export interface DeclarationChanges extends Partial<Omit<DeclarationForm, 'ticked'>> {
  /** By deficiency, what became of its tick. */
  ticks?: Record<string, boolean>;
}

/** The form as it shows: changes laid over whatever is stored now. */
export function withChanges(stored: DeclarationForm, { ticks = {}, ...changes }: DeclarationChanges): DeclarationForm {
  const known = [...new Set([...stored.ticked, ...Object.keys(ticks)])];
  return { ...stored, ...changes, ticked: known.filter((key) => ticks[key] ?? true) };
}

/** From the form as it was read to what it has become. */
export function changesBetween(stored: DeclarationForm, { ticked, ...form }: DeclarationForm): DeclarationChanges {
  const changed = Object.entries(form).filter(([name, value]) => {
    const before = stored[name as keyof typeof form];
    return value !== before && `${before}${value}`.trim() !== '';
  });
  const ticks = [
    ...stored.ticked.filter((key) => !ticked.includes(key)).map((key) => [key, false]),
    ...ticked.filter((key) => !stored.ticked.includes(key)).map((key) => [key, true]),
  ];
  return { ...Object.fromEntries(changed), ...(ticks.length > 0 && { ticks: Object.fromEntries(ticks) }) };
}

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
