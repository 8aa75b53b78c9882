import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { formatActivityTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { activityOf, previewOf, titleOf, type InboxRow } from './inboxRows';

export interface InboxActions {
  open: (row: InboxRow) => void;
  openPeople: (row: InboxRow) => void;
  toggleMute: (row: InboxRow) => void;
}

interface InboxItemProps {
  row: InboxRow;
  isLast: boolean;
  actions: InboxActions;
}

const UNREAD = '#25D366';
const AVATAR = 52;

/** Memoised by hand: a list of hundreds draws only the rows that changed. */
export const InboxItem = memo(function InboxItem({ row, isLast, actions }: InboxItemProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { user } = useAuth();
  const { muted, unread_count: unread } = row.record;
  const title = titleOf(row);
  const movedAt = useClock((now) => formatActivityTime(activityOf(row), now));
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${t(row.kind === 'dm' ? 'memberActions.viewProfile' : 'friendGroupSettings.membersLabel')} ${title}`}
        onPress={() => actions.openPeople(row)}
      >
        {row.kind === 'dm' ? (
          <Avatar
            userId={row.record.other_user_id}
            displayName={row.record.other_display_name}
            avatarUrl={row.record.other_avatar_url}
            size={AVATAR}
          />
        ) : (
          <Avatar seed={row.record.id} displayName={row.record.name} avatarUrl={row.record.photo_url} size={AVATAR} />
        )}
      </Pressable>
      <Press
        onPress={() => actions.open(row)}
        held={{ label: t(muted ? 'discussions.unmute' : 'discussions.mute'), run: () => actions.toggleMute(row) }}
        style={[styles.texts, !isLast && { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.border }]}
      >
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text color="secondary" style={[styles.time, unread > 0 && styles.unread]}>
            {`${muted ? '🔕 ' : ''}${movedAt}`}
          </Text>
        </View>
        <View style={styles.line}>
          <Text color="secondary" numberOfLines={1} style={styles.preview}>
            {previewOf(row, user?.id, t)}
          </Text>
          {unread > 0 ? (
            <View style={[styles.badge, { backgroundColor: muted ? colors.textSecondary : UNREAD }]}>
              <Text style={styles.count}>{unread > 99 ? '99+' : unread}</Text>
            </View>
          ) : null}
        </View>
      </Press>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingStart: spacing.md },
  texts: {
    flex: 1,
    minWidth: 0,
    gap: 2,
    paddingVertical: 14,
    paddingEnd: spacing.md,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: 22 },
  title: { flex: 1, fontWeight: '600' },
  time: { fontSize: 12 },
  unread: { color: UNREAD },
  preview: { flex: 1, fontSize: 14 },
  badge: { minWidth: 22, alignItems: 'center', paddingHorizontal: 6, paddingVertical: 2, borderRadius: radius.pill },
  count: { color: '#FFFFFF', fontSize: 12, fontWeight: '700' },
});
