import { StyleSheet, View } from 'react-native';
import type { CoachPrivacy } from '../records';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Forward } from '@/core/ui/Forward';
import { ListRow } from '@/core/ui/ListRow';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { useTranslation } from '@/i18n';

interface PrivacyCardProps {
  /** Undefined until the service has said what it is: nothing can be switched before. */
  privacy: CoachPrivacy | undefined;
  failure: unknown;
  onRetry: () => unknown;
  onChange: (field: keyof CoachPrivacy, value: boolean) => void;
  onReport: () => void;
  onChangeCoach: () => void;
}

export function PrivacyCard({ privacy, failure, onRetry, onChange, onReport, onChangeCoach }: PrivacyCardProps) {
  const { t } = useTranslation();
  const switchOf = (field: keyof CoachPrivacy) => ({
    value: privacy?.[field] ?? false,
    disabled: !privacy,
    onChange: (value: boolean) => onChange(field, value),
  });
  const isHidden = privacy?.coach_revoked;
  return (
    <Section title={t('nutrition.coachNotesPrivacyTitle')} hint={t('nutrition.coachNotesPrivacySub')}>
      {failure && !privacy ? <LoadFailure compact message={t('nutrition.errorGeneric')} onRetry={onRetry} /> : null}
      <SwitchRow
        title={t('nutrition.coachNotesBlood')}
        detail={t('nutrition.coachNotesBloodSub')}
        {...switchOf('coach_can_see_blood')}
      />
      <SwitchRow
        title={`📸 ${t('nutrition.dataSummaryPhotos')}`}
        detail={t('nutrition.coachNotesPhotosSub')}
        {...switchOf('coach_can_see_photos')}
      />
      <SwitchRow
        title={t('nutrition.coachNotesHide')}
        detail={t(isHidden ? 'nutrition.coachNotesHideOn' : 'nutrition.coachNotesHideOff')}
        color="danger"
        titleColor={isHidden ? 'danger' : undefined}
        {...switchOf('coach_revoked')}
      />
      <View style={styles.actions}>
        <ListRow
          icon="⚠️"
          title={t('nutrition.coachNotesReport')}
          detail={t('nutrition.coachNotesReportSub')}
          end={<Forward />}
          onPress={onReport}
        />
        <ListRow
          icon="🔄"
          title={t('nutrition.coachNotesChange')}
          detail={t('nutrition.coachNotesChangeSub')}
          end={<Forward />}
          onPress={onChangeCoach}
        />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ actions: { gap: 8 } });
