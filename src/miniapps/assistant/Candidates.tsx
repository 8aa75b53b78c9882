import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import type { UserSearchResult } from '@/core/api/records/people';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { UserInteractionBadge } from '@/core/ui/UserInteractionBadge';
import { nameOf } from './commandResult';

interface CandidatesProps {
  people: readonly UserSearchResult[];
  /** Whose message is on its way; nobody else can be chosen meanwhile. */
  sendingTo: number | null;
  onChoose: (person: UserSearchResult) => void;
}

/** Who may have been meant. */
export function Candidates({ people, sendingTo, onChoose }: CandidatesProps) {
  const { colors } = useTheme();
  return people.map((person) => (
    <Card key={person.id} style={[styles.card, sendingTo !== null && sendingTo !== person.id && styles.dimmed]}>
      <Pressable
        accessibilityRole="button"
        accessibilityState={{ busy: sendingTo === person.id, disabled: sendingTo !== null }}
        disabled={sendingTo !== null}
        onPress={() => onChoose(person)}
        style={({ pressed }) => [styles.person, pressed && styles.dimmed]}
      >
        <Avatar userId={person.id} displayName={person.display_name} avatarUrl={person.avatar_url} size={36} />
        <Text numberOfLines={1} style={styles.name}>
          {nameOf(person)}
        </Text>
        {sendingTo === person.id ? <ActivityIndicator color={colors.primary} /> : null}
      </Pressable>
      <View style={styles.badge}>
        <UserInteractionBadge hasDm={person.has_dm} sharesRoom={person.shares_room} />
      </View>
    </Card>
  ));
}

const styles = StyleSheet.create({
  card: { paddingVertical: spacing.sm },
  dimmed: { opacity: 0.5 },
  person: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontWeight: '600' },
  badge: { paddingStart: 36 + 12 },
});
