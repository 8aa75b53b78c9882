import { ScrollView, StyleSheet, View } from 'react-native';
import { initialsFor } from '@/core/format/avatars';
import { isolated } from '@/core/format/direction';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { type TextKey, useTranslation } from '@/i18n';
import { CallControls } from './CallControls';
import { TranslatedTurns } from './TranslatedTurns';
import { useCall } from './useCall';
import type { CallState } from './voiceCall';

const BADGE = 96;

const statusTexts: Record<CallState['status'], TextKey> = {
  'ringing-incoming': 'call.incomingFrom',
  'ringing-outgoing': 'call.calling',
  connecting: 'call.connecting',
  connected: 'call.connected',
  ended: 'call.ended',
};

export function CallScreen(props: ScreenProps<'Call'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { call, state, isRecording, userId, name } = useCall(props);
  const { status, endReason, translation } = state;
  const isTranslated = status === 'connected' && translation.mode === 'active';

  return (
    <Screen>
      {/* Large letters or a low window take more room than there is. */}
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.person}>
          <View aria-hidden style={[styles.badge, { backgroundColor: colors.primary }]}>
            <Text style={styles.letter}>{initialsFor(name, '?')}</Text>
          </View>
          <Text variant="title" numberOfLines={2} style={styles.centred}>
            {name || t('nav.userProfile')}
          </Text>
          <Text color="secondary" aria-live="polite" style={styles.centred}>
            {t(endReason ? `call.${endReason}` : statusTexts[status], { name: isolated(name || '...') })}
          </Text>
        </View>
        {isTranslated ? <TranslatedTurns translation={translation} userId={userId} /> : null}
        <CallControls call={call} state={state} isRecording={isRecording} name={name ?? ''} />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: spacing.lg, gap: spacing.md },
  person: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md },
  badge: { width: BADGE, height: BADGE, borderRadius: BADGE / 2, alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 40, lineHeight: 52, fontWeight: '700', color: '#fff' },
  centred: { textAlign: 'center' },
});
