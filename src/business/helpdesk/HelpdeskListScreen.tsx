import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { HelpdeskTicketRecord } from './records';
import { colonIn } from '@/core/format/colon';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { Pill } from '@/core/ui/Pill';
import { useTranslation } from '@/i18n';
import { ProListPage } from '../shared/ProListPage';
import { FilterChips } from '../shared/FilterChips';
import { priorityColor, priorityKey, statusColor, statusKey, ticketTitle } from './tickets';

const FILTERS = ['all', 'new', 'in_progress', 'resolved', 'closed'] as const;

export function HelpdeskListScreen({ navigation }: ScreenProps<'HelpdeskList'>) {
  const { t, tAny } = useTranslation();
  const [status, setStatus] = useState<(typeof FILTERS)[number]>('all');
  const tickets = useLoaded(
    ['tickets', status],
    async (token) =>
      (await businessApi.listHelpdeskTickets(token, status === 'all' ? undefined : { status })).tickets ?? [],
    { as: 'business' },
  );
  return (
    <ProListPage
      loaded={tickets}
      rows={tickets.data}
      keyOf={({ id }) => id}
      renderRow={(ticket) => (
        <ListRow
          title={ticketTitle(ticket)}
          end={<Side ticket={ticket} />}
          onPress={() =>
            navigation.navigate('HelpdeskTicket', { ticketId: ticket.id, subject: ticket.subject || String(ticket.id) })
          }
        >
          <Priority priority={ticket.priority} />
        </ListRow>
      )}
      empty={{ icon: '🎫', text: t('helpdeskList.empty') }}
      above={
        <FilterChips
          choices={FILTERS.map((key) => ({
            key,
            label: key === 'all' ? t('helpdeskList.filterAll') : tAny(statusKey(key)),
          }))}
          chosen={status}
          onChoose={setStatus}
        />
      }
    />
  );
}

function Priority({ priority }: Pick<HelpdeskTicketRecord, 'priority'>) {
  const { t, tAny, language } = useTranslation();
  if (!priority) return null;
  return (
    <Text color="secondary" style={styles.fact}>
      {t('helpdeskList.priority') + colonIn(language)}
      <Text style={[styles.fact, styles.priority, { color: priorityColor(priority) }]}>
        {tAny(priorityKey(priority), { defaultValue: priority })}
      </Text>
    </Text>
  );
}

function Side({ ticket: { status, created_at } }: { ticket: HelpdeskTicketRecord }) {
  const { tAny } = useTranslation();
  return (
    <View style={styles.side}>
      <Pill solid text={tAny(statusKey(status), { defaultValue: status })} color={statusColor(status)} />
      <Text color="secondary" style={styles.fact}>
        {(created_at ?? '').slice(0, 10)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  side: { alignItems: 'flex-end', gap: spacing.xs },
  fact: { fontSize: 13 },
  priority: { fontWeight: '600' },
});
