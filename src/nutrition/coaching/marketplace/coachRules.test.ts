import { fullStars, needsTranslation, priceOf } from './coachRules';

test.each([
  ['4.50', 5],
  ['4.49', 4],
  [null, 0],
  [undefined, 0],
  ['?', 0],
])('a rating of %s fills %i stars', (rating, stars) => expect(fullStars(rating)).toBe(stars));

test.each([
  [29.9, '29.90'],
  ['0.00', '0.00'],
  [0, null],
  ['', null],
  [null, null],
])('a price of %s reads %s', (monthly_price_eur, text) => expect(priceOf({ monthly_price_eur })).toBe(text));

test.each([
  [['fr', 'en'], 'fr', true],
  [['fr'], 'fr-FR', false],
  [['de'], 'fr', true],
  [[], 'fr', false],
  [undefined, 'fr', false],
])('a coach who speaks %j needs a translation for %s: %s', (languages, app, needed) =>
  expect(needsTranslation(languages, app)).toBe(needed),
);
