import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import type { ShabbatSettings } from '@/core/api/records/miniapps';
import type { PlaceSuggestion } from '@/core/api/records/rooms';
import { shabbatApi } from '@/core/api/shabbatApi';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useTranslation, type TextKey } from '@/i18n';
import { position } from '@/platform/phone/position';

const MOST_DAYS_BEFORE = 6;

/** The next Shabbat at the user's place, and when they want to be reminded. The service keeps it all. */
export function useShabbat() {
  const { t, language } = useTranslation();
  const { token } = useAuth();
  const loaded = useLoaded(['shabbat', language], shabbatApi.getSettings);
  const [error, setError] = useState<string | null>(null);
  const beginPlace = useLatestRequest();
  const locating = useBusyAction();
  const placing = useBusyAction();
  const changing = useBusyAction();
  const settings = loaded.data?.settings;

  const failing = (text: TextKey) => (failure: unknown) => setError(errorMessage(failure, t(text)));

  const useCurrentPosition = () =>
    locating.run(async () => {
      if (!token) return;
      setError(null);
      const isWanted = beginPlace();
      if (!(await position.askPermission())) {
        setError(t('shabbat.errorPermission'));
        return;
      }
      const { latitude, longitude } = await position.current();
      // A city may have been chosen while the phone was looking.
      if (!isWanted()) return;
      const place = { lat: latitude, lng: longitude, locationLabel: null, source: 'auto' } as const;
      const { success } = await shabbatApi.updateSettings(token, place);
      if (success !== true) throw new Error('The place was not taken');
      await loaded.reload();
    }, failing('shabbat.errorLocate'));

  const pickManualPlace = ({ name, lat, lon }: PlaceSuggestion) =>
    placing.run(async () => {
      if (!token) return;
      setError(null);
      beginPlace();
      await shabbatApi.updateSettings(token, { lat, lng: lon, locationLabel: name, source: 'manual' });
      await loaded.reload();
    }, failing('shabbat.errorLocate'));

  /** Shown once the service has taken it: a reminder that never comes would be worse than a slow switch. */
  const changeReminder = (change: { reminderEnabled: boolean } | { reminderDaysBefore: number }, shown: Partial<ShabbatSettings>) =>
    changing.run(async () => {
      if (!token) return;
      setError(null);
      await shabbatApi.updateSettings(token, change);
      loaded.change((now) => ({ ...now, settings: { ...now.settings, ...shown } }));
    }, failing('shabbat.errorSave'));

  return {
    loaded,
    error,
    isLocating: locating.busy,
    isPlacing: placing.busy,
    isChanging: changing.busy || placing.busy,
    useCurrentPosition,
    pickManualPlace,
    toggleReminder: () => {
      if (!settings) return;
      const reminderEnabled = !settings.shabbat_reminder_enabled;
      void changeReminder({ reminderEnabled }, { shabbat_reminder_enabled: reminderEnabled });
    },
    changeDaysBefore(delta: number) {
      if (!settings) return;
      const before = settings.shabbat_reminder_days_before;
      const reminderDaysBefore = Math.min(MOST_DAYS_BEFORE, Math.max(0, before + delta));
      if (reminderDaysBefore === before) return;
      void changeReminder({ reminderDaysBefore }, { shabbat_reminder_days_before: reminderDaysBefore });
    },
  };
}
