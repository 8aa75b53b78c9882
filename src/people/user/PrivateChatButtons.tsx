import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { useTranslation } from '@/i18n';
import { usePrivateChatRequest } from './usePrivateChatRequest';

/** To write and to call: both need a private conversation, and ask for one where there is none yet. */
export function PrivateChatButtons(screen: ScreenProps<'UserProfile'>) {
  const { navigation, route } = screen;
  const { userId: otherUserId, displayName: otherDisplayName = null, initialQuote } = route.params;
  const { t } = useTranslation();
  const { isWaiting, ask } = usePrivateChatRequest(screen);

  const write = () =>
    ask({
      sent: {
        title: t('userProfile.requestSentTitle'),
        message: t('userProfile.requestSentBody'),
        buttons: [{ label: 'OK', onPress: () => navigation.navigate('Discussions') }],
      },
      onConnected: (dmRoomId) =>
        navigation.replace('DmChat', { dmRoomId, otherUserId, otherDisplayName, initialQuote }),
    });

  const call = () =>
    ask({
      sent: { title: t('userProfile.callRequestSentTitle'), message: t('userProfile.callRequestSentBody') },
      onConnected: (dmRoomId) =>
        navigation.navigate('Call', { role: 'caller', otherUserId, otherDisplayName, dmRoomId }),
    });

  return (
    <>
      <Button label={t('userProfile.requestDm')} loading={isWaiting} onPress={() => void write()} />
      <Button variant="ghost" label={t('userProfile.call')} loading={isWaiting} onPress={() => void call()} />
    </>
  );
}
