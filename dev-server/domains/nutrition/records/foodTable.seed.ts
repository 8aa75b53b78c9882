/*
 * Turns a text table of foods into typed records once, as the module loads, and shares the
 * resulting array. A heading sets the group of the rows beneath it, and a row gives a name and its
 * amounts, which are matched to nutrients by position alone. The order of the text therefore
 * carries meaning: of numbers within a row, of rows under a heading, and of foods in the whole
 * table. The food search and the meal analysis both read this same array, so changing a record in
 * one place would show in the other.
 */
import type { FoodCompositionEntry } from '../../../../src/nutrition/records/foods/records';

/**
 * The order here is the sole link between a number and its nutrient. In "Pomme, pulpe et peau,
 * crue" the first numbers 54, 0.3 and 11.6 become energy_kcal, proteins_g and carbs_g. A new
 * nutrient needs its name here and a value at the same position in all rows. The "as const" keeps
 * the names as literal types, from which the record type in readTable is built.
 */
const columns = [
  'energy_kcal', 'proteins_g', 'carbs_g', 'fat_g', 'fiber_g', 'iron_mg', 'calcium_mg', 'magnesium_mg', 'zinc_mg',
  'potassium_mg', 'vitb6_mg', 'vitd_mcg', 'vitb12_mcg', 'folates_mcg',
] as const;

/** Rounded values per 100 g, in the order of the columns; "-" where nobody measured. */
const table = `
# Fruits
Pomme, pulpe et peau, crue | 54 0.3 11.6 0.2 2 0.1 5 4 0.1 119 0.04 0 0 4
Pomme au four | 62 0.4 13.4 0.3 2.3 0.1 6 5 0.1 130 0.04 0 0 3
Compote de pomme | 68 0.2 15.4 0.2 1.6 0.2 5 4 0.1 90 0.03 0 0 2
Poire, crue | 53 0.4 10.8 0.2 3 0.1 7 6 0.1 120 0.02 0 0 8
Banane, crue | 91 1.1 19.6 0.3 1.9 0.3 5 32 0.2 360 0.3 0 0 18
Orange, pulpe, crue | 46 0.9 8.3 0.2 2.2 0.1 32 12 0.1 160 0.06 0 0 35
Clémentine, crue | 47 0.8 9.2 0.2 1.7 0.1 30 10 0.1 150 0.07 0 0 24
Citron, pulpe, cru | 34 0.8 3 0.6 2.1 0.4 22 9 0.1 140 0.07 0 0 11
Fraise, crue | 39 0.7 6 0.3 2.2 0.4 16 12 0.1 160 0.05 0 0 62
Framboise, crue | 49 1.2 4.6 0.8 6.7 0.7 26 22 0.4 180 0.05 0 0 38
Myrtille, crue | 58 0.7 10.6 0.3 2.4 0.3 8 6 0.1 70 0.05 0 0 7
Kiwi, cru | 61 0.9 11 0.6 2.4 0.2 30 14 0.1 290 0.06 0 0 31
Abricot, cru | 49 0.9 9 0.3 1.8 0.3 15 10 0.2 270 0.06 0 0 9
Raisin, cru | 70 0.6 16 0.2 1.4 0.3 12 7 0.1 200 0.08 0 0 4
Avocat, pulpe, cru | 205 1.6 0.8 20.6 3.6 0.4 11 26 0.5 430 0.26 0 0 70
Datte, séchée | 287 1.8 64.7 0.3 7.3 1.2 54 47 0.3 680 0.17 0 0 20
Pruneau | 229 1.8 51.8 0.4 6.2 0.9 44 37 0.4 610 0.2 0 0 4
# Légumes
Carotte, crue | 36 0.7 6.6 0.3 2.7 0.3 31 10 0.2 300 0.13 0 0 26
Carotte, cuite | 30 0.6 4.8 0.2 2.9 0.3 32 9 0.2 180 0.1 0 0 15
Tomate, crue | 19 0.8 2.3 0.3 1.2 0.2 9 10 0.1 250 0.08 0 0 23
Courgette, cuite | 16 1 1.8 0.2 1.4 0.4 19 15 0.2 190 0.07 0 0 21
Aubergine, cuite | 33 1 4.6 0.3 4.3 0.3 14 13 0.1 160 0.06 0 0 14
Haricot vert, cuit | 31 2 3 0.2 4 0.8 50 23 0.3 190 0.06 0 0 30
Brocoli, cuit | 29 2.6 2.2 0.5 2.8 0.6 43 15 0.4 180 0.13 0 0 62
Épinard, cuit | 28 3.2 0.9 0.3 2.7 2.1 140 50 0.6 310 0.14 0 0 110
Chou-fleur, cuit | 23 1.8 2.3 0.3 2.3 0.4 20 10 0.2 150 0.13 0 0 44
Chou kale, cru | 43 3.3 3.6 0.9 4.1 1.6 250 33 0.4 350 0.15 0 0 62
Poivron rouge, cru | 32 0.9 5.2 0.3 2.1 0.4 7 11 0.2 200 0.3 0 0 47
Champignon de Paris, cru | 20 2.4 1 0.3 1.2 0.3 5 10 0.5 340 0.08 0.1 0 35
Betterave, cuite | 43 1.8 7.2 0.2 2.5 0.7 18 22 0.3 290 0.06 0 0 80
Poireau, cuit | 25 0.9 3 0.2 2.8 0.7 33 11 0.2 150 0.1 0 0 38
Salade verte | 14 1.3 1.4 0.2 1.3 0.9 37 13 0.2 230 0.06 0 0 70
Concombre, cru | 13 0.6 1.9 0.1 0.6 0.2 18 12 0.2 150 0.04 0 0 13
Oignon, cuit | 36 1 6.4 0.2 1.6 0.2 22 10 0.2 150 0.13 0 0 14
Patate douce, cuite | 79 1.7 16.3 0.1 2.9 0.6 33 22 0.3 340 0.2 0 0 6
Pomme de terre, cuite à l’eau | 80 1.8 16.7 0.1 1.8 0.3 6 18 0.2 340 0.2 0 0 13
# Légumineuses
Lentille verte, cuite | 127 10.1 16.6 0.6 8.5 2.5 36 29 1.2 280 0.13 0 0 65
Lentille corail, cuite | 128 10.6 19.3 0.6 3.9 2.4 16 26 1.2 230 0.1 0 0 28
Pois chiche, cuit | 147 8.3 17.7 3 8.2 1.3 46 32 1 180 0.08 0 0 66
Haricot rouge, cuit | 116 9.6 12.1 0.6 11.6 2.1 51 44 0.9 360 0.12 0 0 60
Haricot blanc, cuit | 112 6.8 12.6 1.1 13.8 2.4 120 39 0.8 320 0.09 0 0 44
Tofu, nature | 148 13.4 2.9 8.5 1.2 2.4 100 78 1.2 150 0.06 0 0 20
# Produits céréaliers
Riz blanc, cuit | 145 2.9 31.7 0.3 1.1 0.1 6 9 0.6 21 0.03 0 0 3
Riz complet, cuit | 158 3.4 32.6 1.1 2.4 0.4 8 41 0.7 72 0.1 0 0 6
Pâtes, cuites | 151 5.3 29.3 0.7 1.9 0.4 14 20 0.6 45 0.02 0 0 7
Pâtes complètes, cuites | 139 5.8 25.2 1 4.9 1.3 18 44 1 82 0.05 0 0 11
Quinoa, cuit | 149 5 26 2.3 3.8 1.7 21 63 0.9 190 0.1 0 0 42
Semoule de couscous, cuite | 162 5.5 31.5 0.8 2.2 0.5 11 13 0.4 62 0.03 0 0 8
Flocons d’avoine | 367 13 57.6 6.7 10.7 3.8 47 117 2.5 360 0.1 0 0 38
Pain, baguette courante | 285 9.2 56.7 1.4 3.8 1.2 24 23 0.7 130 0.06 0 0 25
Pain complet | 256 9.6 45.4 2 6.9 2.3 39 69 1.6 250 0.13 0 0 37
Croissant au beurre | 420 7.5 45.9 22.1 3.1 1.1 36 19 0.7 130 0.05 0.3 0.2 33
# Viandes et œufs
Poulet, blanc, cuit | 150 30.1 0 3.1 0 0.5 8 29 0.8 330 0.5 0.2 0.3 8
Dinde, escalope, cuite | 142 29.9 0 2.4 0 0.7 12 32 1.7 350 0.7 0.2 0.6 10
Bœuf, steak haché 5 % MG, cuit | 160 26.4 0 5.9 0 2.9 9 22 5.9 340 0.3 0.2 2.4 9
Bœuf, entrecôte, grillée | 243 24.6 0 16.1 0 2.5 8 22 5.2 330 0.3 0.2 2 7
Agneau, gigot, rôti | 203 27.3 0 10.4 0 2.1 9 24 4.7 320 0.2 0.2 2.5 7
Foie de veau, cuit | 172 24.8 4.6 6.1 0 6.1 7 22 10.5 350 0.8 0.4 65 600
Boudin noir, cuit | 254 12.2 3.1 21.4 0.2 16.7 19 12 0.9 180 0.04 0.4 0.9 8
Jambon cuit | 121 20.4 1 3.9 0 0.6 7 21 1.5 310 0.3 0.5 0.5 3
Œuf, dur | 134 13.5 0.5 8.6 0 1.9 41 12 1.2 120 0.1 1.1 1.1 51
# Poissons et fruits de mer
Saumon, cuit à la vapeur | 200 22.6 0 12.1 0 0.4 12 27 0.4 370 0.5 8 3.8 15
Maquereau, au four | 239 22.9 0 16.4 0 1.2 15 32 0.7 380 0.5 7 12 5
Sardine à l’huile d’olive | 208 24.2 0 12.3 0 2.4 380 35 1.8 340 0.2 7.2 11 10
Cabillaud, au four | 93 21.4 0 0.8 0 0.2 14 29 0.5 400 0.2 1 1.6 9
Thon au naturel | 114 26.1 0 1.1 0 1 9 29 0.7 250 0.4 2.6 2.6 4
Crevette, cuite | 94 21 0.3 1 0 0.6 92 43 1.4 180 0.1 0.1 1.7 8
Moule, cuite | 113 18.5 3.9 2.6 0 5.3 72 46 2.5 240 0.08 - 17 40
Huître, crue | 68 8.6 3.9 2 0 4 79 50 24 210 0.07 1 21 13
# Produits laitiers
Lait demi-écrémé | 46 3.3 4.8 1.5 0 0 118 11 0.4 160 0.03 0 0.3 7
Yaourt nature | 51 4 4.8 1.2 0 0.1 140 13 0.5 190 0.04 0.1 0.3 18
Fromage blanc | 73 7.4 3.6 3 0 0.1 120 11 0.5 140 0.05 0.1 0.4 22
Skyr | 60 10.4 4 0.2 0 0.1 120 11 0.4 150 0.05 0 0.4 12
Comté | 418 26.7 0.5 34.6 0 0.3 909 41 4.3 97 0.07 0.3 1.6 22
Camembert | 283 20.2 0.5 22.1 0 0.2 470 18 3.9 140 0.2 0.3 1.4 66
Feta | 265 15.4 1 21.8 0 0.2 450 18 2.6 80 0.05 0.4 1 25
Beurre doux | 745 0.7 0.6 82.2 0 0.1 17 2 0.1 21 0 1.2 0.2 2
# Noix, graines et huiles
Amande | 634 21.1 9.5 53.4 9.6 3.5 260 270 3.2 730 0.1 0 0 44
Noix | 709 14.7 10.1 66.7 6.7 2.2 75 140 2.6 430 0.4 0 0 98
Noisette | 677 16.4 8.3 61.3 10 3.4 130 160 2.4 740 0.6 0 0 113
Graine de courge | 602 35.6 6.5 46.9 6 8.1 39 530 7.2 790 0.1 0 0 58
Graine de lin | 534 23.9 6.6 36.6 27.3 10.2 230 370 6.1 640 0.4 0 0 87
Huile d’olive vierge extra | 900 0 0 99.9 0 0.1 1 0 0 1 0 0 0 0
Huile de colza | 900 0 0 100 0 0 0 0 0 0 0 0 0 0
# Boissons et plaisirs
Café, non sucré | 4 0.2 0.6 0 0 0 3 4 0 70 0 0 0 1
Thé infusé, non sucré | 1 0 0.2 0 0 0 2 1 0 15 0 0 0 5
Jus d’orange | 43 0.7 9.3 0.1 0.3 0.1 9 11 0 170 0.06 0 0 30
Cola, sucré | 42 0 10.5 0 0 0 3 1 0 2 0 0 0 0
Vin rouge | 84 0.1 0.2 0 0 0.5 9 10 0.1 100 0.03 0 0 1
Chocolat noir 70 % | 572 9.2 33.2 43.3 12.6 10.7 62 206 3.1 720 0.05 0 0 19
Miel | 327 0.4 81.1 0 0.2 0.4 5 3 0.2 50 0.02 0 0 2
Sucre blanc | 400 0 99.9 0 0 0 1 0 0 1 0 0 0 0
Chips de pommes de terre | 535 6.1 50.2 33.3 4.7 1.2 25 55 1 1200 0.5 0 0 38
Frites | 295 3.9 36.5 14.1 4.2 0.7 15 29 0.4 560 0.3 0 0 22
Pizza au fromage | 238 10.4 27.6 9.2 2.3 0.8 180 20 1.5 160 0.08 0.1 0.5 30
`;

/**
 * Walks through the text once, carrying the current group from line to line. The trim matters: the
 * text begins and ends with a line break, and the empty line this would leave has no separator, so
 * its values would be undefined and splitting them would throw.
 */
function readTable(): FoodCompositionEntry[] {
  // Rows before a first heading would keep this empty group; the table opens with a heading, so
  // there are none.
  let group = '';
  const foods: FoodCompositionEntry[] = [];
  for (const line of table.trim().split('\n')) {
    // "# Fruits" makes Fruits the group of the rows that follow. A heading is not a food and uses
    // up no code. Its text, accents included, is also the key under which the meal analysis looks
    // up its indices, so a heading renamed here alone sends its foods to the fallback values
    // there.
    if (line.startsWith('# ')) {
      group = line.slice(2);
      continue;
    }
    // Names contain commas and spaces, so the bar with a space on both sides parts them from the
    // amounts. The cast takes this shape for granted: a row without the bar fails on the next
    // line.
    const [name, values] = line.split(' | ') as [string, string];
    // Amounts stand one space apart; a doubled space would give an empty text, which Number reads
    // as 0, and would shift the later amounts by one column. A dash becomes null, which stays
    // distinct from a measured 0: "Moule, cuite" has null for vitd_mcg and 17 for vitb12_mcg.
    const amounts = values.split(' ').map((value) => (value === '-' ? null : Number(value)));
    // The code comes from the number of foods already read: the first gets 10000, the second
    // 10001. A row put in the middle therefore changes the codes of the foods after it, while one
    // added at the end changes none.
    foods.push({
      ciqual_code: 10_000 + foods.length,
      name_fr: name,
      group_name: group,
      ...(Object.fromEntries(columns.map((column, index) => [column, amounts[index]!])) as Record<(typeof columns)[number], number | null>),
    });
  }
  return foods;
}

/**
 * Keeps the order of the text, which others build on: the search sends its pages in this order,
 * and the meal analysis takes the earlier food when two fit a description equally well.
 */
export const foodTable = readTable();
