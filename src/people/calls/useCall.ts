import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { callsApi } from '@/core/api/callsApi';
import { accountSession } from '@/core/auth/accountSession';
import { useAuth } from '@/core/auth/useAuth';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import { uploadApi } from '@/core/media/uploads';
import type { ScreenProps } from '@/core/navigation/routes';
import {
  cancelIncomingCallNotification,
  consumePendingIncomingCall,
  keepCallOpen,
  showCallOverLockScreen,
} from '@/core/notifications/routing';
import { getSocket } from '@/core/realtime/socket';
import { showDialog } from '@/core/ui/over/dialog';
import i18n, { type TextKey } from '@/i18n';
import { onBackPress } from '@/platform/layout/backPress';
import { systemClock } from '@/platform/clock';
import { callEngine, invitations } from './calls';
import type { TranslationNotice } from './callTranslation';
import { createVoiceCall } from './voiceCall';

const notices: Record<TranslationNotice, [title: TextKey, message: TextKey]> = {
  declined: ['call.translateDeclinedTitle', 'call.translateDeclinedBody'],
  warning: ['call.translateWarningTitle', 'call.translateWarningBody'],
  limit: ['call.translateLimitTitle', 'call.translateLimitBody'],
  turnFailed: ['common.error', 'call.translateTurnError'],
};

const tell = ([title, message]: [TextKey, TextKey]) => void showDialog({ title: i18n.t(title), message: i18n.t(message) });

/** The call of an open call screen; it ends with the screen. */
export function useCall({ navigation, route }: ScreenProps<'Call'>) {
  const { user } = useAuth();
  const { recorder, isRecording } = useVoiceRecorder(TRANSLATE_TURN_RECORDING_PRESET);

  const [call] = useState(() =>
    createVoiceCall(route.params, {
      engine: callEngine,
      invitations,
      getSocket,
      clock: systemClock,
      recorder,
      token: () => accountSession.getSnapshot().token,
      async sendTurn(current, callId, recording) {
        const { url } = await uploadApi.audio(current, recording);
        await callsApi.translateTurn(current, callId, url);
      },
      removeNotification: cancelIncomingCallNotification,
      explainMicrophone: () => tell(['voiceRecorder.permissionRequiredTitle', 'call.microphoneNeeded']),
      tell: (notice) => tell(notices[notice]),
      leave: () => {
        if (navigation.canGoBack()) navigation.goBack();
      },
    }),
  );
  const state = useSyncExternalStore(call.subscribe, call.getSnapshot);
  useEffect(() => call.hold(), [call]);
  // One that came while this one was leaving.
  useEffect(() => () => void consumePendingIncomingCall(), []);

  const hasEnded = state.status === 'ended';
  useEffect(() => (hasEnded ? undefined : onBackPress(call.endCall)), [call, hasEnded]);
  useEffect(() => (hasEnded ? undefined : showCallOverLockScreen()), [hasEnded]);

  const isConnected = state.status === 'connected';
  const keepOpen = useEffectEvent(() => keepCallOpen(route.params.otherDisplayName || 'Orvane', i18n.t('call.connected')));
  useEffect(() => (isConnected ? keepOpen() : undefined), [isConnected]);

  return { call, state, isRecording, userId: user?.id };
}
