import type { ShoppingList } from './records';
import type { Tile } from '@/core/ui/fields/ChoiceTiles';
import type { MealSlots } from '../frame/MealDays';

interface DietType {
  key: string;
  label: string;
  emoji: string;
  description: [string, string];
}

export const DIET_TYPES: readonly DietType[] = [
  { key: 'balanced', label: 'Équilibré', emoji: '⚖️', description: ['Alimentation variée', 'et équilibrée'] },
  { key: 'mediterranean', label: 'Méditerranéen', emoji: '🫒', description: ["Huile d'olive, poissons", 'légumes frais'] },
  { key: 'low_carb', label: 'Faible glucides', emoji: '🥩', description: ['Réduit les sucres', 'et féculents'] },
  { key: 'high_protein', label: 'Protéines', emoji: '💪', description: ['Riche en protéines', 'pour la masse musculaire'] },
  { key: 'anti_inflammatory', label: 'Anti-inflam.', emoji: '🫐', description: ["Réduit l'inflammation", 'aliments antioxydants'] },
  { key: 'keto', label: 'Cétogène', emoji: '🥑', description: ['Très faible en glucides', 'graisses comme énergie'] },
  { key: 'alternance_11h', label: 'Jeûne 11h', emoji: '⏰', description: ['Fenêtre alimentaire 13h', 'Jeûne nocturne 11h'] },
  { key: 'aleatoire', label: 'Aléatoire', emoji: '🎲', description: ['Mélange surprenant', 'Variété maximale'] },
  { key: 'oriental', label: 'Oriental', emoji: '🌙', description: ['Couscous, tajine, légumineuses', 'épices, herbes fraîches'] },
];

const dietType = (key: string | undefined) => DIET_TYPES.find((type) => type.key === key);

const dietLabel = (key: string): string => dietType(key)?.label ?? key;
export const dietEmoji = (key: string | undefined): string => dietType(key)?.emoji ?? '🍽️';
export const rotationText = (keys: readonly string[]): string => keys.map(dietLabel).join(' → ');

export const SHOPPING_CATEGORIES: readonly { key: Exclude<keyof ShoppingList, 'note'>; label: string }[] = [
  { key: 'fruits_legumes', label: '🥦 Fruits & Légumes' },
  { key: 'proteines', label: '🥩 Protéines' },
  { key: 'feculents_cereales', label: '🌾 Féculents & Céréales' },
  { key: 'produits_laitiers', label: '🥛 Produits laitiers' },
  { key: 'epicerie_huiles', label: '🫙 Épicerie & Huiles' },
];

export const WEEKDAY_LABELS: Record<string, string> = {
  monday: 'Lundi',
  tuesday: 'Mardi',
  wednesday: 'Mercredi',
  thursday: 'Jeudi',
  friday: 'Vendredi',
  saturday: 'Samedi',
  sunday: 'Dimanche',
};

export const MEAL_SLOTS: MealSlots = [
  ['breakfast', 'Matin'],
  ['lunch', 'Midi'],
  ['dinner', 'Soir'],
  ['snacks', 'Collation'],
];

export const WIZARD_STEPS = ['Objectif', 'Durée', 'Régime', 'Lancer'];

export const DURATION_CHOICES = [1, 2, 3, 4, 6, 8];

export const INTENSITY_LEVELS = [
  '🌿 Très souple — Portions généreuses, peu de restrictions',
  '🥗 Souple — Légèrement réduit, bon équilibre',
  '⚖️ Modéré — Équilibré et efficace (recommandé)',
  '💪 Intensif — Portions contrôlées, résultats rapides',
  '🔥 Très restrictif — Déficit calorique marqué, discipline stricte',
];

export const BUDGET_CHOICES: readonly Tile[] = [
  { key: 'économique', icon: '💸', label: 'Économique' },
  { key: 'standard', icon: '🛒', label: 'Standard' },
];

export const COOKING_LEVELS: readonly Tile[] = [
  { key: 'simple', icon: '⚡', label: 'Rapide', hint: '≤15 min' },
  { key: 'modéré', icon: '🥘', label: 'Modéré', hint: '≤30 min' },
  { key: 'avancé', icon: '👨\u200D🍳', label: "J'aime cuisiner", hint: 'Élaboré' },
];
