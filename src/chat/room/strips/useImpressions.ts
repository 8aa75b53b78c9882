import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';
import { impressionChips, type ImpressionCategory } from './impressions';

const REFRESH_MS = 60_000;

/** What members say of the place, and a way to join in. */
export function useImpressions(roomId: number, mayLoad: boolean) {
  const { token } = useAuth();
  const { t } = useTranslation();
  const isFocused = useIsFocused();
  const { busy, run } = useBusyAction();
  const [error, setError] = useState<string | null>(null);
  const { data = [], reload } = useLoaded(
    ['impressions', roomId],
    async (access) => (await roomDiscoveryApi.impressions(access, roomId)).impressions,
    { remembered: true, onCall: !mayLoad },
  );
  usePolling(reload, { everyMs: REFRESH_MS, active: mayLoad, paused: !isFocused });

  async function post(category: ImpressionCategory, onPosted: () => void): Promise<void> {
    if (!token) return;
    await run(
      async () => {
        setError(null);
        if (!(await position.askPermission())) return setError(t('roomImpressions.errorPermission'));
        const { latitude, longitude } = await position.current();
        await roomDiscoveryApi.postImpression(token, roomId, category, latitude, longitude);
        onPosted();
        void reload();
      },
      (failure) => setError(errorMessage(failure, t('roomImpressions.errorPost'))),
    );
  }

  return { chips: impressionChips(data), post, isPosting: busy, error };
}
