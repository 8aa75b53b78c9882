/*
 * Supplies a fixed list of homemade drinks, with the time of day that suits them, their benefits,
 * ingredients and preparation. The entries are written as compact tuples and turned once, on
 * loading, into the records that drinkIdeas exports. Those lack is_selected, which the code using
 * them has to add to obtain a full NaturalDrink.
 */
import type { NaturalDrink } from '../../../../src/nutrition/records/drinks/records';

/**
 * One drink, by position. The labels help whoever edits the list but create no properties, which
 * is why drinkIdeas has to map them to keys. Swapping two of the plain texts, such as description
 * and preparation, would still compile, and so would swapping benefits with ingredients; a wrong
 * timing would not, since just three words are allowed.
 */
type Idea = [
  slug: string,
  name: string,
  timing: 'morning' | 'evening' | 'anytime',
  description: string,
  benefits: string[],
  ingredients: string[],
  preparation: string,
];

/**
 * Eighteen drinks, six for the morning, five for the evening and seven for anytime, not sorted by
 * timing. No slug occurs twice, and a new one should keep to that, in unaccented letters and
 * hyphens like the rest. The inner lists vary in length: vinaigre-pomme has one benefit,
 * gingembre-miel has four. Quantities are part of the ingredient texts, so they cannot be scaled
 * without parsing.
 */
const ideas: Idea[] = [
  ['eau-citron', 'Eau tiède au citron', 'morning', 'Réveille la digestion en douceur, avant le petit déjeuner.', ['Digestion', 'Vitamine C', 'Hydratation'], ['250 ml d’eau tiède', 'Un demi-citron'], 'Presse le citron dans l’eau et bois lentement.'],
  ['gingembre-miel', 'Gingembre et miel', 'morning', 'Réchauffe et aide contre les nausées.', ['Circulation', 'Défenses', 'Nausées', 'Chaleur'], ['3 rondelles de gingembre', 'Une cuillère de miel', '250 ml d’eau chaude'], 'Laisse infuser cinq minutes, puis ajoute le miel.'],
  ['lait-dore', 'Lait doré au curcuma', 'evening', 'Une boisson ronde pour finir la journée.', ['Articulations', 'Sommeil'], ['250 ml de lait', 'Une demi-cuillère de curcuma', 'Une pincée de poivre', 'Cannelle'], 'Chauffe sans faire bouillir et fouette.'],
  ['camomille', 'Camomille et verveine', 'evening', 'Le classique des soirs agités.', ['Sommeil', 'Détente'], ['Une cuillère de camomille', 'Quelques feuilles de verveine'], 'Infuse sept minutes à couvert.'],
  ['menthe-concombre', 'Eau menthe et concombre', 'anytime', 'Pour boire plus sans y penser.', ['Hydratation', 'Fraîcheur'], ['1 litre d’eau', 'Un demi-concombre', 'Dix feuilles de menthe'], 'Deux heures au frais.'],
  ['hibiscus', 'Infusion d’hibiscus froide', 'anytime', 'Rouge, acidulée et sans sucre.', ['Tension', 'Antioxydants'], ['Deux cuillères de fleurs d’hibiscus', '1 litre d’eau'], 'Infuse à froid toute la nuit.'],
  ['avoine-cannelle', 'Boisson d’avoine à la cannelle', 'morning', 'Cale sans alourdir.', ['Satiété', 'Fibres', 'Énergie'], ['30 g de flocons d’avoine', '300 ml d’eau', 'Cannelle'], 'Mixe et filtre, ou garde les fibres.'],
  ['vinaigre-pomme', 'Pomme et vinaigre de cidre', 'morning', 'Avant un repas riche en féculents.', ['Glycémie'], ['250 ml d’eau', 'Une cuillère de vinaigre de cidre', 'Deux tranches de pomme'], 'Bois à la paille pour protéger les dents.'],
  ['betterave-orange', 'Betterave et orange', 'anytime', 'Une heure avant le sport.', ['Endurance', 'Fer', 'Vitamine C'], ['Une petite betterave cuite', 'Le jus d’une orange'], 'Mixe avec un peu d’eau.'],
  ['kefir-fruits', 'Kéfir de fruits', 'anytime', 'Pétillant et vivant.', ['Flore', 'Digestion'], ['Grains de kéfir', 'Une figue sèche', 'Un demi-citron', '1 litre d’eau'], 'Deux jours à température ambiante.'],
  ['tilleul', 'Tilleul et fleur d’oranger', 'evening', 'Pour les enfants aussi.', ['Sommeil', 'Calme'], ['Fleurs de tilleul', 'Une goutte de fleur d’oranger'], 'Infuse dix minutes.'],
  ['epinard-kiwi', 'Vert épinard et kiwi', 'morning', 'Le fer des feuilles avec la vitamine C du fruit.', ['Fer', 'Énergie', 'Fibres'], ['Une poignée d’épinards', 'Un kiwi', 'Une demi-banane', 'Eau'], 'Mixe et bois tout de suite.'],
  ['romarin', 'Infusion de romarin', 'anytime', 'Après un repas trop riche.', ['Foie', 'Digestion'], ['Une branche de romarin', '250 ml d’eau'], 'Infuse cinq minutes.'],
  ['cerise-griotte', 'Griotte du soir', 'evening', 'La cerise acide contient un peu de mélatonine.', ['Sommeil', 'Muscles'], ['100 ml de jus de griotte sans sucre', '100 ml d’eau'], 'Une heure avant de dormir.'],
  ['the-vert-menthe', 'Thé vert à la menthe', 'anytime', 'Entre les repas, pour ne pas gêner le fer.', ['Antioxydants', 'Attention'], ['Une cuillère de thé vert', 'Menthe fraîche'], 'Eau à 80 °C, trois minutes.'],
  ['eau-chia', 'Eau de chia au citron', 'morning', 'Les graines gonflent et rassasient.', ['Satiété', 'Oméga-3'], ['Une cuillère de graines de chia', '300 ml d’eau', 'Citron'], 'Laisse gonfler vingt minutes en remuant.'],
  ['carotte-pomme', 'Carotte, pomme et gingembre', 'anytime', 'Doux et piquant.', ['Peau', 'Yeux', 'Défenses'], ['Deux carottes', 'Une pomme', 'Gingembre'], 'Passe à la centrifugeuse ou mixe et filtre.'],
  ['fenouil', 'Infusion de fenouil', 'evening', 'Contre le ventre gonflé.', ['Digestion', 'Ballonnements'], ['Une cuillère de graines de fenouil'], 'Écrase les graines et infuse dix minutes.'],
];

/**
 * Keeps the order of ideas. The names in the pattern are bound by position and not matched with
 * the labels of Idea, so a field inserted there needs the same place here. The benefits and
 * ingredients are the very arrays from ideas, not copies: changing one through a record changes it
 * for everyone who uses this list.
 */
export const drinkIdeas: Omit<NaturalDrink, 'is_selected'>[] = ideas.map(
  ([slug, name, timing, description, benefits, ingredients, preparation]) => ({
    slug,
    name,
    timing,
    description,
    benefits,
    ingredients,
    preparation,
  }),
);
