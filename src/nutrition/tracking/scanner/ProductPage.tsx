import { ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Picture } from '@/core/ui/Picture';
import { Pill } from '@/core/ui/Pill';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { evaluateAdditives, riskColor, riskLabel } from './additives';
import { allergensIn, computeMacros, type PortionMacros, type ScannedProduct } from './product';
import { NovaBadge, NutriScoreBadge } from './QualityBadges';

const GREEN = { background: '#d1fae5', border: '#10b981', color: '#065f46' };

interface ProductPageProps {
  product: ScannedProduct;
  portion: number;
  keepsKosher: boolean;
  allergens: readonly string[];
  /** Given when nobody knows what the user can't stand. */
  onCheckAllergens?: () => void;
  onStep: (direction: 1 | -1) => void;
  onRescan: () => void;
  confirmLabel: string;
  onConfirm: () => void;
}

export function ProductPage({ product, portion, keepsKosher, allergens, onStep, ...actions }: ProductPageProps) {
  const { colors } = useTheme();
  const { nutriScore, novaGroup } = product;
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={styles.page}>
        {product.imageUrl ? (
          <Picture source={{ uri: product.imageUrl }} contentFit="contain" style={styles.picture} />
        ) : (
          <Text aria-hidden style={styles.icon}>
            🏷️
          </Text>
        )}
        <View>
          <Text variant="h3" numberOfLines={2}>
            {product.name}
          </Text>
          {product.brand ? <Text color="secondary">{product.brand}</Text> : null}
          {product.quantity ? (
            <Text variant="caption" color="secondary">
              {product.quantity}
            </Text>
          ) : null}
        </View>
        <View style={[styles.portion, { backgroundColor: colors.surface }]}>
          <Text style={styles.portionLabel}>Portion</Text>
          <StepButton label="Diminuer la portion" sign="−" onPress={() => onStep(-1)} />
          <Text accessibilityLiveRegion="polite" style={styles.grams}>{`${portion} g`}</Text>
          <StepButton label="Augmenter la portion" sign="+" onPress={() => onStep(1)} />
        </View>
        <MacroTiles macros={computeMacros(product, portion)} />
        {keepsKosher ? (
          <View style={styles.badges}>
            {product.isKosher ? <Pill text="✡ Casher" {...GREEN} /> : <Pill text="✡ Non renseigné" />}
          </View>
        ) : null}
        {nutriScore || novaGroup ? (
          <View style={styles.badges}>
            {nutriScore ? <NutriScoreBadge grade={nutriScore} /> : null}
            {novaGroup ? <NovaBadge group={novaGroup} /> : null}
            {product.isOrganic ? <Pill text="🌿 Bio" {...GREEN} /> : null}
            {product.isVegan ? <Pill text="🌱 Vegan" {...GREEN} /> : null}
          </View>
        ) : null}
        {actions.onCheckAllergens ? (
          <UncheckedAllergens onRetry={actions.onCheckAllergens} />
        ) : (
          <AllergenWarning found={allergensIn(product.allergensTags, allergens)} />
        )}
        {product.additivesTags.length > 0 ? <Additives tags={product.additivesTags} /> : null}
      </ScrollView>
      <View style={styles.buttons}>
        <Button variant="outline" label="Rescanner" onPress={actions.onRescan} />
        <Button label={actions.confirmLabel} onPress={actions.onConfirm} style={styles.confirm} />
      </View>
    </>
  );
}

function StepButton({ label, sign, onPress }: { label: string; sign: string; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Press label={label} onPress={onPress} style={[styles.step, { backgroundColor: `${colors.primary}22` }]}>
      <Text color="link" style={styles.sign}>
        {sign}
      </Text>
    </Press>
  );
}

function MacroTiles({ macros }: { macros: PortionMacros }) {
  return (
    <View style={styles.tiles}>
      <MacroTile label="Calories" value={macros.calories} unit="kcal" color="#f59e0b" />
      <MacroTile label="Protéines" value={macros.protein_g} unit="g" color="#3b82f6" />
      <MacroTile label="Glucides" value={macros.carbs_g} unit="g" color="#10b981" />
      <MacroTile label="Lipides" value={macros.fat_g} unit="g" color="#ef4444" />
    </View>
  );
}

interface MacroTileProps {
  label: string;
  value: number;
  unit: string;
  color: string;
}

function MacroTile({ label, value, unit, color }: MacroTileProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.tile, { backgroundColor: colors.surface }]}>
      <Text numberOfLines={1} style={[styles.value, { color }]}>
        {String(value)}
      </Text>
      <Text color="secondary" style={styles.small}>
        {unit}
      </Text>
      <Text color="secondary" numberOfLines={1} style={styles.small}>
        {label}
      </Text>
    </View>
  );
}

function AllergenWarning({ found }: { found: string[] }) {
  if (found.length === 0) return null;
  return (
    <View role="alert" style={styles.warning}>
      <Text style={[styles.warningText, styles.bold]}>⚠️ Contient vos allergènes</Text>
      {found.map((allergen) => (
        <Text key={allergen} style={styles.warningText}>{`• ${allergen}`}</Text>
      ))}
    </View>
  );
}

function UncheckedAllergens({ onRetry }: { onRetry: () => void }) {
  return (
    <View role="alert" style={styles.warning}>
      <Text style={[styles.warningText, styles.bold]}>⚠️ Vos allergènes n'ont pas pu être vérifiés</Text>
      <TextLink onPress={onRetry}>Réessayer</TextLink>
    </View>
  );
}

function Additives({ tags }: { tags: readonly string[] }) {
  const { listed, unknownCount, codes } = evaluateAdditives(tags);
  return (
    <View style={styles.additives}>
      <Text variant="h4">{`🧪 Additifs (${tags.length})`}</Text>
      {listed.map(({ code, name, note, risk }) => (
        <View key={code} style={styles.additive}>
          <Text style={[styles.code, { color: riskColor(risk) }]}>{code}</Text>
          <View style={styles.fill}>
            <Text style={styles.additiveName}>{name}</Text>
            {note ? <Text style={[styles.note, { color: riskColor(risk) }]}>{note}</Text> : null}
          </View>
          <View style={[styles.risk, { backgroundColor: risk === 'avoid' ? '#fef2f2' : '#fffbeb' }]}>
            <Text style={[styles.note, styles.bold, { color: riskColor(risk) }]}>{riskLabel(risk)}</Text>
          </View>
        </View>
      ))}
      {unknownCount > 0 ? (
        <Text variant="caption" color="secondary">{`+ ${unknownCount} additif(s) sans évaluation`}</Text>
      ) : null}
      {codes ? (
        <Text variant="caption" color="secondary">
          {codes}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  page: { gap: spacing.md, padding: spacing.md },
  picture: { width: '100%', height: 180 },
  icon: { fontSize: 64, textAlign: 'center' },
  portion: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: radius.md },
  portionLabel: { flex: 1, fontWeight: '600' },
  grams: { minWidth: 70, textAlign: 'center', fontSize: 18, fontWeight: '700' },
  step: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  sign: { fontSize: 22, lineHeight: 26, fontWeight: '700' },
  tiles: { flexDirection: 'row', gap: spacing.sm },
  tile: { flex: 1, minWidth: 0, alignItems: 'center', paddingVertical: 12, paddingHorizontal: 2, borderRadius: radius.md },
  value: { fontSize: 20, fontWeight: '700' },
  small: { fontSize: 12 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  warning: { gap: spacing.xs, padding: 12, borderWidth: 1, borderRadius: radius.md, borderColor: '#fca5a5', backgroundColor: '#fef2f2' },
  warningText: { color: '#991b1b' },
  bold: { fontWeight: '700' },
  additives: { gap: 10 },
  additive: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  code: { minWidth: 48, fontWeight: '700' },
  additiveName: { fontSize: 15 },
  note: { fontSize: 12 },
  risk: { paddingHorizontal: spacing.sm, paddingVertical: 3, borderRadius: radius.sm },
  buttons: { flexDirection: 'row', gap: 12, padding: spacing.md },
  confirm: { flex: 1, paddingHorizontal: spacing.sm },
});
