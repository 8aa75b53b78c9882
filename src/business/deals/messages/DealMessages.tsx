import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { businessApi } from '../../shared/businessApi';
import type { DealMessage } from '../records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { Loading } from '@/core/ui/Loading';
import { Pill } from '@/core/ui/Pill';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { useOpenPaper } from '../../shared/useOpenPaper';
import { Bubble } from './Bubble';
import { Composer } from './Composer';

const REFRESH_MS = 10_000;
const SCROLL_AFTER_MS = 100;

async function loadThread(token: string, dealId: number): Promise<{ messages: DealMessage[]; unread: number }> {
  const { messages = [], unread = 0 } = await businessApi.crmDealMessages(token, dealId);
  // Where this fails, the next answer still counts them and they are reported again.
  if (unread > 0) businessApi.crmMarkMessagesRead(token, dealId).catch(() => {});
  return { messages, unread };
}

/** What the company and the deal's client write to each other; it keeps itself fresh while it is in view. */
export function DealMessages({ dealId }: { dealId: number }) {
  const { t } = useTranslation();
  const openPaper = useOpenPaper();
  const thread = useRef<ScrollView>(null);
  const loaded = useLoaded(['deal messages', dealId], (token) => loadThread(token, dealId), { as: 'business' });
  usePolling(loaded.reload, { everyMs: REFRESH_MS, active: true });
  const { messages = [], unread = 0 } = loaded.data ?? {};

  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          💬 {t('crmDeal.messagesTitle')}
        </Text>
        {unread > 0 ? <Pill solid text={t('crmDeal.newCount', { count: unread })} color="#D97706" /> : null}
      </View>
      {loaded.data ? (
        <ScrollView
          ref={thread}
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={() => thread.current?.scrollToEnd({ animated: false })}
          style={styles.thread}
          contentContainerStyle={styles.messages}
        >
          {messages.length === 0 ? <Text color="secondary">{t('crmDeal.messagesEmpty')}</Text> : null}
          {messages.map((message) => (
            <Bubble
              key={message.id}
              message={message}
              onOpen={() => openPaper((token) => businessApi.crmMessageLink(token, message.id))}
            />
          ))}
        </ScrollView>
      ) : loaded.failure ? (
        <Text color="secondary">{t('pro.loadError')}</Text>
      ) : (
        <Loading />
      )}
      <Composer
        dealId={dealId}
        onSent={async () => {
          await loaded.reload();
          setTimeout(() => thread.current?.scrollToEnd({ animated: true }), SCROLL_AFTER_MS);
        }}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flex: 1, fontWeight: '700' },
  thread: { maxHeight: 320 },
  messages: { gap: spacing.sm },
});
