import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import type { UserSearchResult } from '@/core/api/records/people';
import { isSameText } from '@/core/attempts';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { PeopleSearchPage } from '../search/PeopleSearchPage';
import { PersonRow } from '../search/PersonRow';
import { useUserSearch } from '../search/useUserSearch';

const nameOf = ({ id, display_name }: UserSearchResult) => display_name || `#${id}`;

export function CreateFriendGroupScreen({ navigation }: ScreenProps<'CreateFriendGroup'>) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const [name, setName] = useState('');
  /** In the order in which they were chosen; it outlives the search that found them. */
  const [chosen, setChosen] = useState<readonly UserSearchResult[]>([]);
  const search = useUserSearch(({ id }) => id === user?.id);
  const { busy, send } = useSend(t('createFriendGroup.errorCreate'));

  const isChosen = ({ id }: UserSearchResult) => chosen.some((one) => one.id === id);
  const toggle = (person: UserSearchResult) =>
    setChosen(isChosen(person) ? chosen.filter(({ id }) => id !== person.id) : [...chosen, person]);

  function handleCreate(): void {
    if (!name.trim()) {
      return void showDialog({
        title: t('createFriendGroup.nameRequiredTitle'),
        message: t('createFriendGroup.nameRequiredBody'),
      });
    }
    if (chosen.length === 0) {
      return void showDialog({
        title: t('createFriendGroup.needMemberTitle'),
        message: t('createFriendGroup.needMemberBody'),
      });
    }
    const group = { name: name.trim(), memberIds: chosen.map(({ id }) => id) };
    send(
      async (token) => (await friendGroupsApi.create(token, group)).room,
      ({ id: roomId, name: flightNumber, flight_date: flightDate }) => {
        // Who has left the form meanwhile finds the group among the conversations.
        if (!navigation.isFocused()) return;
        navigation.replace('Room', { roomId, flightNumber, flightDate, contextType: 'friend_group' });
      },
      {
        attempt: {
          place: 'new friend group',
          of: [group],
          find: async (token) => (await friendGroupsApi.mine(token)).groups.filter((one) => isSameText(one.name, group.name)),
        },
      },
    );
  }

  return (
    <PeopleSearchPage
      search={search}
      placeholder={t('createFriendGroup.searchPlaceholder')}
      emptyText={t('createFriendGroup.searchEmpty')}
      renderPerson={(person) => (
        <PersonRow person={person} name={nameOf(person)} isChosen={isChosen(person)} onPress={() => toggle(person)} />
      )}
      below={<Button label={t('createFriendGroup.submit')} loading={busy} onPress={handleCreate} />}
    >
      <LabelledField
        label={t('createFriendGroup.nameLabel')}
        value={name}
        onChangeText={setName}
        placeholder={t('createFriendGroup.namePlaceholder')}
      />
      {chosen.length > 0 ? (
        <View style={styles.chips}>
          {chosen.map((person) => (
            <Chip key={person.id} label={nameOf(person)} onPress={() => toggle(person)} />
          ))}
        </View>
      ) : null}
      <Text variant="caption" color="secondary">
        {t('createFriendGroup.membersLabel')}
      </Text>
    </PeopleSearchPage>
  );
}

function Chip({ label, onPress }: { label: string; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={4}
      onPress={onPress}
      style={[styles.chip, { backgroundColor: `${colors.primary}22` }]}
    >
      <Text color="link" numberOfLines={1} style={styles.chipText}>{`${label} ✕`}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: { minHeight: 36, maxWidth: '100%', justifyContent: 'center', paddingHorizontal: 12, borderRadius: radius.pill },
  chipText: { fontSize: 14 },
});
