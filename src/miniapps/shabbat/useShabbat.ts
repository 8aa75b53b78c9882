import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';
import type { ShabbatSettings } from './records';
import type { PlaceSuggestion } from '@/core/api/records/rooms';
import { shabbatApi } from './shabbatApi';
import { latestRequest } from '@/core/hooks/useLatestRequest';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation, type TextKey } from '@/i18n';
import { position } from '@/platform/phone/position';

const MOST_DAYS_BEFORE = 6;

/** Whoever leaves while the phone looks for the place still wants it, unless they come back and choose another one. */
const beginPlace = latestRequest();

/** The next Shabbat at the user's place, and when they want to be reminded. The service stores it all. */
export function useShabbat() {
  const { t, language } = useTranslation();
  const loaded = useLoaded(['shabbat', language], shabbatApi.getSettings);
  const [error, setError] = useState<string | null>(null);
  const tell = (text: TextKey) => (failure: unknown) => setError(errorMessage(failure, t(text)));
  const locating = useSend(tell('shabbat.errorLocate'));
  const placing = useSend(tell('shabbat.errorLocate'));
  const changing = useSend(tell('shabbat.errorSave'));
  const settings = loaded.data?.settings;

  function useCurrentPosition(): void {
    setError(null);
    locating.send(async (token) => {
      const isWanted = beginPlace();
      if (!(await position.askPermission())) throw new ReadableError(t('shabbat.errorPermission'));
      const { latitude, longitude } = await position.current();
      // A city may have been chosen while the phone was looking.
      if (!isWanted()) return;
      const place = { lat: latitude, lng: longitude, locationLabel: null, source: 'auto' } as const;
      const { success } = await shabbatApi.updateSettings(token, place);
      if (success !== true) throw new Error('The place was not taken');
    }, loaded.reload);
  }

  function pickManualPlace({ name, lat, lon }: PlaceSuggestion): void {
    setError(null);
    beginPlace();
    const place = { lat, lng: lon, locationLabel: name, source: 'manual' } as const;
    placing.send((token) => shabbatApi.updateSettings(token, place), loaded.reload);
  }

  /** Shown once the service has taken it: a reminder that never comes would be worse than a slow switch. */
  function changeReminder(
    change: { reminderEnabled: boolean } | { reminderDaysBefore: number },
    shown: Partial<ShabbatSettings>,
  ): void {
    setError(null);
    changing.send(
      (token) => shabbatApi.updateSettings(token, change),
      () => loaded.change((now) => ({ ...now, settings: { ...now.settings, ...shown } })),
    );
  }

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
      changeReminder({ reminderEnabled }, { shabbat_reminder_enabled: reminderEnabled });
    },
    changeDaysBefore(delta: number) {
      if (!settings) return;
      const before = settings.shabbat_reminder_days_before;
      const reminderDaysBefore = Math.min(MOST_DAYS_BEFORE, Math.max(0, before + delta));
      if (reminderDaysBefore === before) return;
      changeReminder({ reminderDaysBefore }, { shabbat_reminder_days_before: reminderDaysBefore });
    },
  };
}
