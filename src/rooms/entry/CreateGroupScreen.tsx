import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ChoiceRow } from '@/chat/forward/ChoiceRow';
import { matchesSearch } from '@/chat/feed/messageList';
import { senderNameOf } from '@/chat/bubble/quotes';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { roomsApi } from '@/core/api/roomsApi';
import { isSameText } from '@/core/attempts';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { eachContained } from '@/core/ui/Contained';
import { showDialog } from '@/core/ui/over/dialog';
import { SCREENS_KEPT } from '@/core/ui/ListPage';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Pending } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { toggled } from '@/core/ui/fields/toggled';

type NewGroup = Parameters<typeof roomGroupsApi.create>[1];

/** The groups of that name with the same people in them. */
async function sameGroups(token: string, { parentRoomId, name, memberIds }: NewGroup) {
  const { groups } = await roomGroupsApi.listForRoom(token, parentRoomId);
  const found = groups.filter((one) => isSameText(one.name, name));
  const members = await Promise.all(found.map(({ id }) => roomGroupsApi.members(token, id)));
  return found.filter((_, index) => {
    const ids = members[index]!.members.map(({ id }) => id);
    return ids.length === memberIds.length + 1 && memberIds.every((id) => ids.includes(id));
  });
}

export function CreateGroupScreen({ navigation, route }: ScreenProps<'CreateGroup'>) {
  const { roomId } = route.params;
  const { t } = useTranslation();
  const { user } = useAuth();
  const members = useLoaded(['members', roomId], async (access) => (await roomsApi.members(access, roomId)).members);
  const [name, setName] = useState('');
  const [query, setQuery] = useState('');
  const [memberIds, setMemberIds] = useState<number[]>([]);
  const { busy, send } = useSend(t('createGroup.errorCreate'));

  function handleCreate(): void {
    if (!name.trim()) {
      return void showDialog({ title: t('createGroup.nameRequiredTitle'), message: t('createGroup.nameRequiredBody') });
    }
    if (memberIds.length === 0) {
      return void showDialog({ title: t('createGroup.needMemberTitle'), message: t('createGroup.needMemberBody') });
    }
    const wanted = { parentRoomId: roomId, name: name.trim(), memberIds };
    send(
      async (token) => (await roomGroupsApi.create(token, wanted)).group,
      (group) => {
        // Who has left the form meanwhile finds the group in the list.
        if (navigation.isFocused()) navigation.replace('GroupChat', { groupId: group.id, groupName: group.name });
      },
      { attempt: { place: 'new group', of: [wanted], find: (token) => sameGroups(token, wanted) } },
    );
  }

  const found = members.data?.filter(
    ({ id, display_name }) => id !== user?.id && matchesSearch(`${display_name ?? ''} ${id}`, query),
  );
  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <FlatList
          windowSize={SCREENS_KEPT}
          data={found ?? []}
          extraData={memberIds}
          keyExtractor={({ id }) => String(id)}
          renderItem={eachContained(({ item: { id, display_name, avatar_url } }) => (
            <ChoiceRow
              label={senderNameOf(id, display_name)}
              detail={`#${id}`}
              chosen={memberIds.includes(id)}
              onToggle={() => setMemberIds((before) => toggled(before, id))}
            >
              <Avatar userId={id} displayName={display_name} avatarUrl={avatar_url} size={36} />
            </ChoiceRow>
          ))}
          ListHeaderComponent={
            <View style={styles.fields}>
              <LabelledField
                label={t('createGroup.nameLabel')}
                value={name}
                onChangeText={setName}
                placeholder={t('createGroup.namePlaceholder')}
              />
              <LabelledField
                label={t('createGroup.membersLabel')}
                value={query}
                onChangeText={setQuery}
                placeholder={t('createGroup.searchPlaceholder')}
                autoCorrect={false}
                returnKeyType="search"
              />
            </View>
          }
          ListEmptyComponent={
            found ? (
              <Text color="secondary" style={styles.nobody}>
                {t('createGroup.searchEmpty')}
              </Text>
            ) : (
              <Pending {...members} />
            )
          }
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        />
        <View style={styles.footer}>
          <Button label={t('createGroup.submit')} loading={busy} onPress={handleCreate} />
        </View>
      </KeyboardAvoidingView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  fields: { gap: spacing.md, marginBottom: spacing.xs },
  list: { flexGrow: 1, gap: spacing.sm, padding: spacing.md },
  nobody: { padding: spacing.md, textAlign: 'center' },
  footer: { padding: spacing.md, paddingTop: spacing.sm },
});
