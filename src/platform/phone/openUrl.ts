import { Linking } from 'react-native';
import type { UrlOpener } from './openUrl.types';

const succeeds = (opening: Promise<unknown>) =>
  opening.then(
    () => true,
    () => false,
  );

export const openUrl: UrlOpener['openUrl'] = (url) => succeeds(Linking.openURL(url));
export const openAppSettings: UrlOpener['openAppSettings'] = () => succeeds(Linking.openSettings());
