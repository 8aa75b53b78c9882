import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { senderNameOf } from '@/chat/bubble/quotes';
import { useAuth } from '@/core/auth/useAuth';
import { isolated } from '@/core/format/direction';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import type { Inbox } from './inboxRows';
import type { useInbox } from './useInbox';

interface PendingThingsProps extends Pick<ReturnType<typeof useInbox>, 'answering' | 'respondInvite' | 'respondRequest'> {
  inbox: Inbox;
}

/** What waits for an answer: of the user, or of somebody whom the user has asked. */
export function PendingThings({ inbox, answering, respondInvite, respondRequest }: PendingThingsProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { user } = useAuth();
  const pending = inbox.requests.filter(({ status }) => status === 'pending');
  const received = pending.filter(({ recipient_id }) => recipient_id === user?.id);
  const sent = pending.filter(({ sender_id }) => sender_id === user?.id);
  if (received.length + sent.length + inbox.invites.length === 0) return null;

  return (
    <>
      <Group title={t('dmList.received')}>
        {received.map(({ id, sender_id, sender_name }) => (
          <Question
            key={id}
            text={t('dmList.wantsToChat', { name: isolated(senderNameOf(sender_id, sender_name)) })}
            accept={t('dmList.accept')}
            decline={t('dmList.decline')}
            onAnswer={(accept) => respondRequest(id, accept)}
          />
        ))}
      </Group>
      <Group title={t('dmList.sent')}>
        {sent.map(({ id, recipient_id, recipient_name }) => (
          <Text key={id} color="secondary" style={styles.text}>
            {t('dmList.waitingFor', { name: isolated(senderNameOf(recipient_id, recipient_name)) })}
          </Text>
        ))}
      </Group>
      <Group title={t('friendGroupsList.invitesTitle')}>
        {inbox.invites.map(({ id, room_name, inviter_name }) => (
          <Question
            key={id}
            text={t('friendGroupsList.inviteText', { name: isolated(room_name), inviter: isolated(inviter_name || '?') })}
            accept={id === answering ? '...' : t('friendGroupsList.accept')}
            decline={t('friendGroupsList.decline')}
            onAnswer={(accept) => respondInvite(id, accept)}
          />
        ))}
      </Group>
      <View style={[styles.band, { backgroundColor: colors.border }]} />
    </>
  );
}

function Group({ title, children }: { title: string; children: ReactNode[] }) {
  if (children.length === 0) return null;
  return (
    <View style={styles.group}>
      <Text variant="caption" color="secondary" accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

interface QuestionProps {
  text: string;
  accept: string;
  decline: string;
  onAnswer: (accept: boolean) => void;
}

function Question({ text, accept, decline, onAnswer }: QuestionProps) {
  return (
    <Card style={styles.card}>
      <Text style={styles.text}>{text}</Text>
      <View style={styles.answers}>
        <TextLink style={styles.answer} onPress={() => onAnswer(true)}>
          {accept}
        </TextLink>
        <TextLink color="danger" style={styles.answer} onPress={() => onAnswer(false)}>
          {decline}
        </TextLink>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  group: { gap: spacing.sm, paddingHorizontal: spacing.md, paddingBottom: spacing.md },
  title: { fontWeight: '600', textTransform: 'uppercase' },
  card: { paddingVertical: 12, paddingBottom: spacing.xs },
  text: { fontSize: 15, lineHeight: 21 },
  answers: { flexDirection: 'row', gap: spacing.lg },
  answer: { fontWeight: '600' },
  band: { height: 8 },
});
