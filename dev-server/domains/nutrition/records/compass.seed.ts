/*
 * Holds the content of the food compass as plain data: the organs, and the foods with their effect
 * on them. The two lists are joined by key, since the first element of each impact names an organ.
 * The types fix the wording of effect, strength and evidence, but not the organ keys, so those
 * have to be kept in step by hand.
 */
import type { BoussoleOrgan } from '../../../../src/nutrition/records/compass/records';

/**
 * Keys are lower case without accents, while label_fr carries the French spelling: "coeur" goes
 * with "Cœur". Foods refer to the key, so renaming one means changing every impact that uses it.
 * Each organ here has at least one food that mentions it; a new one would stay without impacts
 * until some food names its key.
 */
export const organs: BoussoleOrgan[] = [
  { key: 'coeur', emoji: '❤️', label_fr: 'Cœur', description_fr: 'Il bat cent mille fois par jour ; sel et graisses saturées le fatiguent.' },
  { key: 'cerveau', emoji: '🧠', label_fr: 'Cerveau', description_fr: 'Un cinquième de l’énergie du corps lui revient, et il aime les oméga-3.' },
  { key: 'energie', emoji: '⚡', label_fr: 'Énergie', description_fr: 'Fer, vitamines B et sucres lents évitent les coups de barre.' },
  { key: 'immunite', emoji: '🛡️', label_fr: 'Immunité', description_fr: 'Les défenses ont besoin de zinc, de vitamines C et D, et de repos.' },
  { key: 'articulations', emoji: '🦴', label_fr: 'Os et articulations', description_fr: 'Calcium, vitamine D et mouvement gardent le squelette solide.' },
  { key: 'muscles', emoji: '💪', label_fr: 'Muscles', description_fr: 'Ils se réparent avec des protéines et se détendent avec du magnésium.' },
  { key: 'sommeil', emoji: '😴', label_fr: 'Sommeil', description_fr: 'Ce qu’on mange le soir décide d’une partie de la nuit.' },
  { key: 'yeux', emoji: '👁️', label_fr: 'Yeux', description_fr: 'La rétine se protège avec les pigments des légumes colorés.' },
  { key: 'peau', emoji: '✨', label_fr: 'Peau', description_fr: 'Elle montre vite un manque d’eau, de zinc ou de bonnes graisses.' },
  { key: 'reins', emoji: '💧', label_fr: 'Reins', description_fr: 'Ils filtrent cent quatre-vingts litres par jour : l’eau les aide, le sel les charge.' },
  { key: 'foie', emoji: '🫀', label_fr: 'Foie', description_fr: 'Il trie, stocke et nettoie ; sucre et alcool lui coûtent le plus.' },
  { key: 'colon', emoji: '🌿', label_fr: 'Côlon', description_fr: 'Ses bactéries vivent de fibres.' },
];

/**
 * Direction of an effect. "conditionnel" is for foods whose effect depends on the person, the
 * amount or the moment, such as banana for weak kidneys or dark chocolate for sleep. Each
 * conditional entry in the list below comes with advice that says when to take care, and a new one
 * should keep to that.
 */
type Impact = 'positif' | 'conditionnel' | 'négatif';
/**
 * Strength of the effect, whichever its direction: coffee is "négatif" and "fort" for sleep. It
 * says nothing about how well the effect is proven, which is the task of Evidence.
 */
type Grade = 'fort' | 'modéré' | 'faible';
/**
 * How well the claim is supported. It shares "modéré" with Grade, but its other two words differ,
 * so the compiler catches "fort" or "faible" written here by mistake. The entries marked "limité"
 * below all have a null source, and no entry marked "élevé" does.
 */
type Evidence = 'élevé' | 'modéré' | 'limité';

/**
 * One food with all its effects. The organs don't point back, so finding the foods for an organ
 * means searching the impacts of every food.
 */
export interface CompassFood {
  /**
   * Unique in the list and written without accents or spaces, with a hyphen between words:
   * "huile-olive" for "Huile d’olive".
   */
  key: string;
  /**
   * Decoration only, since foods may share one: salmon and sardine have the same fish. Use the key
   * to tell them apart.
   */
  emoji: string;
  label: string;
  /**
   * Free text, so foods belong together only when the spelling is identical. "Boissons" is used by
   * four foods; a singular or lower-case variant would make a category of its own.
   */
  category: string;
  description: string;
  /**
   * A tuple, so position gives the meaning. The first soda entry reads: organ "foie", effect
   * "négatif", strength "fort", then why it happens, what to do instead, evidence "élevé" and
   * source "ANSES". The mechanism is required, while advice and source must be written as null
   * when there is none, since leaving them out would shift the rest. The compiler rejects effect
   * and strength in the wrong order, because they share no word, but it can't notice a mechanism
   * and an advice that have changed places, as both are strings.
   */
  impacts: [organ: string, Impact, Grade, mechanism: string, advice: string | null, Evidence, source: string | null][];
}

/**
 * Each food lists between two and four organs and none of them twice. An organ that is missing
 * from a food simply has no entry; there is no neutral value for it. The same food can help one
 * organ and harm another, as coffee does for "foie" and "sommeil", so an effect belongs to the
 * pair of food and organ and can't be summed up for the food as a whole. When adding a food, take
 * the organ keys exactly from the list above: a misspelt one still compiles but matches no organ.
 */
export const compassFoods: CompassFood[] = [
  {
    key: 'saumon', emoji: '🐟', label: 'Saumon', category: 'Poissons', description: 'Poisson gras, riche en oméga-3 et en vitamine D.',
    impacts: [
      ['coeur', 'positif', 'fort', 'Ses oméga-3 font baisser les triglycérides.', 'Du poisson gras deux fois par semaine suffit.', 'élevé', 'EFSA, avis sur l’EPA et le DHA'],
      ['cerveau', 'positif', 'fort', 'Le DHA fait partie des membranes des neurones.', null, 'élevé', 'ANSES, apports en acides gras'],
      ['articulations', 'positif', 'modéré', 'La vitamine D aide à fixer le calcium.', null, 'modéré', 'EFSA'],
      ['yeux', 'positif', 'modéré', 'Le DHA se concentre dans la rétine.', null, 'modéré', 'EFSA'],
    ],
  },
  {
    key: 'sardine', emoji: '🐟', label: 'Sardine', category: 'Poissons', description: 'Petit poisson gras, bon marché et peu chargé en mercure.',
    impacts: [
      ['coeur', 'positif', 'fort', 'Des oméga-3 en quantité pour peu d’argent.', 'Choisis-la à l’huile d’olive.', 'élevé', 'EFSA'],
      ['articulations', 'positif', 'fort', 'Ses arêtes tendres apportent beaucoup de calcium.', 'Mange-la entière.', 'élevé', 'ANSES, table Ciqual'],
      ['reins', 'conditionnel', 'modéré', 'Riche en purines, qui deviennent de l’acide urique.', 'Rarement en cas de goutte ou de calculs.', 'modéré', 'Cochrane'],
    ],
  },
  {
    key: 'epinard', emoji: '🥬', label: 'Épinard', category: 'Légumes', description: 'Légume feuille, source de folates et de magnésium.',
    impacts: [
      ['yeux', 'positif', 'fort', 'Lutéine et zéaxanthine protègent la rétine.', 'Un filet d’huile aide à les absorber.', 'élevé', 'INSERM'],
      ['energie', 'positif', 'modéré', 'Ses folates participent à la formation du sang.', null, 'élevé', 'EFSA'],
      ['reins', 'conditionnel', 'fort', 'Ses oxalates favorisent certains calculs.', 'Cuis-le à grande eau si tu as déjà eu des calculs.', 'modéré', 'PubMed, méta-analyse 2014'],
    ],
  },
  {
    key: 'brocoli', emoji: '🥦', label: 'Brocoli', category: 'Légumes', description: 'Chou riche en vitamine C et en fibres.',
    impacts: [
      ['immunite', 'positif', 'modéré', 'Autant de vitamine C qu’une orange.', 'Cinq minutes à la vapeur, pas plus.', 'élevé', 'ANSES, table Ciqual'],
      ['foie', 'positif', 'modéré', 'Ses composés soufrés soutiennent les enzymes du foie.', null, 'modéré', 'PubMed'],
      ['colon', 'conditionnel', 'modéré', 'Ses sucres fermentent et gonflent un ventre sensible.', 'Commence par de petites portions.', 'élevé', 'Monash University (FODMAP)'],
    ],
  },
  {
    key: 'myrtille', emoji: '🫐', label: 'Myrtille', category: 'Fruits', description: 'Petit fruit aux pigments très étudiés.',
    impacts: [
      ['cerveau', 'positif', 'modéré', 'Ses anthocyanes améliorent l’irrigation.', 'Fraîches ou surgelées, c’est pareil.', 'modéré', 'PubMed, méta-analyse 2019'],
      ['yeux', 'positif', 'faible', 'Les mêmes pigments nourrissent les petits vaisseaux de l’œil.', null, 'limité', null],
    ],
  },
  {
    key: 'orange', emoji: '🍊', label: 'Orange', category: 'Fruits', description: 'Fruit riche en vitamine C.',
    impacts: [
      ['immunite', 'positif', 'modéré', 'Une orange couvre presque le besoin du jour en vitamine C.', 'Entière plutôt qu’en jus.', 'élevé', 'EFSA'],
      ['peau', 'positif', 'modéré', 'La vitamine C sert à fabriquer le collagène.', null, 'élevé', 'EFSA'],
    ],
  },
  {
    key: 'banane', emoji: '🍌', label: 'Banane', category: 'Fruits', description: 'Fruit énergétique, riche en potassium.',
    impacts: [
      ['muscles', 'positif', 'modéré', 'Son potassium aide les muscles à se contracter.', 'Parfaite une heure avant le sport.', 'modéré', 'EFSA'],
      ['sommeil', 'positif', 'faible', 'Magnésium et vitamine B6 préparent au repos.', null, 'limité', null],
      ['reins', 'conditionnel', 'fort', 'Des reins malades évacuent mal le potassium.', 'Demande à ton médecin en cas d’insuffisance rénale.', 'élevé', 'Cochrane'],
    ],
  },
  {
    key: 'noix', emoji: '🌰', label: 'Noix', category: 'Fruits à coque', description: 'Bonnes graisses, fibres et magnésium.',
    impacts: [
      ['coeur', 'positif', 'fort', 'Une poignée par jour fait baisser le LDL.', '30 g, sans sel.', 'élevé', 'Cochrane'],
      ['cerveau', 'positif', 'modéré', 'Elles apportent des oméga-3 végétaux.', null, 'modéré', 'PubMed'],
      ['sommeil', 'positif', 'faible', 'Elles contiennent un peu de mélatonine.', null, 'limité', null],
    ],
  },
  {
    key: 'lentille', emoji: '🫘', label: 'Lentilles', category: 'Légumineuses', description: 'Protéines végétales, fer et fibres.',
    impacts: [
      ['energie', 'positif', 'fort', 'Du fer et des sucres qui durent.', 'Avec un filet de citron, le fer passe mieux.', 'élevé', 'ANSES, table Ciqual'],
      ['colon', 'positif', 'fort', 'Leurs fibres nourrissent les bonnes bactéries.', 'Rince-les bien si ton ventre est sensible.', 'élevé', 'PNNS 2017'],
      ['muscles', 'positif', 'modéré', 'Avec du riz, leurs protéines sont complètes.', null, 'élevé', 'ANSES'],
    ],
  },
  {
    key: 'oeuf', emoji: '🥚', label: 'Œuf', category: 'Œufs', description: 'Protéines de référence, choline et vitamine B12.',
    impacts: [
      ['muscles', 'positif', 'fort', 'Toutes les protéines dont un muscle a besoin.', null, 'élevé', 'EFSA'],
      ['cerveau', 'positif', 'modéré', 'La choline sert à la mémoire.', null, 'modéré', 'EFSA'],
      ['coeur', 'conditionnel', 'faible', 'Le jaune apporte du cholestérol.', 'Un par jour convient à la plupart des gens.', 'élevé', 'PubMed, méta-analyse 2020'],
    ],
  },
  {
    key: 'yaourt', emoji: '🥛', label: 'Yaourt nature', category: 'Produits laitiers', description: 'Calcium et ferments vivants.',
    impacts: [
      ['articulations', 'positif', 'fort', 'Un pot couvre un cinquième du calcium de la journée.', 'Sans sucre ajouté.', 'élevé', 'PNNS 2017'],
      ['colon', 'positif', 'modéré', 'Ses ferments aident à digérer le lactose.', null, 'élevé', 'EFSA'],
    ],
  },
  {
    key: 'carotte', emoji: '🥕', label: 'Carotte', category: 'Légumes', description: 'Légume riche en bêta-carotène.',
    impacts: [
      ['yeux', 'positif', 'fort', 'Le corps en fait de la vitamine A, indispensable la nuit.', 'Cuite avec un peu d’huile.', 'élevé', 'EFSA'],
      ['peau', 'positif', 'modéré', 'Ses pigments la protègent un peu du soleil.', 'La crème solaire reste nécessaire.', 'modéré', null],
    ],
  },
  {
    key: 'huitre', emoji: '🦪', label: 'Huître', category: 'Fruits de mer', description: 'L’aliment le plus riche en zinc.',
    impacts: [
      ['immunite', 'positif', 'fort', 'Six huîtres couvrent plusieurs jours de zinc.', 'À éviter crues pendant une grossesse.', 'élevé', 'ANSES, table Ciqual'],
      ['peau', 'positif', 'modéré', 'Le zinc aide à cicatriser.', null, 'élevé', 'EFSA'],
    ],
  },
  {
    key: 'huile-olive', emoji: '🫒', label: 'Huile d’olive', category: 'Huiles', description: 'La graisse de la cuisine méditerranéenne.',
    impacts: [
      ['coeur', 'positif', 'fort', 'Elle remplace les graisses saturées et protège les artères.', 'Deux cuillères par jour, plutôt crue.', 'élevé', 'PubMed, essai 2018'],
      ['foie', 'positif', 'modéré', 'Elle réduit la graisse qui s’y dépose.', null, 'modéré', 'PubMed'],
    ],
  },
  {
    key: 'chocolat-noir', emoji: '🍫', label: 'Chocolat noir', category: 'Plaisirs', description: 'Cacao à 70 % au moins.',
    impacts: [
      ['coeur', 'positif', 'faible', 'Les flavanols du cacao détendent les vaisseaux.', 'Deux carrés.', 'modéré', 'EFSA'],
      ['sommeil', 'conditionnel', 'modéré', 'Il contient un peu de caféine.', 'Plutôt après le déjeuner.', 'modéré', null],
    ],
  },
  {
    key: 'cafe', emoji: '☕', label: 'Café', category: 'Boissons', description: 'Stimulant, et source de polyphénols.',
    impacts: [
      ['foie', 'positif', 'modéré', 'Ceux qui en boivent ont moins souvent une fibrose.', 'Sans sucre.', 'modéré', 'PubMed, méta-analyse 2017'],
      ['sommeil', 'négatif', 'fort', 'La caféine reste six heures dans le sang.', 'Plus de café après 14 h.', 'élevé', 'EFSA'],
      ['energie', 'conditionnel', 'modéré', 'Il réveille, mais bloque le fer du repas.', 'Attends une heure après manger.', 'élevé', 'ANSES'],
    ],
  },
  {
    key: 'the-vert', emoji: '🍵', label: 'Thé vert', category: 'Boissons', description: 'Boisson riche en catéchines.',
    impacts: [
      ['coeur', 'positif', 'modéré', 'Ses catéchines font un peu baisser le LDL.', null, 'modéré', 'Cochrane'],
      ['energie', 'conditionnel', 'modéré', 'Ses tanins bloquent le fer des végétaux.', 'Entre les repas.', 'élevé', 'ANSES'],
    ],
  },
  {
    key: 'charcuterie', emoji: '🥓', label: 'Charcuterie', category: 'Viandes', description: 'Viandes salées, fumées ou séchées.',
    impacts: [
      ['colon', 'négatif', 'fort', 'Les nitrites forment des composés qui abîment sa paroi.', 'Pas plus de 150 g par semaine.', 'élevé', 'IARC/CIRC, 2015'],
      ['coeur', 'négatif', 'fort', 'Beaucoup de sel et de graisses saturées.', null, 'élevé', 'PNNS 2017'],
      ['reins', 'négatif', 'modéré', 'Le sel augmente leur travail.', null, 'élevé', 'Cochrane'],
    ],
  },
  {
    key: 'soda', emoji: '🥤', label: 'Soda sucré', category: 'Boissons', description: 'Une canette contient sept morceaux de sucre.',
    impacts: [
      ['foie', 'négatif', 'fort', 'Le fructose s’y transforme en graisse.', 'De l’eau pétillante et du citron.', 'élevé', 'ANSES'],
      ['energie', 'négatif', 'modéré', 'Un pic de sucre, puis la fatigue.', null, 'élevé', 'ANSES'],
      ['peau', 'négatif', 'faible', 'Le sucre entretient l’acné chez certains.', null, 'limité', null],
    ],
  },
  {
    key: 'alcool', emoji: '🍷', label: 'Alcool', category: 'Boissons', description: 'Vin, bière et spiritueux.',
    impacts: [
      ['foie', 'négatif', 'fort', 'Il est toxique pour ses cellules, dès les petites doses.', 'Pas tous les jours, deux verres au plus.', 'élevé', 'INSERM'],
      ['sommeil', 'négatif', 'fort', 'Il endort, puis réveille au milieu de la nuit.', null, 'élevé', 'PubMed'],
      ['cerveau', 'négatif', 'fort', 'Il trouble la mémoire.', null, 'élevé', 'INSERM'],
    ],
  },
];
