import { StyleSheet } from 'react-native';
import type { TransitItinerary } from '@/core/api/records/transit';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { useSigns } from '../parts/signs';
import { itineraryTitle, stepIcon } from '../rules/itineraries';
import { formatClockTime, itineraryMinutes } from '../rules/times';

/** One of several itineraries, in short. */
export function ItineraryRow({ itinerary, onChoose }: { itinerary: TransitItinerary; onChoose: () => void }) {
  const { t } = useTranslation();
  const { onward } = useSigns();
  const { icon, text } = itineraryTitle(itinerary);
  return (
    <Card onPress={onChoose} style={styles.card}>
      <Text style={styles.title}>
        {icon} {t(text)}
      </Text>
      <Text color="secondary">{t('transit.totalDuration', { duration: itineraryMinutes(itinerary) })}</Text>
      {itinerary.steps
        .filter(({ mode }) => mode === 'transit')
        .map((ride, index) => (
          <Text key={index} variant="caption">
            {stepIcon(ride)} {ride.line || '-'} {formatClockTime(ride.departureTime)} {onward}{' '}
            {formatClockTime(ride.arrivalTime)}
          </Text>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: spacing.xs }, title: { fontWeight: '700' } });
