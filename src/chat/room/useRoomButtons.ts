import { useNavigation } from '@react-navigation/native';
import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { RoomRouteParams } from '@/core/navigation/routes';
import type { HeaderButtonProps } from '@/core/ui/HeaderButton';
import { useTranslation } from '@/i18n';

/** What a room's header leads to. */
export function useRoomButtons(
  { roomId, flightNumber: title }: RoomRouteParams,
  hasKnownMembers: boolean,
  mayLoad: boolean,
): ('search' | HeaderButtonProps)[] {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { data: known = 0 } = useLoaded(
    hasKnownMembers ? ['known-members-count', roomId] : null,
    async (token) => (await roomsApi.knownMembers(token, roomId)).members.length,
    { staysHeld: true, onCall: !mayLoad },
  );
  const knownMembers = {
    icon: `👥 ${known}`,
    label: `${t('nav.knownRoomMembers')} (${known})`,
    disabled: known === 0,
    onPress: () => navigation.navigate('KnownRoomMembers', { roomId }),
  };
  return [
    ...(hasKnownMembers ? [knownMembers] : []),
    'search',
    { icon: '🎒', label: t('nav.wallet'), onPress: () => navigation.navigate('Wallet') },
    {
      icon: '🖼️',
      label: t('nav.photos'),
      onPress: () => navigation.navigate('Photos', { roomId, roomType: 'flight', title }),
    },
  ];
}
