import type { UrlOpener } from './openUrl.types';

export const openUrl: UrlOpener['openUrl'] = async (url) => {
  if (/^https?:/i.test(url)) {
    const tab = window.open('', '_blank');
    if (!tab) return false;
    tab.opener = null;
    tab.location.href = url;
    return true;
  }
  // The browser keeps these for the mail and phone apps; it says nothing about any other app.
  if (!/^(mailto|tel):/i.test(url)) return false;
  window.location.href = url;
  return true;
};

export const openAppSettings: UrlOpener['openAppSettings'] = async () => false;
