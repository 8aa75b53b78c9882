/*
 * Loads the stops of one line, asked for by route and boarding stop, and hands them to
 * StopSequenceList with both ends of the ride. Until there is data it shows a spinner, or a retry
 * once loading has failed.
 */
import type { TransitId } from '../records';
import { transitApi } from '../transitApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Waiting } from '../parts/Waiting';
import { StopSequenceList } from './StopSequenceList';

interface RouteStopsDetailProps {
  routeId: TransitId;
  fromStopId: TransitId;
  toStopId?: TransitId | null;
}

/** The stops of a line, for a ride that begins at one of them. */
export function RouteStopsDetail({ routeId, fromStopId, toStopId }: RouteStopsDetailProps) {
  const { t } = useTranslation();
  const { data, failure, reload } = useLoaded(
    ['transit stops of a line', routeId, fromStopId],
    async (token) => (await transitApi.routeStops(token, routeId, fromStopId)).stops,
    { onFocus: false },
  );
  if (data === undefined) {
    return failure ? <LoadFailure compact message={t('transit.routeStopsError')} onRetry={reload} /> : <Waiting />;
  }
  // An empty answer gets the same words as a failure but no retry, since the request itself went
  // through.
  if (data.length === 0) return <Text color="secondary">{t('transit.routeStopsError')}</Text>;
  return <StopSequenceList stops={data} staticCurrentStopId={fromStopId} staticDestinationStopId={toStopId} />;
}
