import type { UrlOpener } from '../phone/openUrl.types';

export const openedUrls: string[] = [];

export const openUrl: UrlOpener['openUrl'] = async (url) => openedUrls.push(url) > 0;
export const openAppSettings: UrlOpener['openAppSettings'] = async () => true;
