import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { AgendaMeeting } from './records';
import { useKept } from '@/core/hooks/useKept';
import { openLink } from '@/core/links/openLink';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { PageSheet } from '@/core/ui/over/PageSheet';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { MeetingFields } from './MeetingFields';
import { formOfExtracted, hasRequired } from './meetingForm';
import { linkIcon } from './meetings';
import { MessageReader } from './MessageReader';
import { useMeeting } from './useMeeting';

interface MeetingModalProps {
  /** Null for a new meeting. */
  initial: AgendaMeeting | null;
  onClose: () => void;
  /** The service has what was typed; the form stays open. */
  onStored: () => unknown;
  /** The form has done what it was opened for. */
  onSaved: () => void;
  /** What was typed could not be stored. */
  onLost: () => void;
  onCancelMeeting: (meetingId: number) => void;
}

/** What was typed is there again unless it was dismissed by the cross. */
export function MeetingModal({ initial, onClose, onCancelMeeting, onSaved, ...outcome }: MeetingModalProps) {
  const { t } = useTranslation();
  const [mode, setMode] = useState<'manual' | 'ai'>('manual');
  /** Pasted, to have a meeting read out of it. */
  const [message, setMessage] = useKept(`message about ${initial ? `meeting ${initial.id}` : 'a new meeting'}`, '');
  const meeting = useMeeting(initial, {
    ...outcome,
    onSaved: () => {
      setMessage((now) => (now === message ? '' : now));
      onSaved();
    },
  });
  const { form, change, isSaving, isSummarising, isLinking } = meeting;
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const dismiss = () => {
    meeting.discard();
    setMessage('');
    onClose();
  };

  return (
    <PageSheet
      title={t(initial ? 'agenda.editMeeting' : 'agenda.newMeeting')}
      onClose={dismiss}
      // What is on its way comes back by itself when it is lost.
      onBack={isSaving ? dismiss : onClose}
    >
      <FormScrollView contentContainerStyle={styles.page}>
        <ChoiceChips
          label={t('agenda.title')}
          choices={[
            { key: 'manual', label: t('agenda.tabManual') },
            { key: 'ai', label: t('agenda.tabAi') },
          ]}
          chosen={mode}
          onChoose={setMode}
        />
        <MessageReader
          visible={mode === 'ai'}
          text={message}
          onType={setMessage}
          onRead={(extracted) => {
            // The form that is open by now may be another one, with what was typed there.
            if (!isOpen.current) return;
            change(formOfExtracted(extracted));
            setMode('manual');
          }}
        />
        <MeetingFields
          form={form}
          onChange={change}
          // The form closes at the end of these, with whatever was typed meanwhile.
          disabled={isSaving || isSummarising || isLinking}
        />
        {initial?.meeting_url ? (
          <Button
            variant="outline"
            label={`${linkIcon(initial)} ${t('agenda.joinMeeting')}`}
            onPress={() => void openLink(initial.meeting_url)}
          />
        ) : null}
        {initial && !initial.meeting_url ? (
          <Button
            variant="outline"
            label={isLinking ? '…' : `🎥 ${t('agenda.createZoomLink')}`}
            disabled={isLinking}
            onPress={meeting.createZoomLink}
          />
        ) : null}
        {initial && form.notes.trim() ? (
          <Button
            variant="outline"
            label={isSummarising ? t('agenda.generatingSummary') : `✨ ${t('agenda.generateSummaryBtn')}`}
            disabled={isSummarising}
            onPress={meeting.handleGenerateSummary}
          />
        ) : null}
        <Button
          label={isSaving ? '…' : t(initial ? 'agenda.save' : 'agenda.createMeeting')}
          disabled={isSaving || !hasRequired(form)}
          onPress={meeting.handleSave}
        />
        {initial && initial.status !== 'cancelled' ? (
          <Text
            accessibilityRole="button"
            color="danger"
            style={styles.cancel}
            onPress={() => onCancelMeeting(initial.id)}
          >
            {t('agenda.cancelMeeting')}
          </Text>
        ) : null}
      </FormScrollView>
    </PageSheet>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.lg, paddingTop: spacing.sm },
  cancel: { padding: spacing.md, textAlign: 'center' },
});
