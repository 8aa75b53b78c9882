import { translateApi } from './translateApi';
import { formatDateTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { TurnBubble } from './TurnBubble';

/** A kept conversation, from its first turn to its last. */
export function LiveTranslateDetailScreen({ route }: ScreenProps<'LiveTranslateDetail'>) {
  const { conversationId } = route.params;
  const { t } = useTranslation();
  const conversation = useLoaded(
    ['live translation', conversationId],
    async (token) => (await translateApi.getConversation(token, conversationId)).conversation,
  );
  const spokenAt = useClock(() => formatDateTime(conversation.data?.created_at ?? ''));
  return (
    <ListPage
      loaded={conversation}
      rows={conversation.data?.entries.map((turn, index) => ({ turn, index }))}
      keyOf={({ index }) => index}
      empty={{ text: t('liveTranslate.empty') }}
      header={
        <Text variant="caption" color="secondary" style={{ textAlign: 'center' }}>
          {spokenAt}
        </Text>
      }
      renderRow={({ turn }) => <TurnBubble turn={turn} />}
    />
  );
}
