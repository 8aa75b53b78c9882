import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { EmptyState } from '@/core/ui/EmptyState';
import { Forward } from '@/core/ui/Forward';
import { ListRow } from '@/core/ui/ListRow';
import { Pending } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { TopBar } from '@/nutrition/shared/TopBar';
import { useAdminQuickSwap } from '../useAdminQuickSwap';
import { PrivacyCard } from './PrivacyCard';
import { ReportCard } from './ReportCard';
import { ReportSheet } from './ReportSheet';
import { useCoachNotes } from './useCoachNotes';

export function NutritionCoachNotesScreen({ navigation }: ScreenProps<'NutritionCoachNotes'>) {
  const { t } = useTranslation();
  const notes = useCoachNotes(() => navigation.isFocused() && navigation.goBack());
  const backOffice = useAdminQuickSwap();
  const [isReporting, setIsReporting] = useState(false);
  return (
    <Screen>
      <TopBar title={t('nutrition.coachNotesTitle')} spokenBack={t('pro.back')} onBack={() => navigation.goBack()} />
      <ScrollView contentContainerStyle={styles.page}>
        {backOffice.hasAdminAccount ? (
          <ListRow
            icon="🖥️"
            title={t(backOffice.isLoading ? 'nutrition.coachOpening' : 'nutrition.coachNotesOpenSpace')}
            end={<Forward arrow />}
            disabled={backOffice.isLoading}
            onPress={backOffice.openAdminBackoffice}
          />
        ) : null}
        {notes.hasNoCoach ? (
          <Section title={t('nutrition.coachNotesLinkTitle')} hint={t('nutrition.coachNotesLinkSub')}>
            <Button
              label={t(notes.isInviting ? 'nutrition.coachNotesGenerating' : 'nutrition.coachNotesInvite')}
              disabled={notes.isInviting}
              onPress={notes.inviteCoach}
            />
            <Text variant="caption" color="secondary">
              {t('nutrition.coachNotesInviteHint')}
            </Text>
          </Section>
        ) : null}
        <Reports {...notes} />
        <PrivacyCard
          privacy={notes.privacy}
          failure={notes.privacyFailure}
          onRetry={notes.reloadPrivacy}
          onChange={notes.setPrivacyField}
          onReport={() => setIsReporting(true)}
          onChangeCoach={notes.confirmChangeCoach}
        />
      </ScrollView>
      <ReportSheet visible={isReporting} onClose={() => setIsReporting(false)} />
    </Screen>
  );
}

function Reports({ reports, expanded, toggleReport }: ReturnType<typeof useCoachNotes>) {
  const { t } = useTranslation();
  const { data, failure, reload } = reports;
  if (!data) {
    return <Pending failure={failure} reload={reload} fallback={t('nutrition.errorGeneric')} />;
  }
  if (!data.reports?.length) {
    return (
      <EmptyState icon="🏋️" text={t('nutrition.coachNotesEmpty')}>
        <Text variant="caption" color="secondary" style={styles.centred}>
          {t('nutrition.coachNotesEmptyHint')}
        </Text>
      </EmptyState>
    );
  }
  return data.reports.map((report) => (
    <ReportCard
      key={report.id}
      report={report}
      isOpen={report.id === expanded}
      onToggle={() => toggleReport(report.id)}
    />
  ));
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
  centred: { textAlign: 'center' },
});
