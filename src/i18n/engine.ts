import type { Catalogue, TextKey, TextListKey, TextValues } from './catalogue.types';
import { languageDefinition } from './languages';
import { pluralCategory } from './plurals';

const FALLBACK_LANGUAGE = 'en';

export type Translate = (key: TextKey, values?: TextValues) => string;

/** One consistent view: a new object, with new functions, at every change of language. */
export interface Texts {
  language: string;
  t: Translate;
  /** For paths built from values that the service sends: an unknown one gives `defaultValue` or the path itself. */
  tAny: (path: string, values?: TextValues) => string;
  list: (key: TextListKey) => readonly string[];
}

type LoadCatalogue = (language: string) => Promise<Catalogue | null>;

function valueAt(catalogue: Catalogue | undefined, path: string): string | readonly string[] | undefined {
  let node: string | readonly string[] | Catalogue | undefined = catalogue;
  for (const name of path.split('.')) {
    if (typeof node !== 'object' || Array.isArray(node) || !Object.hasOwn(node, name)) return undefined;
    node = (node as Catalogue)[name];
  }
  return typeof node === 'string' || Array.isArray(node) ? (node as string | readonly string[]) : undefined;
}

const textAt = (catalogue: Catalogue | undefined, path: string) => {
  const value = valueAt(catalogue, path);
  return typeof value === 'string' ? value : undefined;
};

/** After right-to-left letters, a handle's "@" and the parts of a day would change places without this mark. */
const keepOrder = (value: string) => value.replace(/^(?=@|\d{4}-\d)/, '\u200E');

/** A placeholder with the blank before it, and what says nothing without it: its quotes, its brackets, its unit. */
const PLACEHOLDER = /([ \u00A0]?)(["«“„(]?[ \u00A0]?)\{\{\s*([\w-]+)\s*\}\}([ \u00A0]?["»”)%])?/g;

/** Every placeholder is filled in one pass, so nothing inside a value is read again; one without a value is left out. */
function fill(text: string, values: TextValues, rightToLeft?: boolean): string {
  let isWhole = true;
  const filled = text.replace(PLACEHOLDER, (_, blank: string, before: string, name: string, after = '') => {
    const value = Object.hasOwn(values, name) ? values[name] : undefined;
    if (value === undefined || value === null || value === '' || Number.isNaN(value)) {
      isWhole = false;
      return '';
    }
    return blank + before + (rightToLeft ? keepOrder(String(value)) : String(value)) + after;
  });
  return isWhole ? filled : filled.trim();
}

/** A path whose last part was to come from a record that lacks it. */
const NAMES_NOTHING = /\.(null|undefined)?$/;

export function createLanguageEngine(loadCatalogue: LoadCatalogue, firstLanguage: string) {
  const catalogues = new Map<string, Catalogue>();
  const listeners = new Set<() => void>();
  let wanted = firstLanguage;
  let texts = textsIn(firstLanguage);

  function find(language: string, path: string, count: number | undefined): string | undefined {
    const catalogue = catalogues.get(language);
    if (count === undefined) return textAt(catalogue, path);
    return (
      (count === 0 ? textAt(catalogue, `${path}_zero`) : undefined) ??
      textAt(catalogue, `${path}_${pluralCategory(language, count)}`) ??
      textAt(catalogue, path)
    );
  }

  function textsIn(language: string): Texts {
    const tAny = (path: string, values: TextValues = {}) =>
      fill(
        find(language, path, values.count) ??
          (language === FALLBACK_LANGUAGE ? undefined : find(FALLBACK_LANGUAGE, path, values.count)) ??
          values.defaultValue ??
          (NAMES_NOTHING.test(path) ? '' : path),
        values,
        languageDefinition(language).isRTL,
      );
    return {
      language,
      tAny,
      t: (key, values) => tAny(key, values),
      list(key) {
        const value = valueAt(catalogues.get(language), key) ?? valueAt(catalogues.get(FALLBACK_LANGUAGE), key);
        return Array.isArray(value) ? value : [];
      },
    };
  }

  async function hold(language: string): Promise<void> {
    if (catalogues.has(language)) return;
    const catalogue = await loadCatalogue(language);
    if (catalogue) catalogues.set(language, catalogue);
  }

  async function changeLanguage(language: string): Promise<void> {
    wanted = language;
    await Promise.allSettled([hold(language), hold(FALLBACK_LANGUAGE)]);
    if (wanted !== language) return;
    for (const held of catalogues.keys()) {
      if (held !== language && held !== FALLBACK_LANGUAGE) catalogues.delete(held);
    }
    texts = textsIn(language);
    for (const listener of listeners) listener();
  }

  return {
    /** Fulfilled when the first language can be shown; never rejected. */
    ready: changeLanguage(firstLanguage),
    get language() {
      return texts.language;
    },
    t: ((key, values) => texts.t(key, values)) as Translate,
    tAny: (path: string, values?: TextValues) => texts.tAny(path, values),
    list: (key: TextListKey) => texts.list(key),
    changeLanguage,
    getSnapshot: () => texts,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
