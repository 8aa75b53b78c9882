import { StyleSheet, View } from 'react-native';
import { useKept } from '@/core/hooks/useKept';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { CentredCard } from '@/core/ui/over/CentredCard';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface PromptModalProps {
  visible: boolean;
  /** Under which an answer waits that was begun and neither given nor cancelled. */
  place: string;
  title: string;
  message?: string;
  placeholder?: string;
  /** What stands in the field each time the question opens. */
  initialValue?: string;
  confirmLabel?: string;
  destructive?: boolean;
  /** Takes no blank answer. */
  required?: boolean;
  multiline?: boolean;
  /** Gets the text without surrounding blanks, after `onClose`. */
  onSubmit: (text: string) => void;
  onClose: () => void;
}

/** Asks for a few words. */
export function PromptModal({
  visible,
  place,
  title,
  message,
  placeholder,
  initialValue = '',
  confirmLabel,
  destructive = false,
  required = false,
  multiline = true,
  onSubmit,
  onClose,
}: PromptModalProps) {
  const { t } = useTranslation();
  const [begun, setBegun] = useKept<string | null>(place, null);
  const typed = begun ?? initialValue;
  const text = typed.trim();

  function close(): void {
    setBegun(null);
    onClose();
  }
  function confirm(): void {
    close();
    onSubmit(text);
  }

  return (
    <CentredCard visible={visible} title={title} onClose={close}>
      {message ? <Text color="secondary">{message}</Text> : null}
      <TextField
        autoFocus
        multiline={multiline}
        value={typed}
        onChangeText={setBegun}
        placeholder={placeholder}
        accessibilityLabel={placeholder ?? message ?? title}
        style={multiline && styles.lines}
      />
      <View style={styles.buttons}>
        <Button variant="ghost" label={t('common.cancel')} onPress={close} />
        <Button
          label={confirmLabel ?? t('common.ok')}
          disabled={required && !text}
          onPress={confirm}
          style={destructive && styles.destructive}
        />
      </View>
    </CentredCard>
  );
}

const styles = StyleSheet.create({
  lines: { minHeight: 80 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: spacing.sm },
  destructive: { backgroundColor: '#EF4444' },
});
