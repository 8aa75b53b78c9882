import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceSheet } from '@/core/ui/fields/ChoiceSheet';
import { Text } from '@/core/ui/Text';
import { LANGUAGES, languageDefinition } from '@/i18n';

interface LanguagePickerPillProps {
  /** Whose language it is. */
  title: string;
  value: string;
  onChange: (language: string) => void;
}

const named = ({ flag, label }: { flag: string; label: string }) => `${flag} ${label}`;
const options = LANGUAGES.map((language) => ({ value: language.code, label: named(language) }));

export function LanguagePickerPill({ title, value, onChange }: LanguagePickerPillProps) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${title} ${named(languageDefinition(value))}`}
        onPress={() => setIsOpen(true)}
        style={[styles.pill, { backgroundColor: colors.surface, borderColor: colors.border }]}
      >
        <Text numberOfLines={1} style={styles.label}>
          {named(languageDefinition(value))} ▾
        </Text>
      </Pressable>
      <ChoiceSheet
        visible={isOpen}
        title={title}
        options={options}
        selected={value}
        onSelect={onChange}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  label: { fontSize: 15 },
});
