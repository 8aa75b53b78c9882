/*
 * Lists a fixed set of supplements with advice fitted to the user, and counts how many of each
 * were taken today. The list joins three sources: the fixed descriptions, the deficiencies the
 * user has declared, and the counts of the day. Counts live in memory under a key that holds the
 * day, so a new day starts from zero without anything being reset. Reading and logging must build
 * that key through the same function to meet.
 */
import type { Supplement } from '../../../../src/nutrition/records/supplements/records';
import { dayFrom } from '../../../days';
import { choiceField, textField } from '../../../fields';
import { Refusal, type Service } from '../../../service';
import { declarationsOf } from './deficiencies';

/**
 * The three omitted fields depend on the user or the day and are worked out for each answer. Here
 * urgency returns as an optional starting value, and contraindicated only helps to choose the
 * status.
 */
type Known = Omit<Supplement, 'status' | 'urgency' | 'today_count'> & {
  /** How good an idea it is for anybody; a declared deficiency of that key makes it pressing. */
  urgency?: number;
  contraindicated?: boolean;
};

/**
 * The keys are matched against the declared deficiencies and against what the client logs, so
 * renaming one breaks both links.
 */
const known: Known[] = [
  {
    key: 'vitd', name: 'Vitamine D3', emoji: '☀️', category: 'vitamin', typical_dose: 1000, unit: 'UI', urgency: 1,
    benefits: 'Aide à fixer le calcium et soutient les défenses, surtout en hiver.',
    note: 'À prendre au cours d’un repas. Pas plus de 4000 UI par jour sans avis médical.',
  },
  {
    key: 'vitb12', name: 'Vitamine B12', emoji: '🧠', category: 'vitamin', typical_dose: '10', unit: 'µg',
    benefits: 'Indispensable au système nerveux et aux globules rouges, surtout sans viande.',
  },
  {
    key: 'vitc', name: 'Vitamine C', emoji: '🍊', category: 'vitamin', typical_dose: 80, unit: 'mg',
    benefits: 'Protège les cellules et aide à absorber le fer des végétaux.',
  },
  {
    key: 'folates', name: 'Folates (B9)', emoji: '🥬', category: 'vitamin', typical_dose: 200, unit: 'µg',
    benefits: 'Participent au renouvellement des cellules.', note: 'Un projet de grossesse change la dose : demande conseil.',
  },
  {
    key: 'iron', name: 'Fer', emoji: '🩸', category: 'mineral', typical_dose: 14, unit: 'mg',
    benefits: 'Transporte l’oxygène ; un manque fatigue vite.',
    note: 'Seulement après une prise de sang. Loin du café et du thé.',
  },
  {
    key: 'magnesium', name: 'Magnésium', emoji: '🪨', category: 'mineral', typical_dose: 300, unit: 'mg', urgency: 2,
    benefits: 'Détend les muscles et aide à mieux dormir.', note: 'Le bisglycinate est le plus doux pour le ventre.',
  },
  {
    key: 'zinc', name: 'Zinc', emoji: '🛡️', category: 'mineral', typical_dose: 10, unit: 'mg',
    benefits: 'Soutient la peau et les défenses.',
  },
  {
    key: 'potassium', name: 'Potassium', emoji: '🍌', category: 'mineral', typical_dose: 500, unit: 'mg', contraindicated: true,
    benefits: 'Équilibre la tension et les muscles.',
  },
  {
    key: 'omega3', name: 'Oméga-3', emoji: '🐟', category: 'supplement', typical_dose: 500, unit: 'mg', urgency: 3,
    benefits: 'Bons pour le cœur quand le poisson gras est rare au menu.', note: 'Prudence avec un traitement anticoagulant.',
  },
  {
    key: 'creatine', name: 'Créatine', emoji: '💪', category: 'supplement', typical_dose: 3, unit: 'g',
    benefits: 'Plus de force sur les efforts courts et répétés.',
  },
];

export function supplements(service: Service): void {
  /** By user, day and supplement. */
  const taken = new Map<string, number>();
  // The day comes from the service's clock and not from the request, so a count can only be logged
  // for the current day.
  const placeOf = (userId: number, key: string) => `${userId} ${dayFrom(service.now())} ${key}`;

  service.route('GET', '/nutrition/supplements', 'user', ({ userId }) => {
    const lacking = declarationsOf(service).of(userId).declared_deficiencies ?? [];
    // Taking urgency and contraindicated out by name keeps them from the spread below;
    // contraindicated is thus never sent.
    return {
      supplements: known.map(({ urgency = 0, contraindicated = false, ...supplement }): Supplement => {
        // A declared deficiency outweighs the starting values. Iron has no urgency and is neutral
        // with 0, but becomes recommended with 3 once declared; magnesium is recommended anyway
        // and rises from 2 to 3.
        const lacks = lacking.includes(supplement.key);
        return {
          ...supplement,
          status: lacks || urgency > 0 ? 'recommended' : contraindicated ? 'contraindicated' : 'neutral',
          urgency: lacks ? 3 : urgency,
          today_count: taken.get(placeOf(userId, supplement.key)) ?? 0,
        };
      }),
    };
  });

  service.route('POST', '/nutrition/supplements/log', 'user', ({ userId, body }) => {
    const key = textField(body, 'supplement_key');
    // Refused before anything is counted, so the map holds known keys only.
    if (!known.some((supplement) => supplement.key === key)) throw new Refusal(404, 'Supplément inconnu');
    const place = placeOf(userId, key);
    const step = choiceField(body, 'direction', ['up', 'down']) === 'up' ? 1 : -1;
    // A missing count stands for 0, and the count never falls below it: "down" at 0 stays 0, a
    // first "up" gives 1.
    const count = Math.max(0, (taken.get(place) ?? 0) + step);
    taken.set(place, count);
    return { today_count: count };
  });
}
