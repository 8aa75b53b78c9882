import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceSheet } from '@/core/ui/fields/ChoiceSheet';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { Pill } from '@/core/ui/Pill';
import { useTranslation } from '@/i18n';
import { proApiExtra } from '../shared/proApiExtra';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { InternalNotes, stampText, withNote } from '../shared/InternalNotes';
import { isInternal, noteText, statusColor, statusKey, TICKET_STATUSES, ticketTitle } from './tickets';

async function loadTicket(adminToken: string, ticketId: number) {
  const { ticket, activity = [] } = await businessApi.getHelpdeskTicket(adminToken, ticketId);
  return ticket ? { ticket, notes: activity.filter(isInternal) } : null;
}

/** A notification can put another ticket into the open screen. */
export function HelpdeskTicketScreen({ route }: ScreenProps<'HelpdeskTicket'>) {
  return <Ticket key={route.params.ticketId} ticketId={route.params.ticketId} />;
}

function Ticket({ ticketId }: { ticketId: number }) {
  const { t, tAny } = useTranslation();
  const [isChoosing, setIsChoosing] = useState(false);
  const { busy, send } = useSend(() => ({ title: t('business.errorGeneric') }), { as: 'business' });
  const loaded = useLoaded(['ticket', ticketId], (token) => loadTicket(token, ticketId), { as: 'business' });
  if (!loaded.data) return <ProPlaceholder {...loaded} missingText={t('business.errorGeneric')} />;

  const { ticket, notes } = loaded.data;
  const labelOf = (status: string) => tAny(statusKey(status), { defaultValue: status });
  const applyStatus = (status: string) =>
    send(
      (token) => businessApi.patchHelpdeskTicket(token, ticketId, { status }),
      (answer) => {
        const changed = answer.ticket;
        return changed ? loaded.change((now) => now && { ...now, ticket: changed }) : loaded.reload();
      },
    );

  return (
    <FormPage>
      <Card style={styles.card}>
        <View style={styles.head}>
          <Text style={styles.title}>{ticketTitle(ticket)}</Text>
          <Pill solid text={labelOf(ticket.status)} color={statusColor(ticket.status)} />
        </View>
        {ticket.description ? <Text>{ticket.description}</Text> : null}
        {ticket.created_at ? (
          <Text variant="caption" color="secondary">
            {stampText(ticket.created_at)}
          </Text>
        ) : null}
      </Card>
      <Button
        variant="outline"
        label={busy ? '…' : t('helpdeskList.changeStatus')}
        disabled={busy}
        onPress={() => setIsChoosing(true)}
      />
      <InternalNotes
        about={`ticket ${ticketId}`}
        title={t('helpdeskList.notes')}
        placeholder={t('helpdeskList.addNote')}
        sendLabel={t('helpdeskList.noteSubmit')}
        notes={notes}
        textOf={noteText}
        timeOf={({ created_at, occurred_at }) => created_at || occurred_at}
        read={async (token) => (await loadTicket(token, ticketId))?.notes ?? []}
        write={(token, text) => proApiExtra.addHelpdeskNote(token, ticketId, text)}
        onWritten={(entry) =>
          entry ? loaded.change((now) => now && { ...now, notes: withNote(now.notes, entry) }) : loaded.reload()
        }
      />
      <ChoiceSheet
        visible={isChoosing}
        title={t('helpdeskList.changeStatus')}
        options={Object.entries(TICKET_STATUSES).map(([value, color]) => ({ value, color, label: labelOf(value) }))}
        selected={ticket.status}
        onSelect={applyStatus}
        onClose={() => setIsChoosing(false)}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing.sm },
  title: { flex: 1, fontWeight: '700' },
});
