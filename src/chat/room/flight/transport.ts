import { openMaps, openWaze } from '@/core/links/directions';
import { showDialog } from '@/core/ui/over/dialog';
import type { Translate } from '@/i18n';
import { position } from '@/platform/phone/position';

async function whereWeAre(): Promise<string | null> {
  try {
    if (!(await position.askPermission())) return null;
    const { latitude, longitude } = await position.current();
    return `${latitude},${longitude}`;
  } catch {
    return null;
  }
}

/** Lets the user choose the app that shows the way to an airport. */
export function offerTransport(iata: string, t: Translate): void {
  const airport = `${iata} Airport`;
  void showDialog({
    title: t('flightStatus.transportTitle', { iata }),
    buttons: [
      { label: '🟠 Waze', onPress: () => openWaze(`q=${encodeURIComponent(airport)}`) },
      { label: '📍 Google Maps', onPress: async () => openMaps(airport, await whereWeAre()) },
      { label: t('common.cancel'), style: 'cancel' },
    ],
  });
}
