import { Image } from 'expo-image';
import { Pressable, StyleSheet, View } from 'react-native';
import { choosePhoto, type PhotoChoice } from '@/core/media/choosePhoto';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import type { PickedFile } from '@/platform/files/formFile.types';
import { Text } from '../Text';

export interface PhotoFieldProps extends PhotoChoice {
  /** What a press does: "Prendre une photo". */
  label: string;
  /** A loadable address: the stored picture, or the `uri` of the one just chosen. */
  uri: string | null | undefined;
  onChange: (file: PickedFile) => void;
  busy?: boolean;
}

/** A picture in a form, to be pressed for another one. */
export function PhotoField({ label, uri, onChange, busy = false, ...choice }: PhotoFieldProps) {
  const { colors } = useTheme();
  async function choose(): Promise<void> {
    const file = await choosePhoto(choice);
    if (file) onChange(file);
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      onPress={() => void choose()}
      style={({ pressed }) => [styles.field, { borderColor: colors.border }, (pressed || busy) && styles.dimmed]}
    >
      {uri ? (
        <Image source={{ uri }} contentFit="cover" style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.empty, { backgroundColor: colors.surface }]}>
          <Text aria-hidden style={styles.icon}>
            📷
          </Text>
        </View>
      )}
      <Text color="link" style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  field: { borderWidth: 1, borderRadius: radius.md, overflow: 'hidden' },
  picture: { width: '100%', height: 180 },
  empty: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 32 },
  label: { padding: spacing.md, textAlign: 'center' },
  dimmed: { opacity: 0.6 },
});
