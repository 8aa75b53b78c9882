import { LANGUAGES } from '@/i18n';

/** In which a client can be written to. */
export const CLIENT_LANGUAGES = LANGUAGES.map(({ code, flag, label }) => ({ value: code, label: `${flag} ${label}` }));

/** None for a language that the app doesn't speak. */
export const flagOf = (code: string | null | undefined): string | undefined =>
  LANGUAGES.find((language) => language.code === code)?.flag;
