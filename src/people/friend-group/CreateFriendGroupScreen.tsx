import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import type { UserSearchResult } from '@/core/api/records/people';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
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
  const { token, user } = useAuth();
  const [name, setName] = useState('');
  /** In the order in which they were chosen; it outlives the search that found them. */
  const [chosen, setChosen] = useState<readonly UserSearchResult[]>([]);
  const search = useUserSearch(({ id }) => id === user?.id);
  const { busy, run } = useBusyAction();

  const isChosen = ({ id }: UserSearchResult) => chosen.some((one) => one.id === id);
  const toggle = (person: UserSearchResult) =>
    setChosen(isChosen(person) ? chosen.filter(({ id }) => id !== person.id) : [...chosen, person]);

  async function handleCreate(): Promise<void> {
    if (!token) return;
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
    const { room } = await friendGroupsApi.create(token, { name: name.trim(), memberIds: chosen.map(({ id }) => id) });
    // Who has left the form meanwhile finds the group among the conversations.
    if (!navigation.isFocused()) return;
    navigation.replace('Room', {
      roomId: room.id,
      flightNumber: room.name,
      flightDate: room.flight_date,
      contextType: 'friend_group',
    });
  }

  const create = () =>
    run(
      handleCreate,
      (failure) =>
        void showDialog({ title: t('common.error'), message: errorMessage(failure, t('createFriendGroup.errorCreate')) }),
    );

  return (
    <PeopleSearchPage
      search={search}
      placeholder={t('createFriendGroup.searchPlaceholder')}
      emptyText={t('createFriendGroup.searchEmpty')}
      renderPerson={(person) => (
        <PersonRow person={person} name={nameOf(person)} isChosen={isChosen(person)} onPress={() => toggle(person)} />
      )}
      below={<Button label={t('createFriendGroup.submit')} loading={busy} onPress={() => void create()} />}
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
