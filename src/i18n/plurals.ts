import type { LanguageCode } from './languages';

type PluralCategory = 'zero' | 'one' | 'two' | 'few' | 'many' | 'other';

// The phone's JavaScript engine has no Intl.PluralRules, so the languages' cardinal rules stand here.

const romance = (isOne: (n: number) => boolean) => (n: number): PluralCategory =>
  isOne(n) ? 'one' : n !== 0 && Number.isInteger(n) && n % 1_000_000 === 0 ? 'many' : 'other';

const rules: Record<LanguageCode, (n: number) => PluralCategory> = {
  en: (n) => (n === 1 ? 'one' : 'other'),
  fr: romance((n) => n < 2),
  es: romance((n) => n === 1),
  ru(n) {
    if (!Number.isInteger(n)) return 'other';
    const units = n % 10;
    const tens = n % 100;
    if (units === 1 && tens !== 11) return 'one';
    return units >= 2 && units <= 4 && (tens < 12 || tens > 14) ? 'few' : 'many';
  },
  he(n) {
    if (n === 1 || (n > 0 && n < 1)) return 'one';
    return n === 2 ? 'two' : 'other';
  },
  ar(n) {
    if (n === 0) return 'zero';
    if (n === 1) return 'one';
    if (n === 2) return 'two';
    if (!Number.isInteger(n)) return 'other';
    const tens = n % 100;
    if (tens >= 3 && tens <= 10) return 'few';
    return tens >= 11 ? 'many' : 'other';
  },
};

export function pluralCategory(language: string, count: number): PluralCategory {
  const rule = rules[Object.hasOwn(rules, language) ? (language as LanguageCode) : 'en'];
  return rule(Math.abs(count));
}
