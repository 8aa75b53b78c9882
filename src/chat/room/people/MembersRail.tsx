import { ScrollView, StyleSheet, View } from 'react-native';
import type { RailMember, RoomGroup } from '@/core/api/records/rooms';
import { initialsFor } from '@/core/format/avatars';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';

/** What the messages keep free for the rail. */
export const RAIL_RESERVED_WIDTH = 52;

interface MembersRailProps {
  members: readonly RailMember[];
  groups: readonly RoomGroup[];
  onPressMember: (member: RailMember) => void;
  onPressGroup: (group: RoomGroup) => void;
}

/** The room's sub-groups and some of its members at the side of the messages, with what is unread from each. */
export function MembersRail({ members, groups, onPressMember, onPressGroup }: MembersRailProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.rail}>
      <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false} style={styles.content}>
        {groups.map((group) => (
          <Cell key={`g${group.id}`} label={group.name} unread={group.unread_count} onPress={() => onPressGroup(group)}>
            <View style={[styles.group, { backgroundColor: colors.primary }, group.paused_at ? styles.paused : null]}>
              <Text style={styles.initial}>{initialsFor(group.name, '?')}</Text>
            </View>
          </Cell>
        ))}
        {members.map((member) => (
          <Cell
            key={`m${member.id}`}
            label={member.display_name || `#${member.id}`}
            unread={member.unread_count}
            onPress={() => onPressMember(member)}
          >
            <Avatar userId={member.id} displayName={member.display_name} avatarUrl={member.avatar_url} size={32} />
          </Cell>
        ))}
      </ScrollView>
    </View>
  );
}

interface CellProps {
  label: string;
  unread: number;
  onPress: () => void;
  children: React.ReactNode;
}

function Cell({ label, unread, onPress, children }: CellProps) {
  const { colors } = useTheme();
  const count = unread > 99 ? '99+' : String(unread);
  return (
    <Press label={unread > 0 ? `${label} (${count})` : label} onPress={onPress} style={styles.cell}>
      <View>
        {children}
        {unread > 0 ? (
          <View style={[styles.dot, { backgroundColor: colors.danger, borderColor: colors.background }]}>
            <Text style={styles.count}>{count}</Text>
          </View>
        ) : null}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  // Clear of the tab that opens the menu, whatever stands over the messages.
  rail: { position: 'absolute', top: '28%', bottom: 90, start: 6, width: 44, pointerEvents: 'box-none' },
  content: { flexGrow: 0 },
  cell: { alignItems: 'center', paddingVertical: 5 },
  group: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 9 },
  paused: { opacity: 0.5 },
  initial: { color: '#FFFFFF', fontSize: 15, fontWeight: '700' },
  dot: {
    position: 'absolute',
    top: -4,
    end: -6,
    minWidth: 17,
    height: 17,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderWidth: 1.5,
    borderRadius: 9,
  },
  count: { color: '#FFFFFF', fontSize: 9, lineHeight: 12, fontWeight: '700' },
});
