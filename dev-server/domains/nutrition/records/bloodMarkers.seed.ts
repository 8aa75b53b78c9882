/**
 * Holds the reference table for reading blood tests: the name to look for, the unit, the normal
 * range and the advice for values outside it. A value is compared with the range to get its
 * status, and that status selects the low or high advice. The deficiency key matters only for
 * values below the range.
 */
interface MarkerKnowledge {
  name: string;
  unit: string;
  /**
   * Both ends are still normal.
   */
  normal: [from: number, to: number];
  /** What a value below the range means for the declaration of deficiencies. */
  lacks?: string;
  /**
   * Optional, as is the high side: an unusual value without advice is still named in the summary.
   */
  low?: Advice;
  high?: Advice;
}

/**
 * The text is shown with the marker, while the two word lists feed the food guides.
 */
interface Advice {
  text: string;
  /** Foods to look for, by a word of their name. */
  favor: string[];
  /**
   * Empty when no food needs avoiding; the lists are merged without a check, so it can't be left
   * out.
   */
  avoid: string[];
}

/**
 * A name has to match the start of a line in the report. Units are not converted: the number read
 * simply gets the unit given here, so the range must be in the unit laboratories print. Ranges
 * that start at 0, like that of LDL cholestérol, can never come out low, because no minus sign is
 * read.
 */
export const bloodMarkers: MarkerKnowledge[] = [
  {
    name: 'Ferritine', unit: 'µg/L', normal: [30, 300], lacks: 'iron',
    low: {
      text: 'Mange plus souvent des lentilles, des fruits de mer et de la viande maigre, avec une source de vitamine C.',
      favor: ['lentille', 'boudin', 'foie', 'moule', 'bœuf'], avoid: ['thé', 'café'],
    },
  },
  { name: 'Hémoglobine', unit: 'g/dL', normal: [12, 17.5], lacks: 'iron' },
  {
    name: 'Vitamine D', unit: 'ng/mL', normal: [30, 60], lacks: 'vitd',
    low: { text: 'Du poisson gras deux fois par semaine, et un quart d’heure de soleil par jour.', favor: ['saumon', 'sardine', 'maquereau', 'œuf'], avoid: [] },
  },
  {
    name: 'Vitamine B12', unit: 'pg/mL', normal: [200, 900], lacks: 'vitb12',
    low: { text: 'Elle ne vient que des produits animaux : œufs, poisson, laitages.', favor: ['œuf', 'sardine', 'huître'], avoid: [] },
  },
  {
    name: 'Folates', unit: 'ng/mL', normal: [4, 20], lacks: 'folates',
    low: { text: 'Des légumes verts à chaque repas, peu cuits.', favor: ['épinard', 'brocoli', 'salade'], avoid: [] },
  },
  {
    name: 'Magnésium', unit: 'mmol/L', normal: [0.7, 1], lacks: 'magnesium',
    low: { text: 'Une poignée d’amandes, des céréales complètes, une eau riche en magnésium.', favor: ['amande', 'noix', 'complet'], avoid: [] },
  },
  {
    name: 'Zinc', unit: 'µg/dL', normal: [70, 120], lacks: 'zinc',
    low: { text: 'Des fruits de mer, des graines de courge, de la viande maigre.', favor: ['huître', 'graine de courge'], avoid: [] },
  },
  { name: 'Calcium', unit: 'mmol/L', normal: [2.2, 2.6], lacks: 'calcium' },
  { name: 'Potassium', unit: 'mmol/L', normal: [3.5, 5.1], lacks: 'potassium' },
  {
    name: 'Glycémie à jeun', unit: 'g/L', normal: [0.7, 1.1],
    high: { text: 'Moins de boissons sucrées et de pain blanc ; des légumes au début du repas.', favor: ['haricot', 'lentille'], avoid: ['sucre', 'cola', 'miel', 'jus'] },
  },
  {
    name: 'LDL cholestérol', unit: 'g/L', normal: [0, 1.6],
    high: { text: 'Remplace beurre et charcuterie par l’huile d’olive et le poisson.', favor: ['huile d’olive', 'noix', 'avoine'], avoid: ['beurre', 'boudin', 'croissant', 'chips'] },
  },
  {
    name: 'Triglycérides', unit: 'g/L', normal: [0, 1.5],
    high: { text: 'Moins d’alcool et de sucre, plus de poisson gras.', favor: ['saumon', 'maquereau'], avoid: ['vin', 'sucre', 'cola'] },
  },
  { name: 'TSH', unit: 'mUI/L', normal: [0.4, 4] },
  { name: 'CRP', unit: 'mg/L', normal: [0, 5] },
];
