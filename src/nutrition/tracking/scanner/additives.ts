type AdditiveRisk = 'safe' | 'caution' | 'avoid';

interface AdditiveInfo {
  code: string;
  name: string;
  risk: AdditiveRisk;
  note?: string;
}

const rows: [code: string, name: string, risk: AdditiveRisk, note?: string][] = [
  ['E100', 'Curcumine', 'safe'],
  ['E102', 'Tartrazine', 'avoid', "Colorant azoïque, hyperactivité chez l'enfant"],
  ['E104', 'Jaune de quinoléine', 'caution'],
  ['E110', 'Jaune orangé S', 'avoid', 'Colorant azoïque, allergies'],
  ['E120', 'Cochenille (E120)', 'caution', 'Allergies possibles'],
  ['E122', 'Carmoisine', 'avoid', 'Colorant azoïque'],
  ['E124', 'Ponceau 4R', 'avoid', 'Colorant azoïque, déconseillé enfants'],
  ['E129', 'Rouge allura AC', 'avoid', 'Colorant azoïque'],
  ['E150d', 'Caramel au sulfite ammoniac', 'caution'],
  ['E171', 'Dioxyde de titane', 'avoid', 'Interdit en UE depuis 2022'],
  ['E200', 'Acide sorbique', 'safe'],
  ['E202', 'Sorbate de potassium', 'safe'],
  ['E210', 'Acide benzoïque', 'caution'],
  ['E211', 'Benzoate de sodium', 'avoid', "Associé à l'hyperactivité avec E102/E110"],
  ['E220', 'Dioxyde de soufre', 'caution', 'Sulfite, allergies respiratoires'],
  ['E221', 'Sulfite de sodium', 'caution', 'Sulfite'],
  ['E249', 'Nitrite de potassium', 'avoid', 'Nitrites, risque cancérigène'],
  ['E250', 'Nitrite de sodium', 'avoid', 'Nitrites, charcuteries, risque cancérigène'],
  ['E251', 'Nitrate de sodium', 'caution', 'Nitrates'],
  ['E252', 'Nitrate de potassium', 'caution', 'Nitrates'],
  ['E300', 'Acide ascorbique (Vit C)', 'safe'],
  ['E306', 'Tocophérols (Vit E)', 'safe'],
  ['E320', 'BHA', 'avoid', 'Antioxydant controversé, perturbateur endocrinien possible'],
  ['E321', 'BHT', 'avoid', 'Antioxydant controversé'],
  ['E407', 'Carraghénane', 'caution', 'Inflammation intestinale possible'],
  ['E412', 'Gomme de guar', 'safe'],
  ['E415', 'Gomme xanthane', 'safe'],
  ['E420', 'Sorbitol', 'safe', 'Laxatif en grande quantité'],
  ['E422', 'Glycérol', 'safe'],
  ['E450', 'Diphosphates', 'caution', 'Polyphosphates, bilan phosphore'],
  ['E451', 'Triphosphates', 'caution'],
  ['E452', 'Polyphosphates', 'caution'],
  ['E471', "Mono et diglycérides d'acides gras", 'safe'],
  ['E476', 'Polyricinoléate de polyglycérol', 'safe'],
  ['E481', 'Stéaroyl-2-lactylate de sodium', 'safe'],
  ['E500', 'Carbonates de sodium', 'safe'],
  ['E621', 'Glutamate monosodique (MSG)', 'caution', 'Exhausteur de goût, sensibilité variable'],
  ['E627', 'Guanylate disodique', 'caution'],
  ['E631', 'Inosinate disodique', 'caution'],
  ['E901', "Cire d'abeille", 'safe'],
  ['E950', 'Acésulfame K', 'caution', 'Édulcorant de synthèse, études contradictoires'],
  ['E951', 'Aspartame', 'caution', 'Édulcorant, déconseillé phénylcétonurie'],
  ['E952', 'Acide cyclamique', 'avoid', 'Interdit aux USA, controversé'],
  ['E954', 'Saccharine', 'caution', 'Édulcorant de synthèse'],
  ['E955', 'Sucralose', 'caution', 'Édulcorant, impact microbiote possible'],
  ['E960', 'Stévia (glycosides de stéviol)', 'safe'],
  ['E961', 'Néotame', 'caution'],
];

const ADDITIVE_TABLE: ReadonlyMap<string, AdditiveInfo> = new Map(
  rows.map(([code, name, risk, note]) => [code.toLowerCase(), { code, name, risk, note }]),
);

/** "en:e150d" and "e150d" name the same additive. */
export const withoutLanguage = (tag: string): string => tag.replace(/^[a-z]{2}:/i, '');

export const lookupAdditive = (tag: string): AdditiveInfo | undefined =>
  ADDITIVE_TABLE.get(withoutLanguage(tag).trim().toLowerCase());

export function riskColor(risk: string): string {
  if (risk === 'avoid') return '#ef4444';
  return risk === 'caution' ? '#f59e0b' : '#10b981';
}

export function riskLabel(risk: string): string {
  if (risk === 'avoid') return 'À éviter';
  return risk === 'caution' ? 'Modéré' : 'Sans risque';
}

/** The worst first; those that are safe need no line of their own. */
export function evaluateAdditives(tags: readonly string[]) {
  const evaluated = tags.map(lookupAdditive).filter((additive) => additive !== undefined);
  return {
    listed: (['avoid', 'caution'] as const).flatMap((risk) => evaluated.filter((additive) => additive.risk === risk)),
    unknownCount: tags.length - evaluated.length,
    /** Where nothing else can be said about them. */
    codes: evaluated.length === 0 ? tags.map((tag) => withoutLanguage(tag).toUpperCase()).join(', ') : null,
  };
}
