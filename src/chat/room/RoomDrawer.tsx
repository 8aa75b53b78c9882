import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { RoomRouteParams } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';
import { SideMenuDrawer } from '../drawer/SideMenuDrawer';

/** The menu at the edge of a room: the app's own cards, then what this kind of room offers. */
export function RoomDrawer({ params, footHeight }: { params: RoomRouteParams; footHeight: number }) {
  const { roomId, flightNumber: title, flightDate, contextType } = params;
  const { t } = useTranslation();
  const navigation = useNavigation();
  const [isOpen, setIsOpen] = useState(false);
  const afterClosing = (open: () => void) => () => {
    setIsOpen(false);
    open();
  };

  const invite = {
    icon: '🎟️',
    label: t('nav.invite'),
    onPress: afterClosing(() => navigation.navigate('Invite', { roomId, roomLabel: title })),
  };
  const groups = {
    icon: '👥',
    label: t('nav.groupsList'),
    onPress: afterClosing(() => navigation.navigate('GroupsList', { roomId, flightNumber: title })),
  };
  const album = {
    icon: '📔',
    label: t('nav.createAlbum'),
    onPress: afterClosing(() => navigation.navigate('CreateAlbum', { roomId, flightNumber: title })),
  };
  const settings = {
    icon: '⚙️',
    label: t('nav.roomSettings'),
    onPress: afterClosing(() => navigation.navigate('RoomSettings', { roomId })),
  };

  function actions() {
    switch (contextType) {
      case 'personal':
        return [];
      case 'friend_group':
        return [
          album,
          {
            icon: '⚙️',
            label: t('nav.friendGroupSettings'),
            onPress: afterClosing(() => navigation.navigate('FriendGroupSettings', { roomId })),
          },
        ];
      case 'business':
        return [invite, groups, settings];
      default:
        return [
          {
            icon: '🤖',
            label: t('nav.flightAssistant'),
            onPress: afterClosing(() => navigation.navigate('FlightAssistant', { flightNumber: title, flightDate, roomId })),
          },
          {
            icon: '🚦',
            label: t('nav.activeSignals'),
            onPress: afterClosing(() => navigation.navigate('ActiveSignals', { roomId, flightNumber: title })),
          },
          invite,
          groups,
          album,
          settings,
        ];
    }
  }
  const roomActions = actions();

  return (
    <SideMenuDrawer
      visible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      footHeight={footHeight}
      onFollowMe={afterClosing(() => navigation.navigate('FollowMe'))}
      onDating={afterClosing(() => navigation.navigate('DatingDiscover'))}
      onNearbyRooms={afterClosing(() => navigation.navigate('NearbyRooms'))}
      onPeopleNearby={afterClosing(() => navigation.navigate('PeopleNearby'))}
      sections={roomActions.length > 0 ? [{ title: t('sideMenu.roomSection'), actions: roomActions }] : []}
    />
  );
}
