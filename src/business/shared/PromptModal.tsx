import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { CentredCard } from '@/core/ui/over/CentredCard';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface PromptModalProps {
  visible: boolean;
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
export function PromptModal({ visible, title, onClose, ...question }: PromptModalProps) {
  return (
    <CentredCard visible={visible} title={title} onClose={onClose}>
      <Question title={title} onClose={onClose} {...question} />
    </CentredCard>
  );
}

function Question({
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
}: Omit<PromptModalProps, 'visible'>) {
  const { t } = useTranslation();
  const [typed, setTyped] = useState(initialValue);
  const text = typed.trim();

  function confirm(): void {
    onClose();
    onSubmit(text);
  }

  return (
    <>
      {message ? <Text color="secondary">{message}</Text> : null}
      <TextField
        autoFocus
        multiline={multiline}
        value={typed}
        onChangeText={setTyped}
        placeholder={placeholder}
        accessibilityLabel={placeholder ?? message ?? title}
        style={multiline && styles.lines}
      />
      <View style={styles.buttons}>
        <Button variant="ghost" label={t('common.cancel')} onPress={onClose} />
        <Button
          label={confirmLabel ?? t('common.ok')}
          disabled={required && !text}
          onPress={confirm}
          style={destructive && styles.destructive}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  lines: { minHeight: 80 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: spacing.sm },
  destructive: { backgroundColor: '#EF4444' },
});
