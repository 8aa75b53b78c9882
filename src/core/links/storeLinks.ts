import { settings } from '@/platform/settings';

export const PLAY_STORE_URL = settings.storeUrl;
/** The other store doesn't have the app. */
export const APP_STORE_URL = null;

export const storeDownloadUrl = (): string => PLAY_STORE_URL;
