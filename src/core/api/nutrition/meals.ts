/*
 * Builds the requests for logged meals and for turning a photo, a label or a recording into data.
 * The calls that take a local `uri` first wrap the file in a form and then send it. They hand back
 * a description, a reading or a transcript; saving a meal is a separate step through `createMeal`,
 * which expects a finished form.
 */
import { onlyGiven, percentEncoded, withQuery } from '../query';
import { MealEntry, NutritionLabelReading } from '../records/nutrition';
import { json, request, segment } from '../request';
import { flag, list, optional, partial, record, text } from '../shapes';
import { formWith, formWithVoice, upload } from './upload';

/**
 * In milliseconds, and used for the label alone; the other calls here set no limit of their own.
 */
const LABEL_TIMEOUT_MS = 20_000;

export const meals = {
  // A missing or empty date is dropped by `onlyGiven`, and `withQuery` then leaves the path
  // without a "?".
  getMeals: (token: string, date?: string) =>
    request(
      withQuery('/nutrition/meals', percentEncoded(onlyGiven({ date }))),
      {},
      token,
      record({ meals: optional(list(MealEntry)) }),
    ),
  getTodayMeals: (token: string) =>
    request('/nutrition/meals/today', {}, token, record({ meals: optional(list(MealEntry)) })),
  createMeal: (token: string, form: FormData) => upload('/nutrition/meals', token, form, record({ meal: MealEntry })),
  updateMeal: (token: string, mealId: number, fields: Partial<MealEntry>) =>
    request(`/nutrition/meals/${segment(mealId)}`, json('PATCH', fields), token),
  deleteMeal: (token: string, mealId: number) =>
    request(`/nutrition/meals/${segment(mealId)}`, { method: 'DELETE' }, token),
  // Both fields are optional: look for `meal` before replacing the old entry, as the answer may
  // only say `skipped`.
  reanalyzeMeal: (token: string, mealId: number) =>
    request(
      `/nutrition/meals/${segment(mealId)}/reanalyze`,
      { method: 'POST' },
      token,
      record({ meal: optional(MealEntry), skipped: optional(flag) }),
    ),
  async describeMealPhoto(token: string, uri: string) {
    // Name and type are fixed whatever the `uri` ends in, so it has to point at a JPEG.
    const form = await formWith('photo', { uri, name: 'dish.jpg', mimeType: 'image/jpeg' });
    return upload('/nutrition/meals/describe-photo', token, form, record({ description: optional(text) }));
  },
  /** Somebody waits in front of the scanner: given up after 20 seconds. */
  async readNutritionLabel(token: string, uri: string) {
    const form = await formWith('photo', { uri, name: 'label.jpg', mimeType: 'image/jpeg' });
    // The limit is handed to `request`, so the time spent building the form above does not count
    // towards it.
    const options = { method: 'POST', body: form, timeoutMs: LABEL_TIMEOUT_MS } as const;
    // `partial` makes the fields optional: a label may be read in part, so check each value before
    // use.
    return request('/nutrition/meals/read-label', options, token, partial(NutritionLabelReading));
  },
  async transcribeMeal(token: string, uri: string) {
    return upload('/nutrition/transcribe', token, await formWithVoice(uri), record({ transcript: optional(text) }));
  },
};
