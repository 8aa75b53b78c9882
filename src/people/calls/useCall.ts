import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { callsApi } from '@/core/api/callsApi';
import { accountSession } from '@/core/auth/accountSession';
import { useAuth } from '@/core/auth/useAuth';
import { soundTurns } from '@/core/media/sounding';
import { TRANSLATE_TURN_RECORDING_PRESET, useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import { uploadApi } from '@/core/media/uploads';
import type { ScreenProps } from '@/core/navigation/routes';
import {
  cancelIncomingCallNotification,
  carryCall,
  consumePendingIncomingCall,
  hasRungFor,
  keepCallOpen,
  settleIncomingCall,
  showCallOverLockScreen,
} from '@/core/notifications/appNotifications';
import { getSocket } from '@/core/realtime/socket';
import { delayDialogs, showDialog } from '@/core/ui/over/dialog';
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
  interrupted: ['call.translateInterruptedTitle', 'call.translateInterruptedBody'],
};

const tell = ([title, message]: [TextKey, TextKey]) => void showDialog({ title: i18n.t(title), message: i18n.t(message) });

/** The call of an open call screen; it ends with the screen. */
export function useCall({ navigation, route }: ScreenProps<'Call'>) {
  const { user } = useAuth();
  const { recorder, isRecording } = useVoiceRecorder(TRANSLATE_TURN_RECORDING_PRESET);

  // Whoever calls somebody else meanwhile is led back to this call, with parameters that aren't its own.
  const [params] = useState(route.params);
  const [call] = useState(() =>
    createVoiceCall(params, {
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
      settle: settleIncomingCall,
      keepOpen: () => keepCallOpen(`📞 ${params.otherDisplayName || 'Orvane'}`),
      hasRungFor,
      explainMicrophone: () => tell(['voiceRecorder.permissionRequiredTitle', 'call.microphoneNeeded']),
      tell: (notice) => tell(notices[notice]),
      isInView: () => navigation.isFocused(),
      leave() {
        if (navigation.canGoBack()) navigation.goBack();
      },
    }),
  );
  const state = useSyncExternalStore(call.subscribe, call.getSnapshot);
  useEffect(() => call.hold(), [call]);
  useEffect(() => carryCall(call.endCall), [call]);
  // One that came while this one was leaving.
  useEffect(() => () => void consumePendingIncomingCall(), []);

  const isOver = state.status === 'ended';
  useEffect(() => (isOver ? undefined : soundTurns.keepQuiet()), [isOver]);

  const isInView = useIsFocused() && !isOver;
  useEffect(() => (isInView ? onBackPress(call.endCall) : undefined), [call, isInView]);
  useEffect(() => (isInView ? showCallOverLockScreen() : undefined), [isInView]);

  // What was sent from the screen below may only now be answered.
  const isRinging = isInView && state.status === 'ringing-incoming';
  useEffect(() => (isRinging ? delayDialogs() : undefined), [isRinging]);

  return { call, state, isRecording, userId: user?.id, name: params.otherDisplayName };
}
