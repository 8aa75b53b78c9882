import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';
import { useSurroundings } from '../../frame/places';
import { impressionChips, type ImpressionCategory } from './impressions';

const REFRESH_MS = 60_000;

/** What members say of the place, and a way to join in. */
export function useImpressions(roomId: number) {
  const { t } = useTranslation();
  const { isSettled } = useSurroundings();
  const { busy, error, setError, send } = useSend(t('roomImpressions.errorPost'), { inPage: true });
  const { data = [], reload } = useLoaded(
    ['impressions', roomId],
    async (access) => (await roomDiscoveryApi.impressions(access, roomId)).impressions,
    { staysHeld: true, onCall: !isSettled },
  );
  usePolling(reload, { everyMs: REFRESH_MS, active: isSettled });

  const post = (category: ImpressionCategory, onPosted: () => void) =>
    send(
      async (token) => {
        if (!(await position.askPermission())) return false;
        const { latitude, longitude } = await position.current();
        await roomDiscoveryApi.postImpression(token, roomId, category, latitude, longitude);
        return true;
      },
      (isPosted) => {
        if (!isPosted) return setError(t('roomImpressions.errorPermission'));
        onPosted();
        void reload();
      },
    );

  return { chips: impressionChips(data), post, isPosting: busy, error };
}
