/*
 * Puts the meal journal, quick drinks and products domains into one array.
 */
import type { Domain } from '../../service';
import { mealJournal } from './mealJournal';
import { products } from './products';
import { quickDrinks } from './quickDrinks';

export const foodDomains: Domain[] = [mealJournal, quickDrinks, products];
