import { createLanguageEngine } from './engine';

const catalogues: Record<string, never> = {
  fr: { common: { ok: 'OK' }, comments: { title: '{{count}} commentaire', title_other: '{{count}} commentaires' }, hello: { name: 'Bonjour {{name}}', room: 'Viens dans "{{room}}", {{name}} !' } } as never,
  en: { common: { ok: 'Okay', only: 'English only' }, comments: { title: '{{count}} comment', title_other: '{{count}} comments' } } as never,
  ru: { comments: { title: '{{count}} комментарий', title_few: '{{count}} комментария', title_many: '{{count}} комментариев' } } as never,
  he: { hello: { name: 'שלום {{name}}!' } } as never,
};

async function engineIn(language: string) {
  const engine = createLanguageEngine(async (code) => catalogues[code] ?? null, language);
  await engine.ready;
  return engine;
}

test.each([
  ['fr', 'comments.title', { count: 0 }, '0 commentaire'],
  ['fr', 'comments.title', { count: 5 }, '5 commentaires'],
  ['en', 'comments.title', { count: 0 }, '0 comments'],
  ['ru', 'comments.title', { count: 3 }, '3 комментария'],
  ['ru', 'comments.title', { count: 21 }, '21 комментарий'],
  ['ru', 'comments.title', { count: 11 }, '11 комментариев'],
  ['ru', 'common.only', { defaultValue: 'en français' }, 'English only'],
  ['fr', 'common.missing', { defaultValue: 'par défaut' }, 'par défaut'],
  ['fr', 'common.missing', { defaultValue: '' }, ''],
  ['fr', 'common.missing', {}, 'common.missing'],
  ['fr', 'common', {}, 'common'],
  ['fr', 'common.constructor', {}, 'common.constructor'],
  ['fr', 'a:b.c', {}, 'a:b.c'],
  ['de', 'common.ok', {}, 'Okay'],
  ['fr', 'hello.name', { name: "{{name}} $& $t(common.ok) <b>" }, "Bonjour {{name}} $& $t(common.ok) <b>"],
  ['fr', 'hello.room', { room: 'LY315', name: 'Léa' }, 'Viens dans "LY315", Léa !'],
  ['fr', 'hello.room', { room: undefined, name: null }, 'Viens dans, !'],
  ['fr', 'hello.undefined', {}, ''],
  ['he', 'hello.name', { name: '@noam' }, 'שלום \u200E@noam!'],
  ['he', 'hello.name', { name: '2026-09-15' }, 'שלום \u200E2026-09-15!'],
  ['he', 'hello.name', { name: 'AB12' }, 'שלום AB12!'],
])('%s %s %j', async (language, path, values, text) => {
  expect((await engineIn(language)).tAny(path, values)).toBe(text);
});

test('only the newest change of language counts, and readers are told once', async () => {
  let showFrench = () => {};
  const engine = createLanguageEngine(async (code) => {
    if (code === 'fr') await new Promise<void>((resolve) => (showFrench = resolve));
    return catalogues[code] ?? null;
  }, 'en');
  await engine.ready;
  const seen: string[] = [];
  engine.subscribe(() => seen.push(engine.language));
  const late = engine.changeLanguage('fr');
  await engine.changeLanguage('ru');
  showFrench();
  await late;
  expect(seen).toEqual(['ru']);
});
