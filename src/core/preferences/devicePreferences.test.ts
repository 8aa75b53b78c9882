/*
 * Runs the stored preferences against a storage in memory and a clock that the tests move by hand.
 * They cover how stored words are read, how long a search and a snooze last to the millisecond,
 * and how the data of two accounts stay apart.
 */
import { secureStorage } from '@/platform/secureStorage';
import {
  clearAccountPrefs,
  getChatBackgroundStyle,
  getFontSizePreference,
  getPhotosVisibleInFeed,
  getRecoveryReminderCount,
  getVideoSoundEnabled,
  hasLaunchedBefore,
  incrementRecoveryReminderCount,
  isRecoverySnoozed,
  loadTransitSearch,
  markAsLaunched,
  saveTransitSearch,
  setRecoverySnoozedAt,
} from './devicePreferences';
import type { memoryStorage } from '@/platform/testing/memory';

/**
 * The cast gives access to `values`, to plant and inspect raw text, and to `fail`, to make chosen
 * operations break.
 */
const storage = secureStorage as ReturnType<typeof memoryStorage>;
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

beforeEach(() => {
  storage.values.clear();
  jest.useFakeTimers({ now: 1_800_000_000_000 });
});
afterEach(() => jest.useRealTimers());

// In each row the keys of the last object are stored texts and the values are what the reader must
// answer. Case counts: 'FALSE' isn't 'false', so photos stay visible.
test.each([
  ['orvane_photos_inline_7', () => getPhotosVisibleInFeed(7), { missing: true, FALSE: true, '0': true, false: false }],
  ['orvane_font_size_pref', getFontSizePreference, { missing: 'medium', Large: 'medium', large: 'large' }],
  ['orvane_chat_background_pref', getChatBackgroundStyle, { missing: 'animated', none: 'none', odd: 'animated' }],
  ['orvane_video_sound_pref', getVideoSoundEnabled, { missing: false, true: true, yes: false }],
])('%s reads only its known words', async (key, read, answers) => {
  for (const [stored, answer] of Object.entries(answers)) {
    if (stored !== 'missing') storage.values.set(key, stored);
    expect([stored, await read()]).toEqual([stored, answer]);
  }
});

test('the last transit search comes back for three hours', async () => {
  await saveTransitSearch({ origin: 'A' });
  // Exactly 180 minutes still counts, and one millisecond more doesn't.
  jest.advanceTimersByTime(180 * MINUTE);
  expect(await loadTransitSearch()).toMatchObject({ origin: 'A' });
  jest.advanceTimersByTime(1);
  expect(await loadTransitSearch()).toBeNull();
  // Reading an outdated search only hides it; the entry stays in the storage.
  expect(storage.values.has('orvane_transit_search')).toBe(true);
  storage.values.set('orvane_transit_search', '{cut');
  expect(await loadTransitSearch()).toBeNull();
});

test('recovery reminders are counted and snoozed for each account on its own', async () => {
  storage.values.set('orvane_recovery_reminder_count_5', '2');
  expect(await incrementRecoveryReminderCount(5)).toBe(3);
  expect(storage.values.get('orvane_recovery_reminder_count_5')).toBe('3');
  await incrementRecoveryReminderCount(6);
  await markAsLaunched();

  await setRecoverySnoozedAt(5);
  // The snooze ends at exactly seven days, so one millisecond less is the last moment at which it
  // holds.
  jest.advanceTimersByTime(7 * DAY - 1);
  expect(await isRecoverySnoozed(5)).toBe(true);
  expect(await isRecoverySnoozed(6)).toBe(false);
  jest.advanceTimersByTime(1);
  expect(await isRecoverySnoozed(5)).toBe(false);

  // The count is deleted before the snooze. Its failure must neither reject the whole call nor
  // keep the snooze from being deleted.
  storage.fail = (operation, key) => operation === 'delete' && key.includes('count');
  await clearAccountPrefs(5);
  storage.fail = () => false;
  expect(storage.values.has('orvane_recovery_snoozed_at_5')).toBe(false);
  // What belongs to account 6, and the launch marker of the device, must outlive the clearing of
  // account 5.
  expect(await getRecoveryReminderCount(6)).toBe(1);
  expect(await hasLaunchedBefore()).toBe(true);
});
