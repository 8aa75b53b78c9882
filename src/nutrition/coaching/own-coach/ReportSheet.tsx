import { StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';

const empty = { reason: '', details: '' };

/** Tells the moderators about the coach. Leaving it keeps what was typed. */
export function ReportSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(failed(t('nutrition.coachReportError')));
  const [texts, setTexts] = useKept('report of a coach', empty);
  const { reason, details } = texts;

  const finish = () => {
    onClose();
    // What was typed since belongs to the next one.
    setTexts((now) => (now === texts ? empty : now));
  };
  const sendCoachReport = () =>
    send(
      (token) => nutritionApi.reportCoach(token, { reason: reason.trim(), details: details.trim() || undefined }),
      () => {
        finish();
        void showDialog({ title: t('nutrition.coachReportSent') });
      },
    );

  return (
    <BottomSheet visible={visible} onClose={onClose} title={`⚠️ ${t('nutrition.coachNotesReport')}`}>
      <View style={styles.form}>
        <Text color="secondary" style={styles.hint}>
          {t('nutrition.coachNotesReportModalSub')}
        </Text>
        <LabelledField
          label={t('nutrition.coachNotesReason')}
          placeholder={t('nutrition.coachNotesReasonPh')}
          value={reason}
          onChangeText={(text) => setTexts({ reason: text, details })}
        />
        <LabelledField
          label={t('nutrition.coachNotesDetails')}
          placeholder={t('nutrition.coachNotesDetailsPh')}
          multiline
          value={details}
          onChangeText={(text) => setTexts({ reason, details: text })}
          style={styles.details}
        />
        <Button
          label={t('nutrition.coachNotesSendReport')}
          loading={busy}
          disabled={!reason.trim()}
          onPress={sendCoachReport}
        />
        <Button variant="ghost" label={t('nutrition.cancel')} disabled={busy} onPress={finish} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12 },
  hint: { fontSize: 14, lineHeight: 20 },
  details: { minHeight: 80 },
});
