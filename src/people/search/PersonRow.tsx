import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SwitchMark } from '@/chat/forward/ChoiceRow';
import type { UserSearchResult } from '@/core/api/records/people';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Text } from '@/core/ui/Text';
import { UserInteractionBadge } from '@/core/ui/UserInteractionBadge';

interface PersonRowProps {
  person: UserSearchResult;
  name: string;
  avatarSize?: number;
  onPress: () => void;
  /** Makes the row a switch. */
  isChosen?: boolean;
  /** At the end of the row, part of it. */
  end?: ReactNode;
  /** Beside the row, pressed by itself. */
  action?: ReactNode;
}

/** Somebody who was found, and how the user knows them. */
export function PersonRow({ person, name, avatarSize = 36, onPress, isChosen, end, action }: PersonRowProps) {
  const { colors } = useTheme();
  const { id, display_name, avatar_url, has_dm, shares_room } = person;
  const isSwitch = isChosen !== undefined;
  return (
    <View
      style={[styles.frame, { backgroundColor: colors.surface, borderColor: isChosen ? colors.primary : colors.border }]}
    >
      <View style={styles.line}>
        <Pressable
          accessibilityRole={isSwitch ? 'switch' : 'button'}
          accessibilityLabel={name}
          aria-checked={isChosen}
          onPress={onPress}
          style={({ pressed }) => [styles.person, pressed && styles.pressed]}
        >
          <Avatar userId={id} displayName={display_name} avatarUrl={avatar_url} size={avatarSize} />
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          {isSwitch ? <SwitchMark on={isChosen} /> : end}
        </Pressable>
        {action}
      </View>
      {/* Beside the row, not in it: a press explains the badge. */}
      {has_dm || shares_room ? (
        <View style={[styles.badge, { marginStart: avatarSize + GAP }]}>
          <UserInteractionBadge hasDm={has_dm} sharesRoom={shares_room} />
        </View>
      ) : null}
    </View>
  );
}

const GAP = 12;

const styles = StyleSheet.create({
  frame: { paddingHorizontal: spacing.md, borderWidth: 1, borderRadius: radius.md },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  person: { flex: 1, minWidth: 0, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: GAP },
  pressed: { opacity: 0.6 },
  name: { flex: 1 },
  badge: { marginTop: -spacing.sm, marginBottom: spacing.sm },
});
