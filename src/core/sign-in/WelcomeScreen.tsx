import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { useTranslation } from '@/i18n';
import { Mascot } from './Mascot';
import { type WelcomeFeature, welcomeFeatures, type WelcomeTab } from './welcomeFeatures';

export function WelcomeScreen({ navigation }: ScreenProps<'Welcome'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [tab, setTab] = useState<WelcomeTab>('perso');
  const features = Object.entries(welcomeFeatures[tab]) as [WelcomeFeature, string][];

  return (
    <FormPage centred>
      <Mascot size={104} />
      <View style={styles.intro}>
        <Text variant="title" accessibilityRole="header" style={styles.centredText}>
          {t('welcome.title')}
        </Text>
        <Text variant="subtitle" color="secondary" style={styles.centredText}>
          {t('welcome.subtitle')}
        </Text>
      </View>
      <ChoiceGroup
        tabs
        choices={[
          { key: 'perso', label: t('welcome.tabPerso') },
          { key: 'pro', label: t('welcome.tabPro') },
        ]}
        chosen={tab}
        onChoose={setTab}
        style={[styles.tabs, { backgroundColor: colors.surface }]}
        choiceStyle={(isChosen) => [styles.tab, isChosen && { backgroundColor: colors.primary }]}
      >
        {(isChosen, { label }) => (
          <Text color={isChosen ? 'inverted' : 'secondary'} style={isChosen && styles.chosenTab}>
            {label}
          </Text>
        )}
      </ChoiceGroup>
      <View style={styles.grid}>
        {features.map(([feature, icon]) => (
          <View key={feature} style={[styles.cell, { backgroundColor: colors.surface }]}>
            <Text style={styles.icon}>{icon}</Text>
            <Text variant="caption" numberOfLines={2} style={styles.centredText}>
              {t(`welcome.features.${feature}`)}
            </Text>
          </View>
        ))}
      </View>
      <Button label={t('welcome.start')} onPress={() => navigation.navigate('Login')} />
      <Text
        color="link"
        accessibilityRole="link"
        style={styles.link}
        onPress={() => navigation.navigate('LoginOtherDevice')}
      >
        {t('welcome.alreadyHaveAccount')}
      </Text>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  intro: { gap: spacing.sm },
  centredText: { textAlign: 'center' },
  tabs: { flexDirection: 'row', padding: spacing.xs, borderRadius: radius.md },
  tab: { flex: 1, alignItems: 'center', paddingVertical: 10, borderRadius: radius.sm },
  chosenTab: { fontWeight: '700' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  cell: {
    flexBasis: '40%',
    flexGrow: 1,
    minHeight: 76,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    padding: spacing.sm,
    borderRadius: radius.md,
  },
  icon: { fontSize: 22 },
  link: { textAlign: 'center', padding: spacing.sm },
});
