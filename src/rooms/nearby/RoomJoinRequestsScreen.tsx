import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RoomJoinRequest } from '@/core/api/records/discovery';
import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useUnseen } from '@/core/hooks/useUnseen';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

const icons = new Map([
  ['flight', '✈️'],
  ['cruise', '🚢'],
  ['concert', '🎤'],
  ['sport', '🏟️'],
  ['other', '💒'],
]);

type Decision = 'approveJoinRequest' | 'declineJoinRequest';

export function RoomJoinRequestsScreen() {
  const { t } = useTranslation();
  const { token } = useAuth();
  const loaded = useLoaded(['join-requests'], async (access) => {
    return (await roomDiscoveryApi.pendingJoinRequests(access)).requests;
  });
  const [deciding, setDeciding] = useState<readonly number[]>([]);
  const { isUnseen, untilSeen } = useUnseen();

  async function decide(decision: Decision, id: number): Promise<void> {
    if (!token) return;
    setDeciding((ids) => [...ids, id]);
    await roomDiscoveryApi[decision](token, id).then(() => loaded.reload().then(untilSeen), () => {});
    setDeciding((ids) => ids.filter((other) => other !== id));
  }

  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data}
      keyOf={({ id }) => id}
      renderRow={(request) => (
        <RequestCard request={request} isBusy={isUnseen || deciding.includes(request.id)} onDecide={decide} />
      )}
      extraData={deciding}
      empty={{ icon: '📥', text: t('roomJoinRequests.empty') }}
    />
  );
}

interface RequestCardProps {
  request: RoomJoinRequest;
  isBusy: boolean;
  onDecide: (decision: Decision, id: number) => Promise<void>;
}

function RequestCard({ request, isBusy, onDecide }: RequestCardProps) {
  const { t } = useTranslation();
  const { id, requester_id, requester_name, requester_avatar_url, approvals_count: count = 0, approved_by_me } = request;
  const room = `${icons.get(request.room_context_type ?? '') ?? '📍'} ${request.room_location_label || t('roomJoinRequests.thisRoom')}`;
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <Avatar userId={requester_id} displayName={requester_name} avatarUrl={requester_avatar_url} />
        <View style={styles.texts}>
          <Text style={styles.name}>{requester_name || `#${requester_id}`}</Text>
          <Text color="secondary" variant="subtitle">
            {count > 0 ? `${room} · ${t('roomJoinRequests.approvalsCount', { count })}` : room}
          </Text>
        </View>
      </View>
      <View style={styles.line}>
        <Button
          variant="ghost"
          label={t('roomJoinRequests.decline')}
          disabled={isBusy}
          onPress={() => void onDecide('declineJoinRequest', id)}
          style={styles.button}
        />
        <Button
          label={t(approved_by_me ? 'roomJoinRequests.approved' : 'roomJoinRequests.approve')}
          disabled={isBusy || approved_by_me}
          onPress={() => void onDecide('approveJoinRequest', id)}
          style={styles.button}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: spacing.xs },
  name: { fontWeight: '700' },
  button: { flex: 1, minHeight: 44 },
});
