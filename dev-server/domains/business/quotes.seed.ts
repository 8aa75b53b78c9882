/**
 * Describes and lists the sample quotes a company starts with: who they are for, how old they are
 * and what they charge. Dates and totals are left to the loading code, which reads daysAgo and
 * validDays against the service's clock.
 */
interface QuoteSeed {
  /** Position in the company's contacts. */
  contact: number;
  status: string;
  daysAgo: number;
  /**
   * Counted from the issue date: a quote 64 days old and valid for 30 ran out 34 days ago.
   */
  validDays: number;
  /**
   * Percentage off the whole quote, after the discounts of single lines.
   */
  discount?: number;
  currency?: string;
  intro?: string;
  lines: [description: string, quantity: number, unitPrice: number, discount?: number][];
}

const VISIT: [string, number, number] = ['Déplacement et relevé sur place', 1, 90];

/** The latest first. */
export const quotes: QuoteSeed[] = [
  {
    contact: 2,
    status: 'draft',
    daysAgo: 1,
    validDays: 30,
    discount: 5,
    intro: 'Suite à notre visite, voici notre proposition pour l’éclairage du hall.',
    lines: [VISIT, ['Applique murale « Saône »', 12, 245, 10], ['Variateur et câblage', 4, 118.5], ['Pose et réglages', 3, 420]],
  },
  { contact: 3, status: 'draft', daysAgo: 2, validDays: 30, lines: [['Abat-jour en lin', 2, 75]] },
  {
    contact: 5,
    status: 'sent',
    daysAgo: 4,
    validDays: 21,
    intro: 'Une enseigne qui se lit aussi le soir.',
    lines: [VISIT, ['Enseigne lumineuse sur mesure', 1, 2680], ['Rail de vitrine, au mètre', 6, 64.9]],
  },
  { contact: 1, status: 'accepted', daysAgo: 11, validDays: 30, lines: [['Suspension « Conseil »', 8, 1290], ['Pose et réglages', 4, 420]] },
  { contact: 6, status: 'refused', daysAgo: 19, validDays: 15, currency: 'GBP', lines: [['Counter lighting', 1, 6400]] },
  { contact: 4, status: 'expired', daysAgo: 64, validDays: 30, lines: [['Lampe de lecture', 5, 165]] },
];
