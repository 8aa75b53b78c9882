/**
 * Supplies sample contacts, deals, stages, tasks and notes; clients.ts turns the contacts, deals
 * and notes into records. Rows point at each other by position counted from 0, not by id, so
 * inserting or moving a row in the middle relinks others without an error. Moments are written as
 * distances in days, and clients.ts resolves them against the service's clock. For example, the
 * first deal has contact 2, the hotel, and stage 1, the survey, and was created 6 days ago.
 */
type ContactSeed = [
  display_name: string | null,
  first_name: string | null,
  last_name: string | null,
  company: string | null,
  email: string | null,
  phone: string | null,
  preferred_language: string | null,
];

/**
 * Deals refer to these rows by position, so a new contact belongs at the end. Null columns are
 * valid: the town hall has no personal name, and `nameOf` falls back to its company.
 */
export const contacts: ContactSeed[] = [
  ['Camille Roche', 'Camille', 'Roche', null, 'camille.roche@exemple.example', '+33 6 12 34 56 78', 'fr'],
  [null, null, null, 'Mairie de Givors', 'travaux@givors.example', '+33 4 72 49 18 18', 'fr'],
  ['Noa Levi', 'Noa', 'Levi', 'Hôtel des Quais', 'noa@quais.example', '+972 54 123 45 67', 'he'],
  ['Paul Meynier', 'Paul', 'Meynier', null, null, '+33 6 98 76 54 32', null],
  [null, 'Édith', 'Vasseur', 'Librairie Passages', 'edith@passages.example', null, 'fr'],
  ['Sofia Blanc', 'Sofia', 'Blanc', 'Crèmerie du Marché', 'sofia@cremerie.example', '+34 612 345 678', 'es'],
  ['Oliver Hart', 'Oliver', 'Hart', 'Hart & Daughters', 'oliver@hart.example', '+44 7700 900123', 'en'],
];

interface DealSeed {
  title: string;
  /** Positions in the contacts above and in the company's team. */
  contact: number | null;
  /**
   * Position 0 is the company's owner, whom staff.ts places before the seeded colleagues, so 1 is
   * the first of those.
   */
  member: number | null;
  /** Position in the stages below; null where the company follows no steps. */
  stage: number | null;
  /**
   * Passed on unchanged as a number or as decimal text, so code that adds up deals has to convert
   * it first.
   */
  amount: number | string | null;
  /**
   * EUR when left out.
   */
  currency?: string;
  createdDaysAgo: number;
  /**
   * Days from now. 0 is a real value, the current day, while leaving the field out gives a null
   * closing date.
   */
  closesIn?: number;
  /**
   * When present, it overrides the stage's probability: won gives 100 and lost gives 0. When
   * absent, the deal is open.
   */
  closed?: { status: 'won' | 'lost'; daysAgo: number };
}

/**
 * `as const` keeps the literal type; a status widened to string would not fit the union in
 * `DealSeed`.
 */
const won = (daysAgo: number) => ({ status: 'won' as const, daysAgo });
const lost = (daysAgo: number) => ({ status: 'lost' as const, daysAgo });

/** The latest first. */
export const deals: DealSeed[] = [
  { title: 'Éclairage du hall', contact: 2, member: 1, stage: 1, amount: 12_400, createdDaysAgo: 6, closesIn: 0 },
  { title: 'Enseigne et vitrine', contact: 5, member: 3, stage: 0, amount: '3850.50', createdDaysAgo: 9, closesIn: 12 },
  { title: 'Salle du conseil', contact: 1, member: 3, stage: 2, amount: 28_900, createdDaysAgo: 24, closesIn: 3 },
  { title: 'Lampe de lecture sur mesure', contact: 4, member: 4, stage: null, amount: null, createdDaysAgo: 31 },
  { title: 'Comptoir de Londres', contact: 6, member: 1, stage: 1, amount: 9_200, currency: 'GBP', createdDaysAgo: 38, closesIn: 20 },
  { title: 'Suspension en chêne', contact: 3, member: 2, stage: 4, amount: 1_450, createdDaysAgo: 44, closed: won(8) },
  { title: 'Chambres du deuxième étage', contact: 2, member: 1, stage: 4, amount: 17_600, createdDaysAgo: 62, closed: won(21) },
  { title: 'Guirlandes de Noël', contact: 1, member: 3, stage: 2, amount: 5_300, createdDaysAgo: 70, closed: lost(40) },
  { title: 'Rayonnages éclairés', contact: 4, member: 2, stage: 4, amount: 4_980, createdDaysAgo: 95, closed: won(58) },
  { title: 'Terrasse', contact: 5, member: 1, stage: 1, amount: 2_700, createdDaysAgo: 104, closed: lost(81) },
  { title: 'Salon de la rue Mercière', contact: 0, member: 3, stage: 4, amount: 3_150, createdDaysAgo: 128, closed: won(92) },
  { title: 'Réception', contact: 2, member: 1, stage: 4, amount: 8_400, createdDaysAgo: 151, closed: won(120) },
];

/**
 * A stage's id is its position plus 1, so reordering the list changes what a stored `stage_id`
 * refers to.
 */
interface StageSeed {
  name: string;
  /**
   * In percent, and used while the deal is open.
   */
  probability: number;
  steps: { kind: 'task' | 'document'; label: string; required?: true }[];
}

/** The way of a deal, with what has to be done before the next stage. */
export const stages: StageSeed[] = [
  {
    name: 'Premier contact',
    probability: 20,
    steps: [
      { kind: 'task', label: 'Appeler le client', required: true },
      { kind: 'task', label: 'Envoyer la plaquette' },
    ],
  },
  {
    name: 'Relevé',
    probability: 40,
    steps: [
      { kind: 'task', label: 'Prendre les mesures sur place', required: true },
      { kind: 'document', label: 'Plan des pièces', required: true },
      { kind: 'document', label: 'Photos de l’installation actuelle' },
    ],
  },
  {
    name: 'Devis',
    probability: 60,
    steps: [
      { kind: 'task', label: 'Présenter le devis', required: true },
      { kind: 'document', label: 'Bon pour accord', required: true },
    ],
  },
  { name: 'Pose', probability: 90, steps: [{ kind: 'task', label: 'Fixer la date de pose', required: true }] },
  { name: 'Facturation', probability: 95, steps: [{ kind: 'task', label: 'Envoyer la facture' }] },
];

/**
 * `deal` counts from 0 like the other positions: the first task has 0 and concerns the contact of
 * the first deal.
 */
type TaskSeed = [type: string, title: string, deal: number, dueIn: number | null];

export const tasks: TaskSeed[] = [
  ['call', 'Rappeler Noa pour les appliques', 0, 0],
  ['email', 'Envoyer les références des ampoules', 0, 2],
  ['meeting', 'Visite avec les services techniques', 2, 0],
  ['todo', 'Choisir le tissu de l’abat-jour', 3, null],
];

/**
 * Rows run from newest to oldest, here 2, 4 and 6 days ago, because `noteOn` adds later entries at
 * the front of the same list. The oldest matches the first deal's `createdDaysAgo` of 6.
 */
type NoteSeed = [text: string, author: string | null, daysAgo: number];

/** On the latest deal. */
export const notes: NoteSeed[] = [
  ['Préfère être jointe le matin.', 'Inès Carrel', 2],
  ['Étape « Relevé » commencée', null, 4],
  ['Dossier créé', 'Atelier Lumen', 6],
];
