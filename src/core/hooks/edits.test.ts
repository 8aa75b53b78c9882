import { type Edits, editsInDoubt, editsSince, withEdits } from './edits';

interface Profile {
  isVisible: boolean;
  text: string;
  hobbies: string[] | null;
  place: { city: string };
}

const read: Profile = { isVisible: true, text: '', hobbies: ['dance', 'yoga'], place: { city: 'Paris' } };

/** From the form as it was shown, field by field. */
const edited = (changes: Partial<Profile>): Edits<Profile> =>
  Object.fromEntries(Object.entries(changes).map(([name, to]) => [name, { from: read[name as keyof Profile], to }]));

test.each<[string, Partial<Profile>, Partial<Profile>, Partial<Profile>]>([
  ['what only others changed stays theirs', { text: 'Bonjour' }, { isVisible: false }, { isVisible: false, text: 'Bonjour' }],
  ['the last word on one field is the one that is saved', { text: 'Bonjour' }, { text: 'Salut' }, { text: 'Bonjour' }],
  ['a change that was taken back is none', { isVisible: true }, { isVisible: false }, { isVisible: false }],
  ['both have added and taken out', { hobbies: ['yoga', 'art'] }, { hobbies: ['dance', 'sport'] }, { hobbies: ['sport', 'art'] }],
  ['both have added the same', { hobbies: ['dance', 'yoga', 'art'] }, { hobbies: ['art'] }, { hobbies: ['art'] }],
  ['a list was emptied elsewhere', { hobbies: ['dance', 'yoga', 'art'] }, { hobbies: null }, { hobbies: ['art'] }],
  ['what belongs together changes together', { place: { city: 'Lyon' } }, { place: { city: 'Nice' } }, { place: { city: 'Lyon' } }],
])('%s', (_, here, elsewhere, expected) => {
  expect(withEdits({ ...read, ...elsewhere }, edited(here))).toEqual({ ...read, ...elsewhere, ...expected });
});

test.each<[string, Partial<Profile>, Partial<Profile>, Partial<Profile>]>([
  ['nothing typed since', { text: 'ana' }, { text: 'ana' }, {}],
  ['typed on', { text: 'ana' }, { text: 'ana levi' }, { text: 'ana levi' }],
  ['taken back while it was being saved', { isVisible: false }, { isVisible: true }, { isVisible: true }],
  ['another one added', { hobbies: ['dance', 'yoga', 'art'] }, { hobbies: ['dance', 'yoga', 'art', 'tech'] }, { hobbies: ['sport', 'art', 'tech'] }],
])('left to save: %s', (_, sent, now, left) => {
  // The service has written the name its own way, and others have chosen other hobbies.
  const stored: Profile = { ...read, text: 'Ana', isVisible: false, hobbies: ['sport', 'art'] };
  const edits = editsSince(edited(now), edited(sent), stored);
  expect(withEdits(stored, edits)).toEqual({ ...stored, ...left });
  expect(Object.keys(edits)).toEqual(Object.keys(left));
});

test('a list that is changed after a save without an answer comes out the same, whether that has arrived or not', () => {
  const saved = edited({ hobbies: ['yoga', 'art', 'sport'] });
  const edits = editsInDoubt(edited({ hobbies: ['yoga', 'art', 'dance'] }), saved, read);
  for (const now of [read, withEdits(read, saved)]) expect(withEdits(now, edits).hobbies).toEqual(['yoga', 'art', 'dance']);
});
