import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import type { FriendGroupMember, UserSearchResult } from '@/core/api/records/people';
import { isolated } from '@/core/format/direction';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { PersonRow } from '../search/PersonRow';
import { SearchFace } from '../search/SearchFace';
import { UserSearchFilters } from '../search/UserSearchFilters';
import { useUserSearch } from '../search/useUserSearch';
import type { FriendGroup } from './useFriendGroup';

interface AddMemberProps {
  state: FriendGroup;
  members: readonly FriendGroupMember[];
  onInviteByLink: () => void;
}

/** Somebody found by name, or a link for who isn't here yet. */
export function AddMember({ state, members, onInviteByLink }: AddMemberProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend(t('friendGroupSettings.errorGeneric'));
  const search = useUserSearch(({ id }) => members.some((member) => member.id === id));
  const [adding, setAdding] = useState<number | null>(null);

  const addMember = ({ id, display_name }: UserSearchResult) =>
    send(
      (token) => {
        setAdding(id);
        return friendGroupsApi.addMember(token, state.groupId, id);
      },
      ({ status }) => {
        const name = isolated(display_name || `#${id}`);
        void showDialog(
          status === 'added'
            ? {
                title: t('friendGroupSettings.addMemberAddedTitle'),
                message: t('friendGroupSettings.addMemberAddedBody', { name }),
              }
            : {
                title: t('friendGroupSettings.addMemberInvitedTitle'),
                message: t('friendGroupSettings.addMemberInvitedBody', { name }),
              },
        );
        search.setQuery('');
        void state.reload();
      },
    );

  return (
    <Section>
      <LabelledField
        label={t('friendGroupSettings.addMemberLabel')}
        value={search.query}
        onChangeText={search.setQuery}
        placeholder={t('friendGroupSettings.addMemberSearchPlaceholder')}
        autoCorrect={false}
        autoCapitalize="none"
      />
      <UserSearchFilters {...search.filters} />
      <SearchFace search={search} emptyText={t('friendGroupSettings.addMemberSearchEmpty')} />
      {search.results?.map((person) => (
        <PersonRow
          key={person.id}
          person={person}
          name={person.display_name || `#${person.id}`}
          avatarSize={32}
          end={<Text color="link">{busy && adding === person.id ? '...' : t('friendGroupSettings.addMemberAdd')}</Text>}
          onPress={() => addMember(person)}
        />
      ))}
      <View style={styles.link}>
        <Text variant="caption" color="secondary">
          {t('friendGroupSettings.inviteLinkHint')}
        </Text>
        <Button variant="outline" label={t('friendGroupSettings.inviteLinkButton')} onPress={onInviteByLink} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ link: { gap: 12 } });
