import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RideOffer } from '@/core/api/records/discovery';
import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { isSameText } from '@/core/attempts';
import { isolated } from '@/core/format/direction';
import { readNumber } from '@/core/format/numbers';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { openMaps, openWaze } from '@/core/links/directions';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { ChoiceTiles } from '@/core/ui/fields/ChoiceTiles';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface TravelSectionProps {
  roomId: number;
  latitude: number | null;
  longitude: number | null;
}

/** The way to a room's place, and who takes whom along. */
export function TravelSection({ roomId, latitude, longitude }: TravelSectionProps) {
  const { t } = useTranslation();
  const { send } = useSend(() => {}, { several: true });
  const place = latitude === null || longitude === null ? null : `${latitude},${longitude}`;
  const { data, failure, reload } = useLoaded(['rides', roomId], async (access) => {
    return (await roomDiscoveryApi.rideOffers(access, roomId)).rideOffers;
  });

  const showInterest = ({ id }: RideOffer) => send((token) => roomDiscoveryApi.rideInterest(token, id), reload);

  return (
    <>
      <Text variant="h3">{t('roomTravel.title')}</Text>
      {place ? (
        <View style={styles.sides}>
          <Button variant="ghost" label="🚗 Waze" onPress={() => void openWaze(`ll=${place}`)} style={styles.side} />
          <Button
            variant="ghost"
            label="📍 Maps"
            onPress={() => void openMaps(place)}
            style={styles.side}
          />
        </View>
      ) : (
        <Text color="secondary">{t('roomTravel.noLocation')}</Text>
      )}
      <Text variant="caption" color="secondary">
        {t('roomTravel.carpoolSubtitle')}
      </Text>
      {failure ? <LoadFailure compact failure={failure} onRetry={reload} /> : null}
      {data?.map((ride) => (
        <RideCard key={ride.id} ride={ride} onInterest={() => showInterest(ride)} />
      ))}
      <RideForm roomId={roomId} onPublished={reload} />
    </>
  );
}

function RideCard({ ride, onInterest }: { ride: RideOffer; onInterest: () => void }) {
  const { t } = useTranslation();
  const { driver_name, seats_available: count, meeting_point_label, suggested_contribution } = ride;
  const isRequest = ride.offer_type === 'request';
  return (
    <Card style={styles.ride}>
      <Text style={styles.bold}>
        {`${isRequest ? '🙋' : '🚗'} ${driver_name} · ${t(isRequest ? 'roomTravel.seatsNeeded' : 'roomTravel.seats', { count })}`}
      </Text>
      <Text color="secondary">
        {`📍 ${isolated(meeting_point_label)}${suggested_contribution ? ` · ${suggested_contribution}` : ''}`}
      </Text>
      {ride.i_am_interested ? (
        <Text color="link">{t('roomTravel.interested')}</Text>
      ) : (
        <Button
          variant="ghost"
          label={t(isRequest ? 'roomTravel.iCanDrive' : 'roomTravel.imInterested')}
          onPress={onInterest}
        />
      )}
    </Card>
  );
}

function RideForm({ roomId, onPublished }: { roomId: number; onPublished: () => Promise<void> }) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const [offerType, setOfferType] = useState<'offer' | 'request'>('offer');
  const [seats, setSeats] = useState('');
  const [meetingPoint, setMeetingPoint] = useState('');
  const [contribution, setContribution] = useState('');

  const { busy, error, send } = useSend(t('roomTravel.errorCreateOffer'), { inPage: true });

  function publish(): void {
    const seatsAvailable = readNumber(seats);
    const meetingPointLabel = meetingPoint.trim();
    if (!meetingPointLabel || !seatsAvailable) return;
    const suggestedContribution = contribution.trim() || undefined;
    const ride = { seatsAvailable, meetingPointLabel, suggestedContribution, offerType };
    send(
      (token) => roomDiscoveryApi.createRideOffer(token, roomId, ride),
      () => {
        setSeats('');
        setMeetingPoint('');
        setContribution('');
        setIsOpen(false);
        void onPublished();
      },
      {
        attempt: {
          place: `ride to room ${roomId}`,
          of: [ride],
          async find(token) {
            const { rideOffers } = await roomDiscoveryApi.rideOffers(token, roomId);
            return rideOffers.filter(
              (one) =>
                isSameText(one.meeting_point_label, meetingPointLabel) &&
                one.offer_type === offerType &&
                one.seats_available === seatsAvailable,
            );
          },
        },
      },
    );
  }

  if (!isOpen) return <Button variant="ghost" label={t('roomTravel.proposeRide')} onPress={() => setIsOpen(true)} />;
  const isRequest = offerType === 'request';
  return (
    <Card style={styles.form}>
      <ErrorLine error={error} />
      <ChoiceTiles
        filled
        label={t('roomTravel.proposeRide')}
        choices={[
          { key: 'offer', label: t('roomTravel.typeOffer') },
          { key: 'request', label: t('roomTravel.typeRequest') },
        ]}
        chosen={offerType}
        onChoose={setOfferType}
      />
      <TextField
        value={seats}
        onChangeText={setSeats}
        keyboardType="number-pad"
        placeholder={t(isRequest ? 'roomTravel.seatsNeededPlaceholder' : 'roomTravel.seatsPlaceholder')}
      />
      <TextField
        value={meetingPoint}
        onChangeText={setMeetingPoint}
        placeholder={t('roomTravel.meetingPointPlaceholder')}
      />
      <TextField
        value={contribution}
        onChangeText={setContribution}
        placeholder={t('roomTravel.contributionPlaceholder')}
      />
      <Button label={t('roomTravel.publish')} loading={busy} onPress={publish} />
    </Card>
  );
}

const styles = StyleSheet.create({
  sides: { flexDirection: 'row', gap: spacing.sm },
  side: { flex: 1 },
  ride: { gap: spacing.xs },
  bold: { fontWeight: '600' },
  form: { gap: spacing.md },
});
