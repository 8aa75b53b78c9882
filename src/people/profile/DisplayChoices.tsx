import { StyleSheet, View } from 'react-native';
import { bubbleColors } from '@/chat/bubble/bubbleColors';
import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { useTranslation } from '@/i18n';
import { Section } from '@/core/ui/Section';
import { useSavedChoice } from './useSavedChoice';

const fontSizes = [
  { key: 'small', fontSize: 11 },
  { key: 'medium', fontSize: 13 },
  { key: 'large', fontSize: 15 },
] as const;

const backgrounds = ['none', 'static', 'animated'] as const;

/** How the app looks: on this phone the first two, to everybody the colour of one's bubbles. */
export function DisplayChoices({ user }: { user: AuthUser }) {
  const { t } = useTranslation();
  const { setBubbleColor } = useAuth();
  const { colors, fontSizePreference, setFontSize, chatBackgroundStyle, setChatBackground } = useTheme();
  const bubbleColor = useSavedChoice(user.bubble_color, setBubbleColor);
  return (
    <>
      <Section title={t('profile.fontSizeLabel')}>
        <ChoiceChips
          label={t('profile.fontSizeLabel')}
          choices={fontSizes.map((size) => ({ ...size, label: t(`profile.fontSize_${size.key}`) }))}
          chosen={fontSizePreference}
          onChoose={setFontSize}
        />
      </Section>
      <Section title={t('profile.chatBackgroundLabel')}>
        <ChoiceChips
          label={t('profile.chatBackgroundLabel')}
          choices={backgrounds.map((key) => ({ key, label: t(`profile.chatBackground_${key}`) }))}
          chosen={chatBackgroundStyle}
          onChoose={setChatBackground}
        />
      </Section>
      <Section title={t('profile.bubbleColorLabel')}>
        <ChoiceChips
          label={t('profile.bubbleColorLabel')}
          choices={bubbleColors(t).map(({ key, label, bg, border }) => ({
            key,
            label,
            mark: <View style={[styles.swatch, { backgroundColor: bg, borderColor: border ?? colors.border }]} />,
          }))}
          chosen={bubbleColor.chosen}
          onChoose={bubbleColor.choose}
          disabled={bubbleColor.saving}
        />
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  swatch: { width: 12, height: 12, borderWidth: 1, borderRadius: 6 },
});
