import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import type { NearbyRoom } from '@/core/api/records/discovery';
import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { HeaderButton } from '@/core/ui/HeaderButton';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { ChoiceTiles } from '@/core/ui/fields/ChoiceTiles';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { RadarPulseIcon } from './RadarPulseIcon';
import { useNearbySearch } from './useNearbySearch';

const SMALLEST_RADIUS_KM = 1;
const LARGEST_RADIUS_KM = 20;

const icons = new Map([
  ['flight', '✈️'],
  ['cruise', '🚢'],
  ['concert', '🎤'],
  ['sport', '🏟️'],
  ['other', '💒'],
  ['personal', '👤'],
]);

export function NearbyRoomsScreen({ navigation }: ScreenProps<'NearbyRooms'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { search, state } = useNearbySearch();
  const { rooms, error, isLoading, isScanning } = state;
  const [mode, setMode] = useState<'now' | 'future'>('now');
  const [radiusKm, setRadiusKm] = useState(SMALLEST_RADIUS_KM);
  const [place, setPlace] = useState('');
  const [day, setDay] = useState('');
  const [requested, setRequested] = useState<ReadonlySet<number>>(new Set());

  useEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <HeaderButton
          icon="📥"
          label={t('nav.roomJoinRequests')}
          onPress={() => navigation.navigate('RoomJoinRequests')}
        />
      ),
    });
  }, [navigation, t]);

  async function enter(token: string, { roomId, isPublic }: NearbyRoom): Promise<void> {
    if (isPublic) {
      const joined = await roomDiscoveryApi.joinPublic(token, roomId);
      if (navigation.isFocused()) navigation.navigate('Room', joined);
    } else {
      await roomDiscoveryApi.joinRequest(token, roomId);
      setRequested((before) => new Set(before).add(roomId));
    }
  }

  const searchAround = () => {
    if (place.trim() && !isLoading) void search.searchAround(place.trim(), radiusKm, day.trim() || undefined);
  };

  return (
    <FormPage>
      <ChoiceTiles
        filled
        choices={[
          { key: 'now', label: t('nearbyRooms.modeNow') },
          { key: 'future', label: t('nearbyRooms.modeFuture') },
        ]}
        chosen={mode}
        onChoose={setMode}
      />

      <View style={styles.radius}>
        <RoundButton label="−" onPress={() => setRadiusKm((km) => Math.max(SMALLEST_RADIUS_KM, km - 1))} />
        <Text>{t('nearbyRooms.radiusLabel', { km: radiusKm })}</Text>
        <RoundButton label="+" onPress={() => setRadiusKm((km) => Math.min(LARGEST_RADIUS_KM, km + 1))} />
      </View>

      {mode === 'now' ? (
        <>
          <Pressable
            accessibilityRole="button"
            accessibilityState={{ disabled: isScanning, busy: isScanning }}
            disabled={isScanning}
            onPress={() => void search.scan(radiusKm)}
            style={styles.radar}
          >
            <RadarPulseIcon active={isScanning} size={72} />
            <Text style={styles.bold}>{t(isScanning ? 'nearbyRooms.scanning' : 'nearbyRooms.scanButton')}</Text>
          </Pressable>
          <Button
            variant="ghost"
            label={t('nearbyRooms.searchOnce')}
            disabled={isLoading}
            onPress={() => void search.searchOnce(radiusKm)}
          />
        </>
      ) : (
        <>
          <TextField
            value={place}
            onChangeText={setPlace}
            placeholder={t('nearbyRooms.addressPlaceholder')}
            returnKeyType="search"
            onSubmitEditing={searchAround}
          />
          <TextField value={day} onChangeText={setDay} placeholder={t('nearbyRooms.datePlaceholder')} />
          <Button label={t('nearbyRooms.search')} loading={isLoading} onPress={searchAround} />
        </>
      )}

      <ErrorLine error={error && errorMessage(error.failure, t(error.text))} />
      {isLoading && !isScanning ? <ActivityIndicator color={colors.primary} /> : null}
      {rooms?.length === 0 && !isLoading ? (
        <Text color="secondary" style={styles.empty}>
          {t('nearbyRooms.empty')}
        </Text>
      ) : null}
      {rooms?.map((room) => (
        <RoomFound
          key={room.roomId}
          room={room}
          isRequested={requested.has(room.roomId)}
          enter={enter}
          onFailure={(failure) => search.fail('nearbyRooms.errorJoinRequest', failure)}
        />
      ))}
    </FormPage>
  );
}

interface RoomFoundProps {
  room: NearbyRoom;
  isRequested: boolean;
  enter: (token: string, room: NearbyRoom) => Promise<void>;
  onFailure: (failure: unknown) => void;
}

function RoomFound({ room, isRequested, enter, onFailure }: RoomFoundProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend(onFailure);
  const { isPublic, contextType, locationLabel, distanceKm } = room;
  const distance = t('nearbyRooms.distanceApprox', { km: distanceKm });
  return (
    <ListRow
      icon={icons.get(contextType ?? '') ?? '📍'}
      title={locationLabel || t(isPublic ? 'nearbyRooms.publicRoom' : 'nearbyRooms.privateRoom')}
      detail={isPublic ? distance : `${distance} · ${t('nearbyRooms.privateBadge')}`}
    >
      <Button
        variant={isPublic ? 'primary' : 'ghost'}
        label={t(isPublic ? 'nearbyRooms.join' : isRequested ? 'nearbyRooms.requested' : 'nearbyRooms.requestJoin')}
        disabled={isRequested}
        loading={busy}
        onPress={() => send((token) => enter(token, room))}
        style={styles.enter}
      />
    </ListRow>
  );
}

function RoundButton({ label, onPress }: { label: string; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={[styles.round, { borderColor: colors.border, backgroundColor: colors.surface }]}
    >
      <Text style={styles.sign}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  radius: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.md },
  round: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 22 },
  sign: { fontSize: 22 },
  radar: { alignItems: 'center', gap: spacing.md, padding: spacing.md },
  bold: { fontWeight: '700' },
  empty: { textAlign: 'center' },
  enter: { minHeight: 44, marginTop: spacing.sm },
});
