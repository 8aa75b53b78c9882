import { onlyGiven, percentEncoded, withQuery } from '../query';
import type { MealEntry, NutritionLabelReading } from '../records/nutrition';
import { json, request, segment } from '../request';
import { formWith, formWithVoice, upload } from './upload';

const LABEL_TIMEOUT_MS = 20_000;

export const meals = {
  getMeals: (token: string, date?: string) =>
    request<{ meals?: MealEntry[] }>(withQuery('/nutrition/meals', percentEncoded(onlyGiven({ date }))), {}, token),
  getTodayMeals: (token: string) => request<{ meals?: MealEntry[] }>('/nutrition/meals/today', {}, token),
  createMeal: (token: string, form: FormData) => upload<{ meal: MealEntry }>('/nutrition/meals', token, form),
  updateMeal: (token: string, mealId: number, fields: Partial<MealEntry>) =>
    request(`/nutrition/meals/${segment(mealId)}`, json('PATCH', fields), token),
  deleteMeal: (token: string, mealId: number) => request(`/nutrition/meals/${segment(mealId)}`, { method: 'DELETE' }, token),
  reanalyzeMeal: (token: string, mealId: number) =>
    request<{ meal?: MealEntry; skipped?: boolean }>(
      `/nutrition/meals/${segment(mealId)}/reanalyze`,
      { method: 'POST' },
      token,
    ),
  async describeMealPhoto(token: string, uri: string) {
    const form = await formWith('photo', { uri, name: 'dish.jpg', mimeType: 'image/jpeg' });
    return upload<{ description?: string }>('/nutrition/meals/describe-photo', token, form);
  },
  /** Somebody waits in front of the scanner: given up after 20 seconds. */
  async readNutritionLabel(token: string, uri: string) {
    const form = await formWith('photo', { uri, name: 'label.jpg', mimeType: 'image/jpeg' });
    const options = { method: 'POST', body: form, timeoutMs: LABEL_TIMEOUT_MS } as const;
    return request<Partial<NutritionLabelReading>>('/nutrition/meals/read-label', options, token);
  },
  async transcribeMeal(token: string, uri: string) {
    return upload<{ transcript?: string }>('/nutrition/transcribe', token, await formWithVoice(uri));
  },
};
