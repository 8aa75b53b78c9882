import { useState } from 'react';
import { businessApi } from '@/core/api/businessApi';
import type { AgendaMeeting } from '@/core/api/records/agenda';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { useProRequest } from '../shared/useProRequest';
import { buildPayload, differs, formOf, hasRequired, isFormValid, type MeetingForm } from './meetingForm';
import { needsZoomAccount } from './meetings';

interface Outcome {
  /** The service has what was typed; the form stays open. */
  onStored: () => unknown;
  /** The form has done what it was opened for. */
  onSaved: () => void;
  /** Nothing was stored, and the user knows; the form may have been closed meanwhile. */
  onLost: (form: MeetingForm) => void;
}

/** What the form of a meeting sends. The summary and the video link are made of what the service holds. */
export function useMeetingActions(initial: AgendaMeeting | null, form: MeetingForm, { onStored, onSaved, onLost }: Outcome) {
  const { t } = useTranslation();
  const ask = useProRequest();
  const [stored, setStored] = useState(() => formOf(initial));
  const saving = useBusyAction();
  const summarising = useBusyAction();
  const linking = useBusyAction();

  const tell = (message: string) => void showDialog({ title: '', message });
  const fail = (message: string) => showDialog({ title: t('common.error'), message });

  const send = (meeting: AgendaMeeting) =>
    ask((token) => businessApi.updateMeeting(token, meeting.id, buildPayload(form)));

  function handleSave(): void {
    if (!hasRequired(form)) return tell(t('agenda.requiredFields'));
    if (!isFormValid(form)) return tell(t('agenda.invalidDate'));
    void saving.run(
      async () => {
        if (initial) await send(initial);
        else await ask((token) => businessApi.createMeeting(token, buildPayload(form)));
        onSaved();
      },
      () => void fail(t('agenda.saveError')).then(() => onLost(form)),
    );
  }

  const canStore = () => Boolean(form.title.trim()) && isFormValid(form);
  async function store(meeting: AgendaMeeting): Promise<void> {
    await send(meeting);
    setStored(form);
    void onStored();
  }

  function handleGenerateSummary(): void {
    if (!initial) return;
    if (!canStore()) return tell(t('agenda.invalidDate'));
    void summarising.run(
      async () => {
        await store(initial);
        await ask((token) => businessApi.generateMeetingSummary(token, initial.id));
        onSaved();
      },
      () => void fail(t('agenda.summaryError')),
    );
  }

  function createZoomLink(): void {
    if (!initial) return;
    const isChanged = differs(form, stored);
    if (isChanged && !canStore()) return tell(t('agenda.invalidDate'));
    void linking.run(
      async () => {
        if (isChanged) await store(initial);
        await ask((token) => businessApi.createZoomLink(token, initial.id));
        onSaved();
      },
      (failure) =>
        void showDialog({
          title: 'Zoom',
          message: t(needsZoomAccount(failure) ? 'agenda.zoomNotConnected' : 'agenda.zoomError'),
        }),
    );
  }

  return {
    handleSave,
    isSaving: saving.busy,
    handleGenerateSummary,
    isSummarising: summarising.busy,
    createZoomLink,
    isLinking: linking.busy,
  };
}
