import { StyleSheet, View } from 'react-native';
import type { TradingSalon } from '@/core/api/records/rooms';
import { tradingApi } from '@/core/api/tradingApi';
import { formatActivityTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { UnreadBadge } from '@/core/ui/UnreadBadge';
import { salonPreview } from './salonRows';

export function TradingSalonsScreen({ navigation }: ScreenProps<'TradingSalons'>) {
  const salons = useLoaded(['salons'], async (token) => (await tradingApi.mySalons(token)).salons ?? []);
  return (
    <ListPage
      loaded={salons}
      rows={salons.data}
      keyOf={({ salon_id }) => salon_id}
      failureText="Erreur réseau"
      renderRow={(salon) => (
        <ListRow
          icon="📈"
          title={salon.name}
          titleLines={1}
          detail={salonPreview(salon)}
          detailLines={1}
          end={<Side salon={salon} />}
          onPress={() =>
            navigation.navigate('Room', {
              roomId: salon.room_id,
              flightNumber: salon.name,
              flightDate: salon.flight_date ?? '',
              contextType: 'friend_group',
              isSalon: true,
            })
          }
        />
      )}
      empty={{
        icon: '📈',
        text: 'Aucun salon de trading',
        children: (
          <Text color="secondary" style={styles.centred}>
            Les salons de trading auxquels vous appartenez s'affichent ici.
          </Text>
        ),
      }}
    />
  );
}

function Side({ salon }: { salon: TradingSalon }) {
  const movedAt = useClock((now) => formatActivityTime(salon.last_message_at ?? '', now));
  return (
    <View style={styles.side}>
      <Text variant="caption" color="secondary">
        {salon.discovery_enabled ? '🌍' : '🔒'} {movedAt}
      </Text>
      {salon.unread_count > 0 && !salon.muted ? <UnreadBadge count={salon.unread_count} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  side: { alignItems: 'flex-end', gap: spacing.xs },
});
