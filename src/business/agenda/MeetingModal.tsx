import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { AgendaMeeting } from '@/core/api/records/business/agenda';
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
import { differs, formOf, hasRequired, type MeetingForm, withExtracted } from './meetingForm';
import { linkIcon } from './meetings';
import { MessageReader } from './MessageReader';
import { useMeetingActions } from './useMeetingActions';

interface MeetingModalProps {
  /** Null for a new meeting. */
  initial: AgendaMeeting | null;
  /** What was typed before and could not be stored. */
  draft?: MeetingForm;
  onClose: () => void;
  /** The service has what was typed; the form stays open. */
  onStored: () => unknown;
  /** The form has done what it was opened for. */
  onSaved: () => void;
  /** What was typed could not be stored. */
  onLost: (form: MeetingForm) => void;
  onCancelMeeting: (meetingId: number) => void;
}

interface Begun {
  /** What the service held when this was begun. */
  from: MeetingForm;
  form: MeetingForm;
  /** Pasted, to have a meeting read out of it. */
  message: string;
}

/** What was typed is there again unless the form was closed, or somebody else has changed the meeting since. */
export function MeetingModal({ initial, draft, onClose, onCancelMeeting, onSaved, ...outcome }: MeetingModalProps) {
  const { t } = useTranslation();
  const from = formOf(initial);
  const fresh: Begun = { from, form: draft ?? from, message: '' };
  const [kept, setKept] = useKept<Begun | null>(initial ? `meeting ${initial.id}` : 'new meeting', null);
  const current = (held: Begun | null) => (held && !differs(held.from, from) ? { ...held, form: { ...from, ...held.form } } : fresh);
  const { form, message } = current(kept);
  const setForm = (change: (now: MeetingForm) => MeetingForm) =>
    setKept((held) => ({ ...current(held), form: change(current(held).form) }));
  const thenForget = (leave: () => void) => () => {
    // The answer may come when another form has been begun.
    setKept((held) => (held && differs(held.form, form) ? held : null));
    leave();
  };
  const close = thenForget(onClose);
  const [mode, setMode] = useState<'manual' | 'ai'>('manual');
  const actions = useMeetingActions(initial, form, { ...outcome, onSaved: thenForget(onSaved) });
  const { isSaving, isSummarising, isLinking } = actions;

  return (
    <PageSheet title={t(initial ? 'agenda.editMeeting' : 'agenda.newMeeting')} onClose={close} onBack={close}>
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
          onType={(text) => setKept((held) => ({ ...current(held), message: text }))}
          onRead={(extracted) => {
            setForm((now) => withExtracted(now, extracted));
            setMode('manual');
          }}
        />
        <MeetingFields
          form={form}
          onChange={(changes) => setForm((now) => ({ ...now, ...changes }))}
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
            onPress={actions.createZoomLink}
          />
        ) : null}
        {initial && form.notes.trim() ? (
          <Button
            variant="outline"
            label={isSummarising ? t('agenda.generatingSummary') : `✨ ${t('agenda.generateSummaryBtn')}`}
            disabled={isSummarising}
            onPress={actions.handleGenerateSummary}
          />
        ) : null}
        <Button
          label={isSaving ? '…' : t(initial ? 'agenda.save' : 'agenda.createMeeting')}
          disabled={isSaving || !hasRequired(form)}
          onPress={actions.handleSave}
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
