import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { AgendaMeeting } from './records';
import { useToday } from '@/core/hooks/useClock';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { confirm } from '@/core/ui/over/confirm';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FilterChips } from '../shared/FilterChips';
import { FLOATING_ADD_ROOM, FloatingAdd } from '../shared/FloatingAdd';
import { ProListPage } from '../shared/ProListPage';
import { MeetingCard } from './MeetingCard';
import { MeetingModal } from './MeetingModal';
import { AGENDA_FILTERS, type AgendaFilter, groupByDate, groupHeading } from './meetings';

/** The form is open while this is held; a new meeting has no record yet. */
interface Opened {
  meeting: AgendaMeeting | null;
}

export function AgendaScreen() {
  const { t } = useTranslation();
  const { send } = useSend(() => t('agenda.cancelError'), { as: 'business', several: true });
  const [filter, setFilter] = useState<AgendaFilter>('upcoming');
  const [opened, setOpened] = useState<Opened | null>(null);
  const query = AGENDA_FILTERS[filter].query(useToday());
  const agenda = useLoaded(
    ['agenda', query],
    async (token) => (await businessApi.getMeetings(token, query)).meetings ?? [],
    { as: 'business', onFocus: false, afterBreaks: true },
  );

  // An answer that comes late must not close the form that was opened since.
  const close = () => setOpened((now) => (now === opened ? null : now));
  function handleSaved(): void {
    close();
    void agenda.reload();
  }

  async function handleCancel(meetingId: number): Promise<void> {
    const title = t('agenda.cancelMeeting');
    const question = { title, message: t('agenda.confirmCancel'), yes: title, no: t('common.close'), isDestructive: true };
    if (await confirm(question)) send((token) => businessApi.cancelMeeting(token, meetingId), handleSaved);
  }

  const rows = agenda.data && groupByDate(agenda.data).flatMap((group) => [groupHeading(group), ...group.data]);

  return (
    <View style={styles.page}>
      <ProListPage
        loaded={agenda}
        rows={rows}
        keyOf={(row) => (typeof row === 'string' ? row : row.id)}
        renderRow={(row) =>
          typeof row === 'string' ? (
            <Text accessibilityRole="header" color="secondary" style={styles.day}>
              {row}
            </Text>
          ) : (
            <MeetingCard meeting={row} onPress={() => setOpened({ meeting: row })} />
          )
        }
        empty={{
          icon: '📭',
          text: t('agenda.noMeetings'),
          children: <Text color="secondary">{t('agenda.noMeetingsHint')}</Text>,
        }}
        above={
          <FilterChips
            choices={Object.entries(AGENDA_FILTERS).map(([key, { label }]) => ({
              key: key as AgendaFilter,
              label: t(label),
            }))}
            chosen={filter}
            onChoose={setFilter}
          />
        }
        contentStyle={styles.list}
      />
      <FloatingAdd label={t('agenda.newMeeting')} onPress={() => setOpened({ meeting: null })} />
      {opened ? (
        <MeetingModal
          initial={opened.meeting}
          onClose={close}
          onStored={agenda.reload}
          onSaved={handleSaved}
          onLost={() => setOpened((now) => now ?? opened)}
          onCancelMeeting={handleCancel}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingBottom: FLOATING_ADD_ROOM },
  day: { marginTop: spacing.sm, fontSize: 14, fontWeight: '600' },
});
