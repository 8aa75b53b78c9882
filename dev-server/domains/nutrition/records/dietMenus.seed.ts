/*
 * Holds the menus, tips and shopping lists that diet plans are built from, as constant data keyed
 * by diet type. Eight diets are written out by hand; mixed builds a ninth by taking one dish of
 * each kind from each of them, and diets joins the nine in one record. The keys of that record are
 * the diet types a plan request may name. Plans pick dishes by a running day number modulo the
 * length of the list, so the lists may differ in length but must not be empty.
 */
import type { ShoppingList } from '../../../../src/nutrition/records/plan/records';

/**
 * One way of eating. The four dish lists turn independently of one another: balanced has 3
 * breakfasts, 5 lunches, 4 dinners and 2 snacks, so on consecutive days a breakfast is back after
 * 3 days, while the same full day comes round after 60.
 */
interface Diet {
  /**
   * Shown to the user as the diet of a day, whereas requests and plans identify the diet by its
   * key in the record.
   */
  name: string;
  /**
   * A plan joins the overviews of its diets with spaces and adds a sentence on intensity, so write
   * whole sentences with their closing punctuation.
   */
  overview: string;
  /**
   * A plan puts the tips of its diets one after another in the chosen order and does not remove
   * repeats.
   */
  tips: string[];
  /** Day after day, from the first again after the last. */
  breakfasts: string[];
  /**
   * Needs at least two entries, because mixed takes the one at index 1.
   */
  lunches: string[];
  /**
   * Needs at least three entries, because mixed takes the one at index 2. The shortest lists, in
   * keto and alternance_11h, have exactly three.
   */
  dinners: string[];
  /**
   * The written diets have two each, so a snack returns every second day; mixed has eight.
   */
  snacks: string[];
  /**
   * Sections may be left out: low_carb and keto have no feculents_cereales, and anti_inflammatory
   * has no produits_laitiers. A note placed here wins over the one a plan adds for a small budget,
   * because the plan spreads this list after its own note.
   */
  shopping: ShoppingList;
}

/**
 * The order of the keys matters to mixed: Object.values follows it, so a diet's place here decides
 * on which day its dishes appear there. A diet added here can be chosen at once and makes the
 * mixed lists one entry longer. Its own lists must reach the indexes mixed uses, since the ! there
 * hides a missing dish from the type check and undefined would end up in a menu.
 */
const writtenDiets: Record<string, Diet> = {
  balanced: {
    name: 'Équilibré',
    overview: 'De tout, en quantités raisonnables : la moitié de l’assiette en légumes, un quart de protéines, un quart de féculents.',
    tips: ['Prépare les légumes de trois jours en une fois.', 'Bois un verre d’eau avant chaque repas.'],
    breakfasts: ['Flocons d’avoine, yaourt nature et pomme', 'Pain complet, fromage frais et kiwi', 'Œuf à la coque, pain de seigle et orange'],
    lunches: [
      'Poulet rôti, riz complet et haricots verts',
      'Salade de lentilles, feta et tomates',
      'Cabillaud au four, pommes de terre et brocoli',
      'Wrap à la dinde, crudités et houmous',
      'Pâtes complètes, courgettes et parmesan',
    ],
    dinners: [
      'Soupe de légumes et tartine de chèvre',
      'Omelette aux champignons et salade verte',
      'Saumon vapeur, quinoa et épinards',
      'Ratatouille et œuf poché',
    ],
    snacks: ['Une poignée d’amandes', 'Un yaourt et une poire'],
    shopping: {
      fruits_legumes: ['Pommes', 'Kiwis', 'Haricots verts', 'Brocoli', 'Courgettes', 'Épinards'],
      proteines: ['Poulet', 'Cabillaud', 'Saumon', 'Œufs'],
      feculents_cereales: ['Riz complet', 'Lentilles', 'Pain complet', 'Flocons d’avoine'],
      produits_laitiers: ['Yaourts nature', 'Feta', 'Fromage frais'],
      epicerie_huiles: ['Huile d’olive', 'Amandes', 'Houmous'],
    },
  },
  mediterranean: {
    name: 'Méditerranéen',
    overview: 'Huile d’olive, poisson, légumes de saison et légumineuses ; la viande rouge devient rare.',
    tips: ['Remplace le beurre par l’huile d’olive.', 'Du poisson gras deux fois par semaine.'],
    breakfasts: ['Pain complet, huile d’olive et tomate', 'Yaourt grec, noix et miel', 'Figues, fromage de brebis et pain'],
    lunches: [
      'Sardines grillées et salade de tomates',
      'Taboulé aux herbes et pois chiches',
      'Salade grecque et pain complet',
      'Thon, haricots blancs et oignon rouge',
    ],
    dinners: ['Dorade au four et fenouil', 'Aubergines farcies aux lentilles', 'Minestrone et parmesan', 'Poulet au citron et poivrons'],
    snacks: ['Quelques olives et une clémentine', 'Une poignée de noix'],
    shopping: {
      fruits_legumes: ['Tomates', 'Aubergines', 'Poivrons', 'Fenouil', 'Citrons', 'Clémentines'],
      proteines: ['Sardines', 'Dorade', 'Thon', 'Poulet'],
      feculents_cereales: ['Pois chiches', 'Haricots blancs', 'Boulgour', 'Pain complet'],
      produits_laitiers: ['Yaourt grec', 'Fromage de brebis', 'Feta'],
      epicerie_huiles: ['Huile d’olive', 'Olives', 'Noix', 'Herbes séchées'],
    },
  },
  low_carb: {
    name: 'Faible en glucides',
    overview: 'Moins de sucre et de féculents, plus de légumes verts et de protéines pour tenir jusqu’au repas suivant.',
    tips: ['Remplace les pâtes par des courgettes en lanières.', 'Garde le pain pour le petit déjeuner.'],
    breakfasts: ['Œufs brouillés et avocat', 'Fromage blanc, noix et framboises', 'Jambon, fromage et concombre'],
    lunches: [
      'Salade de poulet, avocat et noix',
      'Steak haché, haricots verts et champignons',
      'Salade niçoise sans pomme de terre',
      'Tofu sauté au chou chinois',
    ],
    dinners: ['Saumon et asperges', 'Courgettes en lanières à la bolognaise', 'Soupe de chou-fleur et jambon', 'Crevettes et épinards'],
    snacks: ['Un œuf dur', 'Un morceau de fromage et des radis'],
    shopping: {
      fruits_legumes: ['Avocats', 'Courgettes', 'Chou-fleur', 'Épinards', 'Asperges', 'Framboises'],
      proteines: ['Œufs', 'Poulet', 'Saumon', 'Crevettes', 'Tofu'],
      produits_laitiers: ['Fromage blanc', 'Emmental'],
      epicerie_huiles: ['Huile de colza', 'Noix'],
    },
  },
  high_protein: {
    name: 'Riche en protéines',
    overview: 'Une source de protéines à chaque repas, pour garder du muscle pendant la perte de poids ou en prendre à l’entraînement.',
    tips: ['Mange des protéines dans les deux heures après le sport.', 'Varie entre viande, poisson, œufs et légumineuses.'],
    breakfasts: ['Skyr, flocons d’avoine et banane', 'Omelette de trois œufs et pain complet', 'Fromage blanc, graines de courge et pêche'],
    lunches: [
      'Blanc de dinde, quinoa et brocoli',
      'Thon, lentilles et poivrons',
      'Bœuf maigre, patate douce et haricots verts',
      'Tofu, riz complet et edamame',
    ],
    dinners: ['Cabillaud et purée de pois cassés', 'Poulet grillé et ratatouille', 'Œufs cocotte aux épinards', 'Chili aux haricots rouges'],
    snacks: ['Un skyr', 'Fromage blanc et noisettes'],
    shopping: {
      fruits_legumes: ['Brocoli', 'Poivrons', 'Bananes', 'Patates douces'],
      proteines: ['Dinde', 'Thon', 'Bœuf maigre', 'Œufs', 'Tofu'],
      feculents_cereales: ['Quinoa', 'Lentilles', 'Haricots rouges', 'Pois cassés'],
      produits_laitiers: ['Skyr', 'Fromage blanc'],
      epicerie_huiles: ['Huile de colza', 'Graines de courge'],
    },
  },
  anti_inflammatory: {
    name: 'Anti-inflammatoire',
    overview: 'Oméga-3, fruits rouges, légumes colorés et épices ; peu de produits transformés et de sucre ajouté.',
    tips: ['Ajoute du poivre au curcuma : il passe mieux.', 'Un fruit rouge par jour, frais ou surgelé.'],
    breakfasts: ['Porridge aux myrtilles et graines de lin', 'Thé vert, pain complet et purée d’amande', 'Smoothie épinards, kiwi et gingembre'],
    lunches: ['Maquereau et betteraves', 'Bol de quinoa, chou rouge et avocat', 'Curry de pois chiches au curcuma', 'Salade de saumon et roquette'],
    dinners: ['Soupe de patate douce au gingembre', 'Truite et brocoli', 'Poêlée de chou kale et œuf', 'Lentilles corail au lait de coco'],
    snacks: ['Une poignée de noix et des myrtilles', 'Deux carrés de chocolat noir'],
    shopping: {
      fruits_legumes: ['Myrtilles', 'Betteraves', 'Chou kale', 'Patates douces', 'Gingembre'],
      proteines: ['Maquereau', 'Truite', 'Saumon'],
      feculents_cereales: ['Quinoa', 'Lentilles corail', 'Flocons d’avoine'],
      epicerie_huiles: ['Huile de lin', 'Curcuma', 'Noix', 'Chocolat noir'],
    },
  },
  keto: {
    name: 'Cétogène',
    overview: 'Très peu de glucides : le corps tire son énergie des graisses. À suivre avec un médecin.',
    tips: ['Sale un peu plus les premiers jours et bois beaucoup.', 'Lis les étiquettes : le sucre se cache dans les sauces.'],
    breakfasts: ['Œufs au bacon et avocat', 'Yaourt grec entier et noix de pécan', 'Omelette au fromage'],
    lunches: ['Salade César sans croûtons', 'Saumon, mayonnaise et concombre', 'Poulet à la crème et champignons'],
    dinners: ['Entrecôte et beurre aux herbes, salade', 'Gratin de chou-fleur', 'Maquereau et épinards à la crème'],
    snacks: ['Olives et fromage', 'Noix de macadamia'],
    shopping: {
      fruits_legumes: ['Avocats', 'Chou-fleur', 'Épinards', 'Concombre'],
      proteines: ['Œufs', 'Saumon', 'Poulet', 'Entrecôte'],
      produits_laitiers: ['Crème entière', 'Beurre', 'Comté'],
      epicerie_huiles: ['Huile d’olive', 'Huile de coco', 'Noix de pécan'],
    },
  },
  alternance_11h: {
    name: 'Jeûne de 11 heures',
    overview: 'Rien entre le dîner et le petit déjeuner pendant onze heures ; le reste du temps, des repas simples et complets.',
    tips: ['Dîne avant 20 h et la nuit fait le reste.', 'L’eau et les tisanes ne rompent pas le jeûne.'],
    breakfasts: ['À 7 h : pain complet, œuf et fruit', 'À 7 h : porridge et noix', 'À 7 h : yaourt, muesli sans sucre et poire'],
    lunches: ['Poulet, semoule et carottes', 'Salade de pâtes au thon', 'Dahl de lentilles et riz', 'Quiche aux poireaux et salade'],
    dinners: ['Avant 20 h : soupe et jambon', 'Avant 20 h : poisson et légumes vapeur', 'Avant 20 h : omelette et salade'],
    snacks: ['À 16 h : un fruit et des amandes', 'À 16 h : fromage blanc'],
    shopping: {
      fruits_legumes: ['Carottes', 'Poireaux', 'Poires', 'Salade'],
      proteines: ['Poulet', 'Thon', 'Œufs', 'Jambon'],
      feculents_cereales: ['Semoule', 'Lentilles', 'Muesli sans sucre'],
      produits_laitiers: ['Yaourts', 'Fromage blanc'],
      epicerie_huiles: ['Amandes', 'Tisanes'],
    },
  },
  oriental: {
    name: 'Oriental',
    overview: 'Couscous, tajines et légumineuses, beaucoup d’épices et d’herbes fraîches, peu de friture.',
    tips: ['Cuis les légumes du couscous à part : ils gardent leur goût.', 'Une datte suffit comme dessert.'],
    breakfasts: ['Pain d’orge, huile d’olive et olives', 'Shakshuka', 'Labneh, concombre et menthe'],
    lunches: ['Couscous aux sept légumes', 'Tajine de poulet aux citrons confits', 'Falafels au four et salade', 'Mujaddara : lentilles, riz et oignons'],
    dinners: ['Harira', 'Poisson à la chermoula', 'Salade d’aubergines et œufs', 'Soupe de pois cassés au cumin'],
    snacks: ['Deux dattes et des amandes', 'Une orange à la cannelle'],
    shopping: {
      fruits_legumes: ['Navets', 'Courgettes', 'Aubergines', 'Oranges', 'Coriandre', 'Menthe'],
      proteines: ['Poulet', 'Poisson blanc', 'Œufs'],
      feculents_cereales: ['Semoule', 'Pois chiches', 'Lentilles', 'Pain d’orge'],
      produits_laitiers: ['Labneh'],
      epicerie_huiles: ['Cumin', 'Ras el hanout', 'Citrons confits', 'Dattes'],
    },
  },
};

/** A bit of every other diet. */
const mixed = (): Diet => {
  // Reads writtenDiets and not diets, because diets is built from the result of this function and
  // has no value yet when it runs.
  const all = Object.values(writtenDiets);
  // Dishes at the same position come from the same diet, so a day without replaced meals keeps to
  // one cuisine. Position 0 is balanced: its first breakfast, second lunch ('Salade de lentilles,
  // feta et tomates'), third dinner ('Saumon vapeur, quinoa et épinards') and first snack, which
  // differs from balanced's own first day. With eight entries in each list, the ninth day in a row
  // repeats the first. Shopping is balanced's list plus a note; the spread makes a new object, so
  // balanced itself gets no note.
  return {
    name: 'Mélange surprise',
    overview: 'Chaque jour vient d’une autre cuisine : de la variété avant tout.',
    tips: ['Note les plats qui te plaisent : tu pourras les refaire.'],
    breakfasts: all.map((diet) => diet.breakfasts[0]!),
    lunches: all.map((diet) => diet.lunches[1]!),
    dinners: all.map((diet) => diet.dinners[2]!),
    snacks: all.map((diet) => diet.snacks[0]!),
    shopping: { ...writtenDiets.balanced!.shopping, note: 'Achète peu et souvent : les menus changent chaque jour.' },
  };
};

/**
 * mixed runs once, while the module loads, so the surprise diet is the same for all users and
 * plans until the next start. The type accepts any string as a key, so the compiler does not catch
 * an unknown diet; dietPlans checks requests against Object.keys(diets) before it looks one up.
 */
export const diets: Record<string, Diet> = { ...writtenDiets, aleatoire: mixed() };
