import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { EmptyState } from '@/core/ui/EmptyState';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';

async function loadAccountant(adminToken: string) {
  const [{ relation }, { requests = [] }] = await Promise.all([
    businessApi.myRelation(adminToken),
    businessApi.pendingRequests(adminToken),
  ]);
  const { dm_room_id: dmRoomId, accountant_user_id: otherUserId, accountant_name: name } = relation ?? {};
  const conversation = dmRoomId && otherUserId ? { dmRoomId, otherUserId, otherDisplayName: name ?? null } : null;
  return { conversation, invitations: requests };
}

/** Gives way to the conversation with the accountant as soon as there is one. */
export function BusinessAccountantScreen({ navigation }: ScreenProps<'BusinessAccountant'>) {
  const { t } = useTranslation();
  const accountant = useLoaded(['accountant'], loadAccountant, { as: 'business' });
  const { busy, send } = useSend(
    () => {
      void accountant.reload();
      return t('business.errorGeneric');
    },
    { as: 'business' },
  );
  const [accepting, setAccepting] = useState<number | null>(null);
  const conversation = accountant.data?.conversation;

  const isFocused = useIsFocused();
  const openConversation = useEffectEvent(() => {
    if (conversation && isFocused) navigation.replace('DmChat', conversation);
  });
  useEffect(() => openConversation(), [conversation, isFocused]);

  // An invitation that was accepted may still stand in what was read before.
  if (!accountant.data || conversation || accountant.failure) return <ProPlaceholder {...accountant} />;
  const { invitations } = accountant.data;
  if (invitations.length === 0) {
    return (
      <Screen>
        <EmptyState icon="🧮" text={t('businessAccountant.noAccountantTitle')}>
          <Text color="secondary" style={styles.centred}>
            {t('businessAccountant.noAccountantBody')}
          </Text>
        </EmptyState>
      </Screen>
    );
  }

  function accept(invitationId: number): void {
    setAccepting(invitationId);
    send((token) => businessApi.acceptRequest(token, invitationId), accountant.reload);
  }

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Text variant="h3">{t('businessAccountant.pendingTitle')}</Text>
        {invitations.map(({ id, accountant_name }) => (
          <Card key={id} style={styles.card}>
            <Text style={styles.name}>{accountant_name}</Text>
            <Button
              label={t('businessAccountant.accept')}
              loading={busy && accepting === id}
              disabled={busy}
              onPress={() => accept(id)}
            />
          </Card>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  centred: { maxWidth: 300, textAlign: 'center' },
  page: { gap: spacing.md, padding: spacing.md },
  card: { gap: 12 },
  name: { fontWeight: '600' },
});
