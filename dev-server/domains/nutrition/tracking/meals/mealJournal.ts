/*
 * Registers the routes through which a user notes, lists and deletes meals, and turns a recording
 * or a photo into text. A meal posted without calories is answered at once as 'processing' and
 * filled in by a timer later; one that brings its calories is stored as 'done'. The upload routes
 * check that a file came, wait a while and answer from the fixed texts below, whatever the file
 * holds.
 */
import type { NutritionLabelReading } from '../../../../../src/nutrition/tracking/meals/records';
import { choiceField, dayField, numberField, optional, trimmedField } from '../../../../fields';
import { uploadedFile } from '../../../../files';
import { Refusal, type Service } from '../../../../service';
import { takeTime } from '../../records/thinking';
import { mealsOf, mealsOn, type StoredMeal } from './meals';
import { analyseMeal } from './mealAnalysis';

const ANALYSIS_MS = 5000;

/** Nobody listens, nobody looks: these are what is heard and seen, one after the other. */
const heard = [
  'Une assiette de riz complet avec du poulet et des haricots verts',
  'Deux œufs, du pain complet et une orange',
  'Une soupe de lentilles et un yaourt nature',
];
const seen = ['Saumon, quinoa et brocoli vapeur', 'Pâtes complètes, tomates et un peu de comté'];
const label: NutritionLabelReading = {
  name: 'Granola aux noisettes',
  per100g: { calories: 452, protein: 9.8, carbs: 61.3, fat: 17.2, fiber: 7.4 },
  totalWeightG: 350,
};

export function mealJournal(service: Service): void {
  const meals = mealsOf(service);
  // One counter serves both transcriptions and photo descriptions, so a call to either moves the
  // other along: a transcription gives heard[0], a photo after it seen[1], the next transcription
  // heard[2].
  let answers = 0;

  function analyse(meal: StoredMeal): StoredMeal {
    // Set before the timer starts, so that the answer already says 'processing' and totalsOf
    // reports has_pending until the analysis lands.
    meal.analysis_status = 'processing';
    // The description is read when the timer fires, not now. The result is written into this very
    // object, so callers must pass the stored record itself.
    service.later(ANALYSIS_MS, () => Object.assign(meal, analyseMeal(meal.description)));
    return meal;
  }

  service.route('GET', '/nutrition/meals', 'user', ({ userId, query }) => {
    const date = optional(dayField, query, 'date');
    return { meals: date ? mealsOn(service, userId, date) : meals.of(userId) };
  });

  service.route('POST', '/nutrition/meals', 'user', ({ userId, body }) => {
    const eaten_at = trimmedField(body, 'eaten_at');
    // The first ten characters are the day that mealsOn and the statistics go by, so they are
    // checked before anything is stored.
    dayField({ day: eaten_at.slice(0, 10) }, 'day');
    const calories = optional(numberField, body, 'calories', 0);
    const additives = optional(trimmedField, body, 'additives_json');
    if (additives && !Array.isArray(JSON.parse(additives))) throw new Refusal(400, 'Liste d’additifs invalide');
    const meal = meals.add(userId, {
      meal_type: choiceField(body, 'meal_type', ['breakfast', 'lunch', 'dinner', 'snack']),
      description: trimmedField(body, 'description'),
      eaten_at,
      calories,
      protein_g: optional(numberField, body, 'protein_g', 0),
      carbs_g: optional(numberField, body, 'carbs_g', 0),
      fat_g: optional(numberField, body, 'fat_g', 0),
      nutri_score: optional(choiceField, body, 'nutri_score', ['a', 'b', 'c', 'd', 'e']) ?? undefined,
      nova_group: optional(numberField, body, 'nova_group', 1, 4) ?? undefined,
      analysis_status: 'done',
      ai_analysis: null,
    });
    // Compared with null and not just tested for truth: a meal noted with 0 calories has its value
    // and needs no analysis.
    return { meal: calories === null ? analyse(meal) : meal };
  });

  service.route('DELETE', '/nutrition/meals/:id', 'user', ({ userId, params }) => {
    meals.remove(userId, params.id);
    return {};
  });

  service.route('POST', '/nutrition/meals/:id/reanalyze', 'user', ({ userId, params }) => {
    const meal = meals.find(userId, params.id);
    // A meal whose calories are known keeps them; the answer then carries skipped instead of
    // starting a timer.
    return meal.calories === null ? { meal: analyse(meal) } : { meal, skipped: true };
  });

  service.route('POST', '/nutrition/transcribe', 'user', async (call) => {
    uploadedFile(call, 'audio', 'audio');
    await takeTime(service, 1500);
    return { transcript: heard[answers++ % heard.length] };
  });

  service.route('POST', '/nutrition/meals/describe-photo', 'user', async (call) => {
    uploadedFile(call, 'photo', 'image');
    await takeTime(service, 2500);
    return { description: seen[answers++ % seen.length] };
  });

  service.route('POST', '/nutrition/meals/read-label', 'user', async (call) => {
    uploadedFile(call, 'photo', 'image');
    await takeTime(service, 2500);
    return label;
  });
}
