import { useState } from 'react';
import { senderNameOf } from '@/chat/bubble/quotes';
import { followApi } from './followApi';
import type { UserSearchResult } from '@/core/api/records/people';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { PeopleSearchPage } from '../search/PeopleSearchPage';
import { PersonRow } from '../search/PersonRow';
import { useUserSearch } from '../search/useUserSearch';

type FollowStatus = UserSearchResult['follow_status'];

/** Finds people to follow. */
export function UserSearchScreen({ navigation }: ScreenProps<'UserSearch'>) {
  const { t } = useTranslation();
  const { busy, send } = useSend(t('userProfile.errorFollow'));
  const search = useUserSearch();
  const [asking, setAsking] = useState<number | null>(null);
  /** What has changed since the people were found: the next answer knows better. */
  const [asked, setAsked] = useState<ReadonlyMap<UserSearchResult, FollowStatus>>(new Map());

  const follow = (person: UserSearchResult) =>
    send(
      (token) => {
        setAsking(person.id);
        return followApi.request(token, person.id);
      },
      ({ status }) => {
        const now: FollowStatus = status === 'already_following' ? 'following' : 'pending';
        setAsked((before) => new Map(before).set(person, now));
      },
    );

  function side(person: UserSearchResult) {
    const status = asked.get(person) ?? person.follow_status;
    if (status === 'following') return <Text color="secondary">{t('userSearch.following')}</Text>;
    if (status === 'pending') return <Text color="secondary">{t('userSearch.pending')}</Text>;
    const isAsking = busy && asking === person.id;
    return <TextLink onPress={() => follow(person)}>{isAsking ? '...' : t('userSearch.follow')}</TextLink>;
  }

  return (
    <PeopleSearchPage
      search={search}
      autoFocus
      placeholder={t('userSearch.placeholder')}
      emptyText={t('userSearch.empty')}
      renderPerson={(person) => (
        <PersonRow
          person={person}
          name={senderNameOf(person.id, person.display_name)}
          action={side(person)}
          onPress={() =>
            navigation.navigate('UserProfile', {
              userId: person.id,
              displayName: person.display_name,
              avatarUrl: person.avatar_url,
            })
          }
        />
      )}
    />
  );
}
