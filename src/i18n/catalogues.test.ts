import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Catalogue } from './catalogue.types';
import { LANGUAGE_CODES, type LanguageCode } from './languages';

const categories: Record<LanguageCode, string[]> = {
  fr: ['one', 'many', 'other'],
  en: ['one', 'other'],
  es: ['one', 'many', 'other'],
  ru: ['one', 'few', 'many', 'other'],
  he: ['one', 'two', 'many', 'other'],
  ar: ['zero', 'one', 'two', 'few', 'many', 'other'],
};

/** Hebrew says these with the number as a word. */
const hebrewWithoutNumber = new Set([
  'comments.title',
  'roomJoinRequests.approvalsCount_one',
  'roomTravel.seats_one',
  'roomTravel.seatsNeeded_one',
  'chatInput.pendingAlbumHint_one',
]);

const sameInEveryLanguage = [
  'nav.zindo',
  'contextTypes.personal.label',
  'welcome.features.followMe',
  'business.modules.crm',
  'business.modules.erp',
  'business.modules.cee',
  'business.modules.mpr',
  'conf.zoom',
  'conf.teams',
  'conf.meet',
  'sign.channel_orvane',
  'sign.channel_whatsapp',
  'copywriter.types.whatsapp',
  'copywriter.types.linkedin',
  'copywriter.types.instagram',
  'copywriter.brandVoiceLink',
];

type Texts = Map<string, string>;

function textsOf(catalogue: Catalogue, prefix = '', texts: Texts = new Map()): Texts {
  for (const [name, value] of Object.entries(catalogue)) {
    if (typeof value === 'object' && value !== null) textsOf(value as Catalogue, `${prefix}${name}.`, texts);
    else texts.set(prefix + name, value);
  }
  return texts;
}

const folder = join(__dirname, 'catalogues');
const languages = readdirSync(folder).map((file) => file.replace('.json', ''));
const textsIn = (language: string) => textsOf(JSON.parse(readFileSync(join(folder, `${language}.json`), 'utf8')));

const french = textsIn('fr');
const families = [...french.keys()].filter((key) => key.endsWith('_many')).map((key) => key.slice(0, -'_many'.length));

/** The French text that each key of a language translates. */
function originals(language: string): Texts {
  const expected = new Map(french);
  for (const family of families) {
    const one = french.has(`${family}_one`) ? `${family}_one` : family;
    for (const form of [one, `${family}_many`, `${family}_other`]) expected.delete(form);
    for (const category of categories[language as LanguageCode]) {
      const isOne = category === 'one';
      expected.set(isOne ? one : `${family}_${category}`, french.get(isOne ? one : `${family}_other`)!);
    }
  }
  return expected;
}

/** What a translation must keep: placeholders, line breaks, bold marks, the product's names and arrows. */
const fixedParts = (text: string) => (text.match(/\{\{[^}]*\}\}|\n|\*\*|Orvane|Zindo|[←→]/g) ?? []).sort();

const turned = (text: string) => text.replace(/[←→]/g, (arrow) => (arrow === '→' ? '←' : '→'));

test('there are no other catalogues than those of the languages offered', () => {
  expect(LANGUAGE_CODES).toEqual(expect.arrayContaining(languages));
});

test.each(languages)('%s holds every text, with the parts that must stay', (language) => {
  const texts = textsIn(language);
  const expected = originals(language);
  const isRightToLeft = ['he', 'ar'].includes(language);
  expect([...texts.keys()].sort()).toEqual([...expected.keys()].sort());

  const faults: Record<string, unknown> = {};
  for (const [key, original] of expected) {
    const text = texts.get(key);
    if (typeof text !== 'string' || text.trim() === '') {
      faults[key] = 'no text';
      continue;
    }
    const [kept, wanted] = [fixedParts(text), fixedParts(isRightToLeft ? turned(original) : original)];
    const mayDropNumber = language === 'he' && hebrewWithoutNumber.has(key) && !text.includes('{{count}}');
    const needed = mayDropNumber ? wanted.filter((part) => part !== '{{count}}') : wanted;
    if (kept.join() !== needed.join()) faults[key] = { kept, needed };
  }
  for (const key of sameInEveryLanguage) {
    if (texts.get(key) !== french.get(key)) faults[key] = texts.get(key);
  }
  expect(faults).toEqual({});
});
