import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { KeyboardAvoidingView } from '@/platform/KeyboardAvoidingView';
import { spacing } from '@/core/theme/scales';
import { Screen } from '@/core/ui/Screen';

/** A scrolling column that stays clear of the keyboard, centred when it is shorter than the window. */
export function FormPage({ centred = false, children }: { centred?: boolean; children: ReactNode }) {
  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.column, centred && styles.centred]}
        >
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { flexGrow: 1, padding: spacing.lg, gap: spacing.md },
  centred: { justifyContent: 'center' },
});
