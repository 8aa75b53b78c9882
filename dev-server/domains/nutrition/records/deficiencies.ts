/*
 * Keeps the deficiencies a user declares, with the doctor's contact details and notes, and writes
 * a French report for the doctor from them. The routes read and change one Declarations store,
 * held in memory and keyed by user id; blood test results enter through addFromBlood. Acceptance
 * goes with the list: the PATCH route stamps it with the time, and new findings from blood clear
 * it.
 */
import type { DeficiencyDeclaration } from '../../../../src/nutrition/records/doctor/records';
import { flagField, listField, optional, sentFields, trimmedField, type Fields } from '../../../fields';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';
import { takeTime } from './thinking';

const names: Record<string, string> = {
  iron: 'fer',
  calcium: 'calcium',
  magnesium: 'magnésium',
  vitd: 'vitamine D',
  vitb12: 'vitamine B12',
  zinc: 'zinc',
  potassium: 'potassium',
  vitb6: 'vitamine B6',
  folates: 'folates',
  vitc: 'vitamine C',
  selenium: 'sélénium',
  iode: 'iode',
  vita: 'vitamine A',
};

/** What each user lacks, by their own word or after a blood test. */
class Declarations {
  private readonly stored = new Map<number, DeficiencyDeclaration>();

  /**
   * A user with nothing stored gets a fresh empty declaration, which is not saved until change
   * runs.
   */
  of(userId: number): DeficiencyDeclaration {
    return this.stored.get(userId) ?? { declared_deficiencies: [] };
  }

  change(userId: number, changes: DeficiencyDeclaration): DeficiencyDeclaration {
    // A shallow merge: fields absent from changes survive, while a new declared_deficiencies
    // replaces the former list whole.
    const changed = { ...this.of(userId), ...changes };
    this.stored.set(userId, changed);
    return changed;
  }

  /** Adds what a blood test found missing; the user has to confirm it anew. */
  addFromBlood(userId: number, found: string[], sampleDate: string): void {
    const known = this.of(userId).declared_deficiencies ?? [];
    // Known ['iron'] with found ['iron', 'zinc'] gives two entries, so the confirmation is cleared
    // below. Found ['iron'] gives one entry again, and the next line returns with source, date and
    // confirmation untouched.
    const all = [...new Set([...known, ...found])];
    if (all.length === known.length) return;
    this.change(userId, {
      declared_deficiencies: all,
      deficiency_source: 'blood_analysis',
      deficiency_blood_analysis_sample_date: sampleDate,
      deficiency_declaration_accepted_at: null,
    });
  }
}

/**
 * The class itself is not exported, so code elsewhere reaches addFromBlood through this.
 */
export const declarationsOf = perService(() => new Declarations());

/** An empty text takes away what was there. */
const emptiedField = (fields: Fields, name: string) => optional(trimmedField, fields, name) ?? '';

export function deficiencies(service: Service): void {
  const declarations = declarationsOf(service);

  service.route('GET', '/nutrition/deficiency-declaration', 'user', ({ userId }) => declarations.of(userId));

  service.route('PATCH', '/nutrition/deficiency-declaration', 'user', ({ userId, body }) => {
    const declared = listField(body, 'deficiencies', trimmedField);
    // An empty list needs no consent. A missing flag is refused just like a false one, before
    // flagField looks at it.
    if (declared.length > 0 && !(body.cgv_accepted !== undefined && flagField(body, 'cgv_accepted'))) {
      throw new Refusal(400, 'Confirme que ces informations sont exactes');
    }
    const contact = sentFields(body, {
      doctor_name: emptiedField,
      doctor_email: emptiedField,
      doctor_phone: emptiedField,
      doctor_address: emptiedField,
    });
    // Contact fields gain a prefix, so doctor_email becomes the deficiency_doctor_email that the
    // report reads; doctor_notes keeps its name and is therefore spread separately.
    return declarations.change(userId, {
      declared_deficiencies: declared,
      ...Object.fromEntries(Object.entries(contact).map(([name, value]) => [`deficiency_${name}`, value])),
      ...sentFields(body, { doctor_notes: emptiedField }),
      deficiency_declaration_accepted_at: declared.length > 0 ? new Date(service.now()).toISOString() : null,
    });
  });

  service.route('GET', '/nutrition/doctor-report', 'user', async ({ userId }) => {
    await takeTime(service, 5000);
    const { declared_deficiencies = [], doctor_notes, deficiency_doctor_email } = declarations.of(userId);
    // A key without a French name is shown as it is. No deficiencies give '', which is falsy and
    // selects the other sentence in the report.
    const lacking = declared_deficiencies.map((key) => names[key] ?? key).join(', ');
    return {
      report: [
        'COMPTE-RENDU NUTRITIONNEL',
        `Patient : ${service.world.users.get(userId)!.display_name}`,
        lacking ? `Carences déclarées : ${lacking}.` : 'Aucune carence déclarée.',
        ...(doctor_notes ? [`Dernière annotation du médecin : ${doctor_notes}`] : []),
        'Question au médecin : l’alimentation et l’activité suivies dans l’application conviennent-elles à la situation ?',
      ].join('\n\n'),
      generated_at: new Date(service.now()).toISOString(),
      doctor_email: deficiency_doctor_email ?? null,
    };
  });
}
