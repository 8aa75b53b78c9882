import { Pressable, StyleSheet } from 'react-native';
import { followApi } from './followApi';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

interface PauseLineProps {
  pausedAt: string | null;
  onChange: (pausedAt: string | null) => void;
}

/** While it is paused nobody writes into the feed. */
export function PauseLine({ pausedAt, onChange }: PauseLineProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => {});
  const isPaused = pausedAt !== null;

  const togglePause = () =>
    send(
      (token) => followApi.setPaused(token, !isPaused),
      () => onChange(isPaused ? null : new Date().toISOString()),
    );

  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={t('followMe.pauseToggle')}
      accessibilityState={{ checked: isPaused, disabled: busy }}
      aria-checked={isPaused}
      disabled={busy}
      onPress={togglePause}
      style={[styles.line, busy && styles.busy]}
    >
      <Text>{`${isPaused ? '⏸️' : '⬜'} ${t('followMe.pauseToggle')}`}</Text>
      <Text variant="caption" color="secondary">
        {t('followMe.pauseHint')}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { gap: spacing.xs, paddingVertical: spacing.sm },
  busy: { opacity: 0.6 },
});
