import { type DatingForm, formOf, readDatingForm } from './datingForm';

const complete: DatingForm = {
  ...formOf(null),
  gender: 'woman',
  orientation: 'bi',
  seekingGenders: ['man'],
  religion: 'none',
  relationshipIntent: 'serious',
};

test.each<[string, Partial<DatingForm>]>([
  ['dating.errorIncomplete', { seekingGenders: [] }],
  ['dating.errorIncomplete', { relationshipIntent: null, religion: 'jewish' }],
  ['dating.errorReligiosityRequired', { religion: 'jewish', dateOfBirth: '' }],
  ['profile.errorInvalidDob', { dateOfBirth: '12/13/1990' }],
])('%s', (problem, change) => {
  expect(readDatingForm({ ...complete, ...change }, true)).toEqual({ problem });
});

test('empty wishes are the usual ones, and a birthday goes along only where there is none', () => {
  const form = { ...complete, minAge: '', maxAge: '0', maxDistance: '250', bio: '  ', religiosityLevel: 'orthodox' };
  const usual = { minAgePref: 18, maxAgePref: 99, maxDistanceKm: 250, bio: null, religiosityLevel: null };
  expect(readDatingForm({ ...form, dateOfBirth: '02/01/1990' }, true)).toMatchObject({
    profile: { ...usual, dateOfBirth: '1990-01-02' },
  });
  expect(readDatingForm(form, false)).toMatchObject({ profile: { ...usual, dateOfBirth: undefined } });
});
