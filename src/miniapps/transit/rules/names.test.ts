/*
 * Pins down which name is shown when a language lacks one, and how typed text finds a city. Names
 * are picked by falling back through the languages, and the search relies on the same picking.
 */
import type { TransitCity } from '../records';
import { findCities } from './cities';
import { pickCityText, pickText, routeCityName } from './names';

// Columns are language, Hebrew, English, Arabic and the result. An empty name counts as missing:
// French with an empty English name falls to the Hebrew one.
test.each([
  ['he', 'עברית', 'English', 'عربي', 'עברית'],
  ['he', '', 'English', 'عربي', 'English'],
  ['ar', 'עברית', 'English', 'عربي', 'عربي'],
  ['ar', 'עברית', null, undefined, 'עברית'],
  ['es', 'עברית', 'English', 'عربي', 'English'],
  ['fr', 'עברית', '', 'عربي', 'עברית'],
  ['fr', null, null, null, ''],
])('in %s, %p, %p and %p are shown as %p', (language, hebrew, english, arabic, shown) => {
  expect(pickText(language, hebrew, english, arabic)).toBe(shown);
});

const city = (name: string, name_en: string, name_fr?: string): TransitCity => ({ name, name_en, name_fr, lat: 0, lon: 0 });
const haifa = city('חיפה', 'Haifa', 'Haïfa');

test('a city without a name in the language has its English one; the end of a line may be no known city', () => {
  expect(pickCityText('fr', haifa)).toBe('Haïfa');
  // Spanish has no field of its own and the Russian name is absent; both end at the English name.
  expect([pickCityText('es', haifa), pickCityText('ru', haifa)]).toEqual(['Haifa', 'Haifa']);
  expect(routeCityName('חיפה', [haifa], 'fr')).toBe('Haïfa');
  expect(routeCityName('יבנה', [haifa], 'fr')).toBe('יבנה');
  expect(routeCityName('', [haifa], 'fr')).toBeNull();
});

test('a typed city is found whatever its accents and case, first where the name begins with it', () => {
  const cities = [city('ב', 'Beit Haifa'), haifa, city('א', 'Arad')];
  const found = (typed: string) => findCities(cities, typed, 'fr').map(({ name_en }) => name_en);
  expect(found(' HAÏF ')).toEqual(['Haifa', 'Beit Haifa']);
  // The folded labels hold "a" at positions 0, 1 and 6, which gives this order.
  expect(found('a')).toEqual(['Arad', 'Haifa', 'Beit Haifa']);
  expect(found('  ')).toEqual([]);
});
