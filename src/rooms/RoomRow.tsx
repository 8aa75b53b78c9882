/*
 * Draws one room with its icon, title, dates, route and unread count, between a swipe action for
 * archiving and one for leaving. The row changes no data itself: each press or swipe calls one of
 * the actions with the row, and the new look comes back through the props.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { RoomTicket } from '@/core/api/records/rooms';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { MuteToggle } from '@/core/ui/MuteToggle';
import { Press } from '@/core/ui/Press';
import { SwipeableRow } from '@/core/ui/SwipeableRow';
import { Text } from '@/core/ui/Text';
import { UnreadBadge } from '@/core/ui/UnreadBadge';
import { useTranslation } from '@/i18n';

/**
 * One object serves all rows, since each function is told which row it is for. It must stay the
 * same object between draws: memo compares props by identity, and a new one would draw every row
 * again.
 */
export interface RoomRowActions {
  open: (row: RoomTicket) => void;
  openSettings: (row: RoomTicket) => void;
  toggleMute: (row: RoomTicket) => void;
  /**
   * This promise and that of leave are passed on to SwipeableRow as the result of onOpen.
   */
  archive: (row: RoomTicket) => Promise<unknown>;
  leave: (row: RoomTicket) => Promise<unknown>;
}

interface RoomRowProps {
  row: RoomTicket;
  /**
   * Changes only the label of the swipe action. The same archive function is called either way, so
   * the caller must know which direction is meant.
   */
  isArchived: boolean;
  /** The user has created this room and may change its settings from here. */
  hasSettings: boolean;
  actions: RoomRowActions;
}

/** Memoised by hand: a list of a thousand rooms draws only the rows that changed. */
export const RoomRow = memo(function RoomRow({ row, isArchived, hasSettings, actions }: RoomRowProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  // Without a letter of its own, the line would run from left to right on every screen.
  const readingMark = useRightToLeft() ? '\u200F' : '\u200E';
  const { icon, label } = contextTypeDefinition(t, row.context_type);
  // Without these characters the value is falsy, and the filter below leaves it out of the
  // caption.
  const reference = row.pnr_last_chars && t('rooms.referenceEndingWith', { chars: row.pnr_last_chars });

  return (
    <SwipeableRow
      itemId={row.room_id}
      startAction={{
        icon: '🗄️',
        label: t(isArchived ? 'rooms.unarchive' : 'rooms.archive'),
        color: colors.primary,
        onOpen: () => actions.archive(row),
      }}
      endAction={{ icon: '🗑️', label: t('rooms.leave'), color: colors.danger, onOpen: () => actions.leave(row) }}
    >
      <View style={[styles.row, { borderBottomColor: colors.border }]}>
        <Press onPress={() => actions.open(row)} style={styles.room}>
          <View style={[styles.circle, { backgroundColor: `${colors.primary}1A` }]}>
            <Text style={styles.icon}>{icon}</Text>
          </View>
          <View style={styles.texts}>
            <View style={styles.firstLine}>
              <View style={styles.name}>
                <Text numberOfLines={2} style={styles.title}>
                  {row.flight_number}
                </Text>
                {row.flight_date ? (
                  <Text color="secondary" style={styles.date}>
                    {`${readingMark}— \u2066${[row.flight_date, row.end_date].filter(Boolean).join(' → ')}\u2069`}
                  </Text>
                ) : null}
              </View>
              <UnreadBadge count={row.unread_count} />
            </View>
            <Text variant="caption" color="secondary" numberOfLines={2}>
              {[label, row.seat, reference].filter(Boolean).join(' · ')}
            </Text>
            {row.departure_city && row.arrival_city ? (
              <Text variant="caption" color="secondary" numberOfLines={1}>
                {`${row.departure_city} → ${row.arrival_city}`}
              </Text>
            ) : null}
          </View>
        </Press>
        <View style={styles.controls}>
          {hasSettings ? (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={t('nav.roomSettings')}
              hitSlop={8}
              onPress={() => actions.openSettings(row)}
            >
              <Text style={styles.settings}>⚙️</Text>
            </Pressable>
          ) : null}
          <MuteToggle muted={row.muted} onToggle={() => actions.toggleMute(row)} />
        </View>
      </View>
    </SwipeableRow>
  );
});

/**
 * Paddings use start and end, so they change sides with the layout. The room takes the width that
 * the controls leave, and the name may shrink, so a long title wraps instead of pushing out the
 * badge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingEnd: spacing.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  room: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    // Clear of the menu's tabs at the edge of the screen.
    paddingStart: 28,
    paddingEnd: spacing.sm,
    paddingVertical: 12,
  },
  circle: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  icon: { fontSize: 20 },
  texts: { flex: 1, gap: 2 },
  firstLine: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.sm },
  // Under a long title the date has a line of its own: it tells two evenings of the same name apart.
  name: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6 },
  title: { maxWidth: '100%', fontWeight: '600' },
  date: { fontSize: 13, fontWeight: 'normal' },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  settings: { fontSize: 18 },
});
