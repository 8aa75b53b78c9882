import type { Translate } from '@/i18n';
import type { Settings } from '@/platform/settings.types';

const SECTIONS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;

/** The terms as one text: what is read is, letter for letter, what is accepted. */
export function coachTerms(t: Translate, { name: company, legalForm, registrationNumber, address }: Settings['company']): string {
  const lines = [
    t('nutrition.coachCgvTitle'),
    '',
    t('nutrition.coachCgvIntro', { company, legalForm, registrationNumber, address }),
    '',
  ];
  for (const section of SECTIONS) {
    lines.push(`${section}. ${t(`nutrition.coachCgv${section}Title`)}`, t(`nutrition.coachCgv${section}Body`), '');
  }
  return [...lines, t('nutrition.coachCgvConfirm')].join('\n');
}
