import { flag, list, maybe, type Of, record, text, textId } from '@/core/api/shapes';

export type NaturalDrink = Of<typeof NaturalDrink>;
export const NaturalDrink = record({
  slug: textId,
  name: text,
  description: maybe(text),
  timing: text,
  benefits: list(text),
  ingredients: list(text),
  preparation: maybe(text),
  is_selected: flag,
});
