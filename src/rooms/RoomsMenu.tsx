import { useState } from 'react';
import { SideMenuDrawer } from '@/chat/drawer/SideMenuDrawer';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';
import { useAccountSwitch } from './useAccountSwitch';

export function RoomsMenu({ navigation }: { navigation: ScreenProps<'Rooms'>['navigation'] }) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const { switchKind } = useAccountSwitch();
  const [isOpen, setOpen] = useState(false);

  const closing = (action: () => void) => () => {
    setOpen(false);
    action();
  };

  return (
    <SideMenuDrawer
      visible={isOpen}
      onOpen={() => setOpen(true)}
      onClose={() => setOpen(false)}
      accountKind={user?.account_kind}
      onSwitchAccount={switchKind && closing(switchKind)}
      onFollowMe={closing(() => navigation.navigate('FollowMe'))}
      onDating={closing(() => navigation.navigate('DatingDiscover'))}
      onNearbyRooms={closing(() => navigation.navigate('NearbyRooms'))}
      onPeopleNearby={closing(() => navigation.navigate('PeopleNearby'))}
      sections={[
        {
          title: t('sideMenu.generalSection'),
          actions: [
            { icon: '🌐', label: t('nav.liveTranslate'), onPress: closing(() => navigation.navigate('LiveTranslate')) },
            { icon: '🧩', label: t('appsHub.title'), onPress: closing(() => navigation.navigate('AppsHub')) },
          ],
        },
      ]}
    />
  );
}
