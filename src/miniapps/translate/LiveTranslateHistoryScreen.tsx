import { translateApi } from './translateApi';
import { formatDateTime } from '@/core/format/dates';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { languageDefinition, useTranslation } from '@/i18n';

/** The conversations that were kept. */
export function LiveTranslateHistoryScreen({ navigation }: ScreenProps<'LiveTranslateHistory'>) {
  const { t } = useTranslation();
  const conversations = useLoaded(
    ['live translations'],
    async (token) => (await translateApi.listConversations(token)).conversations,
  );
  return (
    <ListPage
      loaded={conversations}
      rows={conversations.data}
      keyOf={({ id }) => id}
      empty={{ icon: '🕓', text: t('liveTranslateHistory.empty') }}
      renderRow={({ id, my_language, their_language, created_at, preview, entry_count }) => (
        <ListRow
          title={`${languageDefinition(my_language).flag} ${languageDefinition(their_language).flag}`}
          detail={preview}
          detailLines={1}
          end={
            <Text variant="caption" color="secondary">
              {formatDateTime(created_at)}
            </Text>
          }
          onPress={() => navigation.navigate('LiveTranslateDetail', { conversationId: id })}
        >
          <Text variant="caption" color="secondary">
            {t('liveTranslateHistory.entryCount', { count: entry_count })}
          </Text>
        </ListRow>
      )}
    />
  );
}
