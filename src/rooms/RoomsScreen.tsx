import { useLayoutEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { askMessagesAhead } from '@/core/api/messagesAhead';
import type { RoomTicket } from '@/core/api/records/rooms';
import { useAuth } from '@/core/auth/useAuth';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { EmptyState } from '@/core/ui/EmptyState';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Pending } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { RoomList } from './RoomList';
import type { RoomRowActions } from './RoomRow';
import { HeaderButtons, HeaderMascot, useTitleSpace } from './RoomsHeader';
import { RoomsMenu } from './RoomsMenu';
import { RoomTabs } from './RoomTabs';
import type { RoomsRow, RoomTab } from './roomRows';
import { useRooms } from './useRooms';

export function RoomsScreen({ navigation }: ScreenProps<'Rooms'>) {
  const { colors } = useTheme();
  const { token } = useAuth();
  const { t } = useTranslation();
  const [tab, setTab] = useState<RoomTab>('active');
  const [query, setQuery] = useState('');
  const { loaded, archive, leave, toggleMute } = useRooms(tab);
  const { data: rows, failure, reload } = loaded;

  const showsTitle = useTitleSpace();
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: showsTitle ? undefined : '',
      headerLeft: () => <HeaderMascot navigation={navigation} />,
      headerRight: () => <HeaderButtons navigation={navigation} />,
    });
  }, [navigation, showsTitle]);

  async function confirmLeaving(row: RoomTicket): Promise<void> {
    const { label } = contextTypeDefinition(t, row.context_type);
    const isSure = await confirm({
      title: t('rooms.leaveConfirmTitle'),
      message: t('rooms.leaveConfirmBody', { label }),
      yes: t('rooms.leaveConfirmAction'),
      isDestructive: true,
    });
    if (isSure) await leave(row);
  }

  const actions: RoomRowActions = {
    open: ({ room_id, flight_number, flight_date, end_date, context_type, isSalon }: RoomsRow) => {
      askMessagesAhead(token, room_id);
      navigation.navigate('Room', {
        roomId: room_id,
        flightNumber: flight_number,
        flightDate: flight_date,
        endDate: end_date,
        contextType: context_type,
        isSalon,
      });
    },
    openSettings: ({ room_id }) => navigation.navigate('RoomSettings', { roomId: room_id }),
    toggleMute,
    archive,
    leave: confirmLeaving,
  };

  const addTicket = () => navigation.navigate('AddTicket');
  const joinByCode = () => navigation.navigate('JoinByCode');
  const chooseWayIn = () =>
    showDialog({
      title: '',
      buttons: [
        { label: t('rooms.addTicket'), onPress: addTicket },
        { label: t('rooms.joinByCode'), onPress: joinByCode },
        { label: t('rooms.joinTeam'), onPress: () => navigation.navigate('JoinTeam') },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    });

  const waiting = <Pending failure={failure} reload={reload} fallback={t('rooms.errorLoad')} />;
  // Nobody comes to the archive before there was a first list, so from there the way back stays.
  if (!rows && tab === 'active') return <Screen>{waiting}</Screen>;

  return (
    <Screen>
      <RoomTabs selected={tab} onSelect={setTab} />
      {rows ? (
        <>
          {failure ? <LoadFailure compact failure={failure} fallback={t('rooms.errorLoad')} onRetry={reload} /> : null}
          {rows.length > 0 ? (
            <RoomList
              key={tab}
              rows={rows}
              isArchived={tab === 'archived'}
              query={query}
              onSearch={setQuery}
              actions={actions}
            />
          ) : tab === 'archived' ? (
            <EmptyState icon="🗄️" text={t('rooms.emptyArchived')} />
          ) : (
            <EmptyState icon="🎫" text={t('rooms.empty')}>
              <Button label={t('rooms.addTicket')} onPress={addTicket} style={styles.wayIn} />
              <Button variant="ghost" label={t('rooms.joinByCode')} onPress={joinByCode} style={styles.wayIn} />
            </EmptyState>
          )}
        </>
      ) : (
        waiting
      )}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="+"
        onPress={() => void chooseWayIn()}
        style={({ pressed }) => [styles.add, { backgroundColor: colors.primary }, pressed && styles.pressed]}
      >
        <Text color="inverted" style={styles.plus}>
          +
        </Text>
      </Pressable>
      <RoomsMenu navigation={navigation} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  wayIn: { alignSelf: 'stretch' },
  add: {
    position: 'absolute',
    end: spacing.md,
    bottom: spacing.md,
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    boxShadow: '0 4px 12px #00000040',
  },
  pressed: { opacity: 0.8 },
  plus: { fontSize: 30, lineHeight: 34 },
});
