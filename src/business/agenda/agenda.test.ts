import { ApiError } from '@/core/api/ApiError';
import type { AgendaMeeting } from './records';
import { buildPayload, EMPTY_MEETING_FORM, formOf, formOfExtracted, isFormValid } from './meetingForm';
import { groupByDate, groupHeading, needsZoomAccount, statusOf, whenAndWhere } from './meetings';

const meeting = (fields: Partial<AgendaMeeting>) => ({ id: 1, start_time: '09:00:00', ...fields }) as AgendaMeeting;

test('meetings stand under their day, the earliest day first, in the order of the service', () => {
  const groups = groupByDate([
    meeting({ id: 1, meeting_date: '2026-10-02', start_time: '16:00' }),
    meeting({ id: 2, meeting_date: '2026-09-30' }),
    meeting({ id: 3, meeting_date: '2026-10-02', start_time: '08:00' }),
    meeting({ id: 4, meeting_date: '' }),
  ]);
  expect(groups.map((group) => [groupHeading(group), ...group.data.map(({ id }) => id)])).toEqual([
    ['—', 4],
    ['30/09/2026', 2],
    ['02/10/2026', 1, 3],
  ]);
});

test('a card tells when and where, and keeps its looks for a status of tomorrow', () => {
  expect(whenAndWhere(meeting({ end_time: '10:30:00', location: 'Bureau' }))).toBe('\u206609:00 → 10:30\u2069  ·  📍 \u2068Bureau\u2069');
  expect(whenAndWhere(meeting({}))).toBe('09:00');
  expect(statusOf('postponed')).toEqual({ label: undefined, background: '#eff6ff', text: '#1d4ed8' });
});

test.each([
  [{}, true],
  [{ meeting_date: ' 2026-02-31 ', end_time: '07:00' }, true],
  [{ meeting_date: '2026-9-15' }, false],
  [{ start_time: '9:30' }, false],
  [{ start_time: '24:00' }, false],
  [{ end_time: '18:00:00' }, false],
])('dates and times are checked as they are written: %j', (fields, valid) => {
  const form = { ...EMPTY_MEETING_FORM, meeting_date: '2026-09-15', start_time: '09:30', ...fields };
  expect(isFormValid(form)).toBe(valid);
});

test('a stored meeting comes back as it was, an untouched new one with what the service expects', () => {
  const stored = formOf(meeting({ title: 'Pose', meeting_date: '2026-10-02', duration_minutes: 0, notes: ' a ' }));
  expect(buildPayload(stored)).toMatchObject({ title: 'Pose', start_time: '09:00', duration_minutes: 0, notes: ' a ' });
  expect(buildPayload(formOf(null))).toMatchObject({
    duration_minutes: null,
    meeting_type: 'in_person',
    status: 'scheduled',
    location: '',
  });
});

test('what was understood of a message fills the form and takes nothing away', () => {
  const extracted = { title: '', start_time: '14:00:00', duration_minutes: 0, meeting_type: 'lunch', location: 'Bureau' };
  expect(formOfExtracted(extracted)).toEqual({ start_time: '14:00:00', duration_minutes: '0', location: 'Bureau' });
});

test.each([
  [new ApiError('Paiement requis', 402), true],
  [new ApiError('Erreur 500', 500, false, null, { code: 'zoom_not_connected' }), true],
  [new ApiError('zoom_not_connected', 400), true],
  [new ApiError('Délai dépassé', 0), false],
])('a missing Zoom account is told from any other failure: %s', (failure, missing) => {
  expect(needsZoomAccount(failure)).toBe(missing);
});
