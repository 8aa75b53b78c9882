import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import type { BloodAnalysis } from './records';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Forward } from '@/core/ui/Forward';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { toggled } from '@/core/ui/fields/toggled';
import { useTone } from '../frame/Notice';
import { AnalysisRow } from './AnalysisRow';
import { previousValues, showsDeficiency } from './bloodRules';
import { Disclaimer, useDisclaimer } from './Disclaimer';
import { useBloodAnalyses } from './useBloodAnalyses';

type Id = BloodAnalysis['id'];

export function NutritionBloodAnalysisScreen({ navigation }: ScreenProps<'NutritionBloodAnalysis'>) {
  const { loaded, isImporting, importAnalysis, deleteAnalysis } = useBloodAnalyses();
  const disclaimer = useDisclaimer();
  const [opened, setOpened] = useState<readonly Id[]>([]);
  const [guideOf, setGuideOf] = useState<Id | null>(null);
  const [planOf, setPlanOf] = useState<Id | null>(null);
  const { data: analyses = [], failure, reload } = loaded;

  if (!loaded.data && !failure) return <PendingPage />;

  const isEmpty = analyses.length === 0;
  const areAllOpen = !isEmpty && analyses.every(({ id }) => opened.includes(id));
  const previous = previousValues(analyses);

  function content() {
    if (failure && !loaded.data) return null;
    if (!disclaimer.isRead) {
      return (
        <Text color="secondary" style={styles.centred}>
          Cochez la case ci-dessus pour voir vos analyses.
        </Text>
      );
    }
    return isEmpty ? <FirstImport disabled={isImporting} onPress={importAnalysis} /> : null;
  }

  const header = (
    <View style={styles.header}>
      <Disclaimer {...disclaimer} />
      {showsDeficiency(analyses) ? <DeficiencyBanner onPress={() => navigation.navigate('NutritionDoctor')} /> : null}
      <View style={styles.heading}>
        <Text variant="h3" style={styles.title}>
          🔬 Analyses de sang
        </Text>
        {disclaimer.isRead && !isEmpty ? (
          <Pressable
            accessibilityRole="button"
            hitSlop={spacing.sm}
            onPress={() => setOpened(areAllOpen ? [] : analyses.map(({ id }) => id))}
          >
            <Text color="link" style={styles.all}>
              {areAllOpen ? 'Tout fermer' : 'Tout ouvrir'}
            </Text>
          </Pressable>
        ) : null}
        <ImportButton busy={isImporting} onPress={importAnalysis} />
      </View>
      <Text variant="caption" color="secondary">
        Importez votre prise de sang (PDF ou photo). L'IA l'analysera et vous donnera des recommandations nutritionnelles
        personnalisées.
      </Text>
      {failure ? <LoadFailure compact message="Impossible de charger vos analyses." onRetry={reload} /> : null}
      {content()}
    </View>
  );
  return (
    <ListPage
      // The header tells a failure by itself, below what is known without an answer.
      loaded={{ failure: null, reload }}
      rows={disclaimer.isRead ? analyses : []}
      keyOf={({ id }) => id}
      renderRow={(analysis) => {
        const { id } = analysis;
        return (
          <AnalysisRow
            analysis={analysis}
            previous={previous.get(id)}
            isOpen={opened.includes(id)}
            onToggle={() => setOpened((ids) => toggled(ids, id))}
            onDelete={() => void deleteAnalysis(id)}
            isGuideOpen={guideOf === id}
            onToggleGuide={() => setGuideOf(guideOf === id ? null : id)}
            isPlanOpen={planOf === id}
            onTogglePlan={() => setPlanOf(planOf === id ? null : id)}
          />
        );
      }}
      header={header}
      contentStyle={styles.page}
    />
  );
}

function ImportButton({ busy, onPress }: { busy: boolean; onPress: () => unknown }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Ajouter une analyse"
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      onPress={() => void onPress()}
      style={({ pressed }) => [styles.add, { backgroundColor: colors.primary }, (pressed || busy) && styles.pressed]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colors.primaryText} />
      ) : (
        <Text color="inverted" style={styles.all}>
          + Ajouter
        </Text>
      )}
    </Pressable>
  );
}

function FirstImport({ disabled, onPress }: { disabled: boolean; onPress: () => unknown }) {
  return (
    <Card disabled={disabled} onPress={onPress} style={styles.first}>
      <Text aria-hidden style={styles.icon}>
        🧪
      </Text>
      <Text style={[styles.strong, styles.centred]}>Importez votre première analyse</Text>
      <Text variant="caption" color="secondary" style={styles.centred}>
        PDF ou photo — l'IA extrait automatiquement vos marqueurs et recommandations alimentaires
      </Text>
    </Card>
  );
}

function DeficiencyBanner({ onPress }: { onPress: () => void }) {
  const { ink, ground } = useTone('yellow');
  return (
    <ListRow
      icon="🩸"
      title="Carences détectées"
      detail="Des marqueurs bas ont été automatiquement enregistrés dans Mon Médecin."
      detailLines={4}
      onPress={onPress}
      end={<Forward style={{ color: ink }} />}
      style={{ backgroundColor: ground, borderColor: ground }}
    />
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingBottom: spacing.xl },
  header: { gap: 12 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: 12, marginTop: spacing.xs },
  title: { flexGrow: 1 },
  all: { fontSize: 14, fontWeight: '600' },
  add: {
    minWidth: 92,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radius.sm,
  },
  pressed: { opacity: 0.6 },
  first: { alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xl },
  icon: { fontSize: 44 },
  strong: { fontWeight: '600' },
  centred: { textAlign: 'center' },
});
