import { useState } from 'react';
import { dmApi } from '@/core/api/dmApi';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { getSocket } from '@/core/realtime/socket';
import { showDialog, type DialogOptions } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import { requestPrivateChat } from './chatRequest';

interface Outcomes {
  /** Shown when the person has been asked and has yet to answer. */
  sent: DialogOptions;
  /** What the user wanted the conversation for; not called once the profile is out of view. */
  onConnected: (dmRoomId: number) => void;
}

/** Whatever two people do in private begins with one asking the other. */
export function usePrivateChatRequest({ navigation, route }: ScreenProps<'UserProfile'>) {
  const { userId, roomId } = route.params;
  const { t } = useTranslation();
  const { token } = useAuth();
  const [isWaiting, setIsWaiting] = useState(false);

  async function isWithRecipient(dmRoomId: number): Promise<boolean> {
    if (!token) return false;
    const { rooms } = await dmApi.rooms(token);
    return rooms.some(({ id, other_user_id }) => id === dmRoomId && other_user_id === userId);
  }

  async function ask({ sent, onConnected }: Outcomes): Promise<void> {
    const socket = getSocket();
    if (!socket || isWaiting) return;
    setIsWaiting(true);
    const answer = await requestPrivateChat(socket, { recipientId: userId, roomId, isWithRecipient });
    setIsWaiting(false);
    if (answer.kind === 'sent') void showDialog(sent);
    if (answer.kind === 'refused') showError(answer.error);
    if (answer.kind === 'unreachable') showError(t('common.errorServerUnreachable'));
    if (answer.kind === 'connected' && navigation.isFocused()) onConnected(answer.dmRoomId);
  }

  return { isWaiting, ask };
}
