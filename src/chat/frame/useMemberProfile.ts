import { useNavigation } from '@react-navigation/native';
import type { MessageQuote } from '@/core/api/records/chat';
import type { ChatPeople } from '../useChatPeople';

/** Opens the profile of somebody who takes part, to answer them in private where a message is given. */
export function useMemberProfile({ members }: ChatPeople, roomId?: number) {
  const navigation = useNavigation();
  return (userId: number, initialQuote?: MessageQuote) => {
    const { display_name = null, avatar_url = null, role } = members.get(userId) ?? {};
    navigation.navigate('UserProfile', {
      userId,
      displayName: display_name,
      avatarUrl: avatar_url,
      role,
      roomId,
      initialQuote,
    });
  };
}
