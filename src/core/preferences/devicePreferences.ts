/*
 * Keeps small preferences and markers as text in `secureStorage`, some for the device, others for
 * a room or an account. Every access builds its key through `keys`. The readers turn missing or
 * unexpected text into a default, so callers needn't check what was stored. Searches and snoozes
 * carry the time of writing and run out when read, without being deleted. `clearAccountPrefs`
 * removes what is kept for an account and leaves the device's own settings.
 */
import { secureStorage } from '@/platform/secureStorage';

export type FontSizePreference = 'small' | 'medium' | 'large';
export type ChatBackgroundStyle = 'none' | 'static' | 'animated';
type Id = string | number;

const HOUR_MS = 3_600_000;
const TRANSIT_SEARCH_LIFETIME_MS = 3 * HOUR_MS;
const RECOVERY_SNOOZE_MS = 7 * 24 * HOUR_MS;

/**
 * These names are what is found on the device: after a change to one, the values already stored
 * under the old name are no longer read.
 */
const keys = {
  transitSearch: 'orvane_transit_search',
  trainPreference: 'orvane_transit_train_pref',
  fontSize: 'orvane_font_size_pref',
  chatBackground: 'orvane_chat_background_pref',
  videoSound: 'orvane_video_sound_pref',
  launched: 'orvane_has_launched_before',
  invoiceCamera: 'orvane_invoice_camera_pending',
  photosInFeed: (roomId: Id) => `orvane_photos_inline_${roomId}`,
  recoveryReminders: (userId?: Id | null) => accountKey('orvane_recovery_reminder_count', userId),
  walletDocuments: (userId: Id) => accountKey('orvane_wallet_documents', userId),
  recoverySnoozed: (userId?: Id | null) => accountKey('orvane_recovery_snoozed_at', userId),
};

/**
 * Undefined, null and the empty text all share the bare key. User 5 gets
 * 'orvane_recovery_snoozed_at_5', for example.
 */
function accountKey(base: string, userId?: Id | null): string {
  return userId === undefined || userId === null || userId === '' ? base : `${base}_${userId}`;
}

const read = (key: string) => secureStorage.getItem(key);
/**
 * Booleans are stored as 'true' and 'false', the very words that the readers compare with.
 */
const write = (key: string, value: string | number | boolean) => secureStorage.setItem(key, String(value));

/**
 * Visible unless the exact word 'false' is stored, so a room without a choice shows its photos.
 */
export const getPhotosVisibleInFeed = async (roomId: Id) => (await read(keys.photosInFeed(roomId))) !== 'false';
export const setPhotosVisibleInFeed = (roomId: Id, visible: boolean) => write(keys.photosInFeed(roomId), visible);

/**
 * `savedAt` comes after the spread and so replaces a field of that name in the search itself.
 */
export const saveTransitSearch = (search: object) =>
  write(keys.transitSearch, JSON.stringify({ ...search, savedAt: Date.now() }));

/** The last search, as its screen saved it, while it is still of use. */
export async function loadTransitSearch<Search extends object>(): Promise<(Search & { savedAt: number }) | null> {
  // Stands outside the `try`: a storage that fails rejects the call, while only broken JSON turns
  // into null.
  const text = await read(keys.transitSearch);
  try {
    const search = text ? JSON.parse(text) : null;
    // A search without a usable `savedAt` gives NaN, for which the comparison is false, and so
    // counts as outdated. An age of exactly 10,800,000 ms is still accepted.
    return search && Date.now() - search.savedAt <= TRANSIT_SEARCH_LIFETIME_MS ? search : null;
  } catch {
    return null;
  }
}

export const clearTransitSearch = () => secureStorage.deleteItem(keys.transitSearch);

export const getTrainPreference = async () => (await read(keys.trainPreference)) !== 'false';
export const setTrainPreference = (allowed: boolean) => write(keys.trainPreference, allowed);

export async function getFontSizePreference(): Promise<FontSizePreference> {
  // The stored text may be anything, so only the two other sizes are recognised by name and the
  // rest becomes 'medium'.
  const kept = await read(keys.fontSize);
  return kept === 'small' || kept === 'large' ? kept : 'medium';
}
export const setFontSizePreference = (preference: FontSizePreference) => write(keys.fontSize, preference);

export async function getChatBackgroundStyle(): Promise<ChatBackgroundStyle> {
  const kept = await read(keys.chatBackground);
  return kept === 'none' || kept === 'static' ? kept : 'animated';
}
export const setChatBackgroundStyle = (style: ChatBackgroundStyle) => write(keys.chatBackground, style);

/**
 * Off by default, unlike the photos and the train preference: only the exact word 'true' turns it
 * on.
 */
export const getVideoSoundEnabled = async () => (await read(keys.videoSound)) === 'true';
export const setVideoSoundEnabled = (enabled: boolean) => write(keys.videoSound, enabled);

export const hasLaunchedBefore = async () => Boolean(await read(keys.launched));
export const markAsLaunched = () => write(keys.launched, true);

export async function getRecoveryReminderCount(userId?: Id | null): Promise<number> {
  // A missing entry becomes '0', and text that isn't a number gives NaN, which `|| 0` turns into
  // 0.
  return Number.parseInt((await read(keys.recoveryReminders(userId))) ?? '0', 10) || 0;
}

/**
 * Returns the new count only after it has been written, so a failed write rejects instead of
 * reporting a count that wasn't kept.
 */
export async function incrementRecoveryReminderCount(userId?: Id | null): Promise<number> {
  const count = (await getRecoveryReminderCount(userId)) + 1;
  await write(keys.recoveryReminders(userId), count);
  return count;
}

export const setRecoverySnoozedAt = (userId?: Id | null) => write(keys.recoverySnoozed(userId), Date.now());

export async function isRecoverySnoozed(userId?: Id | null): Promise<boolean> {
  // Without a stored time this is NaN, and the comparison below is then false: an account that
  // never snoozed isn't snoozed.
  const snoozedAt = Number.parseInt((await read(keys.recoverySnoozed(userId))) ?? '', 10);
  return Date.now() - snoozedAt < RECOVERY_SNOOZE_MS;
}

/**
 * Stored as '1', the one text that `loadInvoiceCameraPending` takes for a yes.
 */
export const saveInvoiceCameraPending = () => write(keys.invoiceCamera, 1);
export const loadInvoiceCameraPending = async () => (await read(keys.invoiceCamera)) === '1';
export const clearInvoiceCameraPending = () => deleteQuietly(keys.invoiceCamera);

/** What the wallet held last, for the counter without a network. */
export const saveWalletDocuments = (userId: Id, documents: readonly object[]) =>
  write(keys.walletDocuments(userId), JSON.stringify(documents));

export async function loadWalletDocuments<Document extends object>(userId: Id): Promise<Document[] | null> {
  try {
    // A missing entry is parsed as the text 'null' and ends as null, whereas a stored empty list
    // comes back as []. Only the list itself is checked, not the shape of its documents.
    const documents: unknown = JSON.parse((await read(keys.walletDocuments(userId))) ?? 'null');
    return Array.isArray(documents) ? documents : null;
  } catch {
    return null;
  }
}

/**
 * Without a user the wallet is skipped, as its key needs an id, while the reminder count and the
 * snooze are cleared under their bare keys. Each deletion swallows its own failure, so the next
 * one still runs.
 */
export async function clearAccountPrefs(userId?: Id | null): Promise<void> {
  if (userId) await deleteQuietly(keys.walletDocuments(userId));
  await deleteQuietly(keys.recoveryReminders(userId));
  await deleteQuietly(keys.recoverySnoozed(userId));
}

async function deleteQuietly(key: string): Promise<void> {
  try {
    await secureStorage.deleteItem(key);
  } catch {
    // A leftover marker does no harm.
  }
}
