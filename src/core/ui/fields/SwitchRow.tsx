import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text, type TextColor } from '../Text';
import { Toggle } from './Toggle';

export interface SwitchRowProps {
  title: string;
  /** Smaller, below the title. */
  detail?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /** While it is on; something that takes away is red. */
  color?: 'primary' | 'danger';
  titleColor?: TextColor;
}

/** Something that is on or off, and takes effect or waits for the form, as its screen says. */
export function SwitchRow({ title, detail, value, onChange, disabled, color, titleColor }: SwitchRowProps) {
  // Under the field that is being filled in, a press beside everything puts the keyboard away.
  const press = () => (Keyboard.isVisible() ? Keyboard.dismiss() : onChange(!value));
  return (
    <View style={styles.row}>
      {/* The words press the switch, too; keys and screen readers have the switch itself. */}
      <Pressable accessible={false} tabIndex={-1} disabled={disabled} onPress={press} style={styles.texts}>
        <Text color={titleColor}>{title}</Text>
        {detail ? (
          <Text color="secondary" style={styles.detail}>
            {detail}
          </Text>
        ) : null}
      </Pressable>
      <Toggle label={title} value={value} onChange={onChange} disabled={disabled} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  detail: { fontSize: 13, lineHeight: 18 },
});
