import { Fragment } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { WIZARD_STEPS } from '../planTables';

/** Where the user stands; a press leads back to a step that is done. */
export function StepIndicator({ step, onBackTo }: { step: number; onBackTo: (step: number) => void }) {
  const { colors } = useTheme();
  return (
    <View style={styles.steps}>
      {WIZARD_STEPS.map((label, index) => {
        const isReached = index <= step;
        const color = isReached ? colors.primary : colors.border;
        return (
          <Fragment key={label}>
            {index > 0 ? <View style={[styles.line, { backgroundColor: color }]} /> : null}
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={label}
              accessibilityState={{ disabled: index >= step, selected: index === step }}
              aria-current={index === step ? 'step' : undefined}
              disabled={index >= step}
              hitSlop={8}
              onPress={() => onBackTo(index)}
              style={styles.step}
            >
              <View style={[styles.circle, { backgroundColor: color }]}>
                <Text style={[styles.number, { color: isReached ? colors.primaryText : colors.textSecondary }]}>
                  {index < step ? '✓' : index + 1}
                </Text>
              </View>
              <Text color={isReached ? 'link' : 'secondary'} style={styles.label}>
                {label}
              </Text>
            </Pressable>
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', alignItems: 'flex-start' },
  step: { width: 58, alignItems: 'center', gap: 4 },
  line: { flex: 1, height: 2, marginTop: 14 },
  circle: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center', borderRadius: 15 },
  number: { fontSize: 14, fontWeight: '700' },
  label: { fontSize: 12, fontWeight: '600' },
});
