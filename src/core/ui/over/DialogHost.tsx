import { useEffect, useSyncExternalStore } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, View, useWindowDimensions } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { onBrowserBack } from '@/platform/layout/browserHistory';
import { dismissDialog, getSnapshot, pressDialogButton, subscribe, type Dialog, type DialogButton } from './dialog';
import { Text } from '../Text';

function leave(): void {
  const { dialog } = getSnapshot();
  if (dialog) dismissDialog(dialog.id);
}

/** Draws what `showDialog` asks for; stands once, at the root of the app. */
export function DialogHost() {
  const { dialog, open, opening } = useSyncExternalStore(subscribe, getSnapshot, getSnapshot);
  useEffect(() => (open ? onBrowserBack(leave) : undefined), [open, opening]);
  return (
    // A browser stacks its layers in the order in which they were made: this one must be the latest.
    <Modal
      key={opening}
      visible={open}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={leave}
    >
      {dialog ? <DialogCard key={dialog.id} dialog={dialog} /> : null}
    </Modal>
  );
}

const SHORT_LABEL = 14;

function DialogCard({ dialog: { id, title, message, buttons } }: { dialog: Dialog }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const choices: readonly DialogButton[] = buttons?.length ? buttons : [{ label: t('common.ok') }];
  const sideBySide = choices.length <= 2 && choices.every(({ label }) => label.length <= SHORT_LABEL);
  const canLeave = choices.some(({ style }) => style === 'cancel');

  return (
    <View style={styles.page}>
      <View
        role="alertdialog"
        aria-label={title || message}
        accessibilityViewIsModal
        style={[styles.card, { backgroundColor: colors.surface, borderColor: colors.border, maxHeight: height * 0.85 }]}
      >
        {title || message ? (
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.texts} contentContainerStyle={styles.textsContent}>
            {title ? <Text style={styles.title}>{title}</Text> : null}
            {message ? (
              <Text color="secondary" style={styles.message}>
                {message}
              </Text>
            ) : null}
          </ScrollView>
        ) : null}
        <ScrollView
          // The field below keeps the focus, and the first press would only take that away.
          keyboardShouldPersistTaps="handled"
          style={[styles.buttons, { borderTopColor: colors.border, maxHeight: height * 0.5 }]}
          contentContainerStyle={sideBySide && styles.row}
        >
          {choices.map(({ label, style }, index) => (
            <Pressable
              key={index}
              accessibilityRole="button"
              accessibilityLabel={label}
              onPress={() => pressDialogButton(id, index)}
              style={({ pressed }) => [
                styles.button,
                sideBySide && styles.share,
                index > 0 && (sideBySide ? styles.lineBeside : styles.lineAbove),
                { borderColor: colors.border, outlineColor: colors.primary },
                pressed && { backgroundColor: colors.background },
              ]}
            >
              <Text
                color={style === 'destructive' ? 'danger' : 'link'}
                style={[styles.label, style !== 'cancel' && styles.strong]}
              >
                {label}
              </Text>
            </Pressable>
          ))}
        </ScrollView>
      </View>
      {/* Last, so that the keyboard and screen readers begin at the card. */}
      <Pressable
        style={styles.backdrop}
        accessible={false}
        importantForAccessibility="no"
        onPress={canLeave ? () => dismissDialog(id) : undefined}
      />
    </View>
  );
}

const hairline = StyleSheet.hairlineWidth;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.lg },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' },
  card: { zIndex: 1, width: '100%', maxWidth: 340, borderRadius: radius.lg, borderWidth: hairline, overflow: 'hidden' },
  texts: { flexGrow: 0, flexShrink: 1 },
  textsContent: { padding: spacing.lg, gap: spacing.sm },
  title: { fontSize: 18, fontWeight: '600', textAlign: 'center' },
  message: { fontSize: 15, lineHeight: 21, textAlign: 'center' },
  buttons: { flexGrow: 0, flexShrink: 0, borderTopWidth: hairline },
  row: { flexDirection: 'row' },
  button: {
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    // The card would cut off the browser's mark of the focused button.
    outlineOffset: -3,
  },
  share: { flex: 1 },
  lineAbove: { borderTopWidth: hairline },
  lineBeside: { borderStartWidth: hairline },
  label: { textAlign: 'center' },
  strong: { fontWeight: '600' },
});
