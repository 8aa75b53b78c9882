import { StyleSheet, View } from 'react-native';
import { detailsOf } from '@/chat/bubble/details';
import { resolveSignalLabel } from '@/chat/bubble/signalLabel';
import { messagesFrom } from '@/chat/records';
import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { formatTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** What members of the room still need or want known. */
export function ActiveSignalsScreen({ route }: ScreenProps<'ActiveSignals'>) {
  const { roomId, flightNumber: title } = route.params;
  const { t } = useTranslation();
  const loaded = useLoaded(
    ['active-signals', roomId],
    async (token) => messagesFrom((await messagesApi.activeSignals(token, roomId)).signals).filter(({ metadata }) => metadata),
  );

  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data}
      keyOf={({ id }) => id}
      renderRow={(signal) => <SignalCard signal={signal} />}
      header={
        <Text color="secondary" variant="subtitle">
          {t('activeSignals.subtitle', { flightNumber: title })}
        </Text>
      }
      empty={{ text: t('activeSignals.empty') }}
    />
  );
}

function SignalCard({ signal }: { signal: ChatMessage }) {
  const { user } = useAuth();
  const { content, created_at, helpers } = signal;
  const details = detailsOf(signal);
  const time = useClock(() => formatTime(created_at));
  const { icon, color } = details;
  return (
    <Card style={[styles.card, { borderColor: color }]}>
      <Text style={[styles.label, { color }]}>
        {icon} {resolveSignalLabel(details, user?.preferred_language || 'fr')}
      </Text>
      <Text>{content}</Text>
      <View style={styles.footer}>
        <Text color="secondary" variant="caption">
          {helpers?.length ? `🙋 ${helpers.length}` : ''}
        </Text>
        <Text color="secondary" variant="caption">
          {time}
        </Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.xs },
  label: { fontWeight: '700' },
  footer: { flexDirection: 'row', justifyContent: 'space-between' },
});
