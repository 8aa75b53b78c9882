import { useState } from 'react';
import { LayoutAnimation, ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Press } from '@/core/ui/Press';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation, type Translate } from '@/i18n';
import { useAdminQuickSwap } from '../useAdminQuickSwap';

const MODULES = ['🧬', '📋', '💬', '📲', '📊'];
const RESOURCES = ['✅', '🏋\uFE0F'];
const DETAILS = [1, 2, 3, 4, 5] as const;
const RESOURCE_GREEN = '#10b981';

interface Item {
  icon: string;
  title: string;
  description: string;
  details: string[];
}

/** The texts of an item stand in the catalogue under its list and its number. */
const itemsOf = (icons: readonly string[], list: 'Step' | 'Res', t: Translate): Item[] =>
  icons.map((icon, index) => {
    const text = (part: string) => t(`nutrition.coachForm${list}${index + 1}${part}` as 'nutrition.coachFormStep1Title');
    return { icon, title: text('Title'), description: text('Desc'), details: DETAILS.map((detail) => text(`D${detail}`)) };
  });

export function NutritionCoachFormationScreen({ navigation }: ScreenProps<'NutritionCoachFormation'>) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { hasAdminAccount, isLoading, openAdminBackoffice } = useAdminQuickSwap();
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.header}>
          <Text aria-hidden style={styles.sign}>
            🎓
          </Text>
          <Text variant="h2" style={styles.centred}>
            {t('nutrition.coachFormTitle')}
          </Text>
          <Text variant="caption" color="secondary">
            {t('nutrition.coachFormSub')}
          </Text>
        </View>
        <ItemList title={t('nutrition.coachFormProgram')} items={itemsOf(MODULES, 'Step', t)} accent={colors.primary} isNumbered />
        <ItemList title={t('nutrition.coachFormResources')} items={itemsOf(RESOURCES, 'Res', t)} accent={RESOURCE_GREEN} />
        <Button label={t('nutrition.coachFormEnroll')} onPress={() => navigation.navigate('NutritionCoachApplication')} />
        {hasAdminAccount ? (
          <View style={styles.links}>
            <TextLink style={styles.link} onPress={() => navigation.navigate('NutritionCoachBioEdit')}>
              {t('nutrition.coachFormBio')}
            </TextLink>
            <TextLink style={styles.link} disabled={isLoading} onPress={openAdminBackoffice}>
              {t(isLoading ? 'nutrition.coachOpening' : 'nutrition.coachFormOpenSpace')}
            </TextLink>
          </View>
        ) : null}
        {hasAdminAccount === null ? <View style={styles.unknown} /> : null}
      </ScrollView>
    </Screen>
  );
}

interface ItemListProps {
  title: string;
  items: readonly Item[];
  accent: string;
  isNumbered?: boolean;
}

/** One of them at most is open. */
function ItemList({ title, items, accent, isNumbered = false }: ItemListProps) {
  const [open, setOpen] = useState<number | null>(null);
  const toggle = (index: number) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setOpen(open === index ? null : index);
  };
  return (
    <View style={styles.list}>
      <Text accessibilityRole="header" color="secondary" style={styles.heading}>
        {title}
      </Text>
      {items.map((item, index) => (
        <ItemRow
          key={item.icon}
          item={item}
          number={isNumbered ? index + 1 : null}
          accent={accent}
          isOpen={index === open}
          onPress={() => toggle(index)}
        />
      ))}
    </View>
  );
}

interface ItemRowProps {
  item: Item;
  number: number | null;
  accent: string;
  isOpen: boolean;
  onPress: () => void;
}

function ItemRow({ item, number, accent, isOpen, onPress }: ItemRowProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.item, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      {isOpen ? <View style={[styles.bar, { backgroundColor: accent }]} /> : null}
      <Press aria-expanded={isOpen} onPress={onPress} style={styles.itemHead}>
        {number === null ? null : (
          <View style={[styles.number, { backgroundColor: accent }]}>
            <Text style={[styles.numberText, { color: colors.primaryText }]}>{number}</Text>
          </View>
        )}
        <Text aria-hidden style={styles.icon}>
          {item.icon}
        </Text>
        <View style={styles.texts}>
          <Text style={styles.bold}>{item.title}</Text>
          <Text color="secondary" style={styles.small}>
            {item.description}
          </Text>
        </View>
        <Text aria-hidden color="secondary">
          {isOpen ? '▲' : '▼'}
        </Text>
      </Press>
      {isOpen ? (
        <View style={[styles.details, number !== null && styles.afterNumber]}>
          {item.details.map((detail) => (
            <View key={detail} style={styles.detail}>
              <Text aria-hidden style={[styles.small, { color: accent }]}>
                •
              </Text>
              <Text style={[styles.small, styles.detailText]}>{detail}</Text>
            </View>
          ))}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.lg, padding: spacing.md, paddingBottom: spacing.xl },
  header: { alignItems: 'center', gap: 4 },
  sign: { fontSize: 52 },
  centred: { textAlign: 'center' },
  list: { gap: spacing.sm },
  heading: { fontSize: 12, fontWeight: '700', textTransform: 'uppercase' },
  item: { overflow: 'hidden', borderWidth: 1, borderRadius: radius.md },
  bar: { position: 'absolute', start: 0, top: 0, bottom: 0, width: 3 },
  itemHead: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  number: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  numberText: { fontSize: 13, fontWeight: '700' },
  icon: { width: 26, fontSize: 20 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  bold: { fontWeight: '700' },
  small: { fontSize: 14, lineHeight: 20 },
  details: { gap: 6, paddingStart: 48, paddingEnd: 12, paddingBottom: 12 },
  afterNumber: { paddingStart: 82 },
  detail: { flexDirection: 'row', gap: spacing.sm },
  detailText: { flex: 1 },
  links: { alignItems: 'center' },
  link: { textDecorationLine: 'underline' },
  unknown: { height: 40 },
});
