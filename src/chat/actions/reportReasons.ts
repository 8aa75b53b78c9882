import type { Translate } from '@/i18n';

/** A report travels with the reason as the user read it. */
export const reportReasons = (t: Translate): string[] => [
  t('report.inappropriate'),
  t('report.spam'),
  t('report.harassment'),
  t('report.other'),
];
