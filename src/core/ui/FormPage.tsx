import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Screen } from '@/core/ui/Screen';
import { FormScrollView } from '@/platform/layout/FormScrollView';

/** Room for the button below the field that is being filled in. */
const ABOVE_KEYBOARD = 80;

/** A scrolling column that stays clear of the keyboard, centred when it is shorter than the window. */
export function FormPage({ centred = false, children }: { centred?: boolean; children: ReactNode }) {
  return (
    <Screen>
      <FormScrollView
        bottomOffset={ABOVE_KEYBOARD}
        contentContainerStyle={[styles.column, centred && styles.centred]}
      >
        {children}
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, padding: spacing.md, gap: spacing.md },
  centred: { justifyContent: 'center' },
});
