import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { roomsApi } from '@/core/api/roomsApi';
import { isoToDdmmyyyy } from '@/core/format/dates';
import { useArrows } from '@/core/hooks/useArrows';
import { spacing } from '@/core/theme/scales';
import { AddressSearchField } from '@/core/ui/fields/AddressSearchField';
import { Button } from '@/core/ui/Button';
import { DateField } from '@/core/ui/fields/DateField';
import { showError } from '@/core/ui/over/showError';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { readRoomDates } from '../roomDates';
import { RoomSwitch } from './RoomSwitch';
import type { RoomSettings } from './useRoomSettings';

/** What is being edited, which outlives a look at another tab. */
export function usePlaceForms() {
  const [isPlaceOpen, setIsPlaceOpen] = useState(false);
  const [dates, setDates] = useState<{ start: string; end: string } | null>(null);
  return { isPlaceOpen, setIsPlaceOpen, dates, setDates };
}

interface PlaceTabProps {
  settings: RoomSettings;
  forms: ReturnType<typeof usePlaceForms>;
}

export function PlaceTab({ settings, forms }: PlaceTabProps) {
  const { t } = useTranslation();
  const { roomId, room } = settings;
  const isFindable = room.discovery_enabled !== false;
  return (
    <>
      <Section>
        <RoomSwitch
          settings={settings}
          kind="discovery"
          title={t('roomSettings.discoveryLabel')}
          detail={t('roomSettings.discoveryHint')}
          value={isFindable}
          write={(token) => roomDiscoveryApi.setDiscoveryEnabled(token, roomId, !isFindable)}
          facts={() => ({ discovery_enabled: !isFindable })}
          failureText="roomSettings.errorDiscovery"
        />
      </Section>
      {room.context_type === 'other' ? (
        <>
          <Place settings={settings} forms={forms} />
          <Dates settings={settings} forms={forms} />
        </>
      ) : null}
    </>
  );
}

function Place({ settings: { roomId, room, isBusy, change }, forms }: PlaceTabProps) {
  const { t } = useTranslation();
  return (
    <Section title={t('roomSettings.locationLabel')}>
      {forms.isPlaceOpen ? (
        <>
          <AddressSearchField
            initialValue={room.location_label ?? ''}
            placeholder={t('addTicket.locationPlaceholder')}
            editable={!isBusy('place')}
            onSelect={({ name, lat, lon }) =>
              void change(
                'place',
                async (token) => {
                  await roomsApi.setLocation(token, roomId, { locationLabel: name, latitude: lat, longitude: lon });
                  forms.setIsPlaceOpen(false);
                  return { location_label: name, latitude: lat, longitude: lon };
                },
                'roomSettings.errorLocation',
              )
            }
          />
          <Button key="cancel" variant="ghost" label={t('common.cancel')} onPress={() => forms.setIsPlaceOpen(false)} />
        </>
      ) : (
        <>
          <Text color={room.location_label ? undefined : 'secondary'}>
            {room.location_label || t('roomSettings.locationNone')}
          </Text>
          <Button variant="ghost" label={t('roomSettings.locationEdit')} onPress={() => forms.setIsPlaceOpen(true)} />
        </>
      )}
    </Section>
  );
}

function Dates({ settings: { roomId, room, isBusy, change }, forms: { dates, setDates } }: PlaceTabProps) {
  const { t } = useTranslation();
  const { onward } = useArrows();
  const [start, end] = [isoToDdmmyyyy(room.flight_date), isoToDdmmyyyy(room.end_date)];
  const isSaving = isBusy('dates');

  if (!dates) {
    return (
      <Section title={t('roomSettings.dateLabel')}>
        <Text>{end ? `${start} ${onward} ${end}` : start}</Text>
        <Button variant="ghost" label={t('roomSettings.locationEdit')} onPress={() => setDates({ start, end })} />
      </Section>
    );
  }

  const save = (typed: { start: string; end: string }) => {
    const read = readRoomDates(typed.start, typed.end);
    if (read.problem) {
      return showError(t(`addTicket.${read.problem}`));
    }
    void change(
      'dates',
      async (token) => {
        const answer = await roomsApi.setDate(token, roomId, read.start, read.end);
        setDates(null);
        return { flight_date: read.start, end_date: read.end ?? null, ...answer.room };
      },
      'roomSettings.errorDate',
    );
  };
  return (
    <Section title={t('roomSettings.dateLabel')}>
      <DateField
        value={dates.start}
        onChange={(next) => setDates({ ...dates, start: next })}
        placeholder="JJ/MM/AAAA"
        accessibilityLabel={t('roomSettings.dateLabel')}
        editable={!isSaving}
      />
      <DateField
        label={t('addTicket.endDateLabel')}
        value={dates.end}
        onChange={(next) => setDates({ ...dates, end: next })}
        placeholder={t('addTicket.endDatePlaceholder')}
        editable={!isSaving}
      />
      <View style={styles.buttons}>
        <Button
          variant="ghost"
          label={t('common.cancel')}
          disabled={isSaving}
          onPress={() => setDates(null)}
          style={styles.button}
        />
        <Button label={t('common.save')} loading={isSaving} onPress={() => save(dates)} style={styles.button} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.sm },
  button: { flex: 1 },
});
