import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface MicrophoneButtonProps {
  label: string;
  size: number;
  isRecording: boolean;
  /** What was said is being worked on. */
  busy: boolean;
  disabled?: boolean;
  onPress: () => void;
  /** In place of the microphone while it records. */
  recordingSign: ReactNode;
}

/** Starts a recording, and ends it. */
export function MicrophoneButton(props: MicrophoneButtonProps) {
  const { label, size, isRecording, busy, disabled = false, onPress, recordingSign } = props;
  const { colors } = useTheme();
  return (
    <Pressable
      key={String(isRecording)}
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ busy, disabled: busy || disabled, selected: isRecording }}
      aria-pressed={isRecording}
      disabled={busy || disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { width: size, height: size, borderRadius: size / 2 },
        { backgroundColor: isRecording ? colors.danger : colors.primary },
        { opacity: disabled ? 0.4 : busy ? 0.6 : pressed ? 0.8 : 1 },
      ]}
    >
      {busy ? (
        <ActivityIndicator color={colors.primaryText} />
      ) : isRecording ? (
        recordingSign
      ) : (
        <Text aria-hidden style={{ fontSize: size * 0.4 }}>
          🎤
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: { alignItems: 'center', justifyContent: 'center' } });
