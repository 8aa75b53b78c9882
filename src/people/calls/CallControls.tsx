import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isolated } from '@/core/format/direction';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { systemClock } from '@/platform/clock';
import type { CallState, VoiceCall } from './voiceCall';

/** A call comes in by itself: a finger that comes down sooner was meant for the screen before, or for its keyboard. */
const UNSEEN_MS = 1000;

interface Props {
  call: VoiceCall;
  state: CallState;
  isRecording: boolean;
  name: string;
}

/** What can be done at this moment of the call; nothing once it is over. */
export function CallControls({ call, state, isRecording, name }: Props) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { status, muted, translation } = state;
  const [isSeen, setIsSeen] = useState(false);
  useEffect(() => systemClock.after(UNSEEN_MS, () => setIsSeen(true)), []);
  const danger = { backgroundColor: colors.danger };
  const mode = status === 'connected' ? translation.mode : null;

  if (status === 'ended') return null;
  if (status === 'ringing-incoming') {
    return (
      <View style={styles.pair}>
        <Button label={t('call.decline')} disabled={!isSeen} onPress={call.decline} style={[styles.half, danger]} />
        <Button label={t('call.accept')} disabled={!isSeen} onPress={() => void call.accept()} style={styles.half} />
      </View>
    );
  }
  if (mode === 'incoming_offer') {
    return (
      <View style={styles.column}>
        <Text style={styles.offer}>{t('call.translateOfferReceived', { name: isolated(name) })}</Text>
        <View style={styles.pair}>
          <Button variant="outline" label={t('call.decline')} onPress={call.declineTranslation} style={styles.half} />
          <Button label={t('call.accept')} onPress={call.acceptTranslation} style={styles.half} />
        </View>
      </View>
    );
  }
  if (mode === 'active') {
    return (
      <View key={mode} style={styles.column}>
        <Button
          key={String(isRecording)}
          label={t(isRecording ? 'call.translateStopTalking' : 'call.translateStartTalking')}
          disabled={translation.processing}
          onPress={() => void call.talk()}
          style={isRecording && danger}
        />
        <Button variant="ghost" label={t('call.translateExit')} onPress={call.exitTranslation} />
      </View>
    );
  }
  return (
    <View style={styles.column}>
      <View style={styles.pair}>
        <Button
          key={String(muted)}
          variant="outline"
          label={t(muted ? 'call.unmute' : 'call.mute')}
          onPress={call.toggleMute}
          style={styles.half}
        />
        <Button label={t('call.endCall')} onPress={call.endCall} style={[styles.half, danger]} />
      </View>
      {mode ? (
        <Button
          variant="ghost"
          label={t(mode === 'off' ? 'call.translateOffer' : 'call.translateWaiting')}
          disabled={mode !== 'off'}
          onPress={call.offerTranslation}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: spacing.sm },
  pair: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md },
  // Words that don't fit side by side stand below each other.
  half: { flexGrow: 1, minWidth: '40%', paddingHorizontal: spacing.sm },
  offer: { textAlign: 'center' },
});
