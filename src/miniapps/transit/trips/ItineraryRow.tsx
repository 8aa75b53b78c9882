import { StyleSheet } from 'react-native';
import type { TransitItinerary } from '../records';
import { timeSpan } from '@/core/format/direction';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { RideLine } from './RideLine';
import { itineraryTitle, stepIcon } from '../rules/itineraries';
import { formatClockTime, itineraryMinutes } from '../rules/times';

/** One of several itineraries, in short. */
export function ItineraryRow({ itinerary, onChoose }: { itinerary: TransitItinerary; onChoose: () => void }) {
  const { t } = useTranslation();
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
          <RideLine key={index} variant="caption">
            {stepIcon(ride)}
            {ride.line || '-'}
            {timeSpan(formatClockTime(ride.departureTime), formatClockTime(ride.arrivalTime))}
          </RideLine>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: spacing.xs }, title: { fontWeight: '700' } });
