import { useState } from 'react';
import { businessApi } from '@/core/api/businessApi';
import type { AgendaMeeting } from '@/core/api/records/business/agenda';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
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
  const [stored, setStored] = useState(() => formOf(initial));
  const saving = useSend(
    () => void showDialog({ title: t('common.error'), message: t('agenda.saveError') }).then(() => onLost(form)),
    { as: 'business' },
  );
  const summarising = useSend(() => t('agenda.summaryError'), { as: 'business' });
  const linking = useSend(
    (failure) => ({
      title: 'Zoom',
      message: t(needsZoomAccount(failure) ? 'agenda.zoomNotConnected' : 'agenda.zoomError'),
    }),
    { as: 'business' },
  );

  const tell = (message: string) => void showDialog({ title: '', message });

  function handleSave(): void {
    if (!hasRequired(form)) return tell(t('agenda.requiredFields'));
    if (!isFormValid(form)) return tell(t('agenda.invalidDate'));
    const meeting = buildPayload(form);
    saving.send(
      (token): Promise<unknown> =>
        initial ? businessApi.updateMeeting(token, initial.id, meeting) : businessApi.createMeeting(token, meeting),
      onSaved,
    );
  }

  const canStore = () => Boolean(form.title.trim()) && isFormValid(form);
  async function store(token: string, meetingId: number): Promise<void> {
    await businessApi.updateMeeting(token, meetingId, buildPayload(form));
    setStored(form);
    void onStored();
  }

  function handleGenerateSummary(): void {
    if (!initial) return;
    if (!canStore()) return tell(t('agenda.invalidDate'));
    summarising.send(async (token) => {
      await store(token, initial.id);
      await businessApi.generateMeetingSummary(token, initial.id);
    }, onSaved);
  }

  function createZoomLink(): void {
    if (!initial) return;
    const isChanged = differs(form, stored);
    if (isChanged && !canStore()) return tell(t('agenda.invalidDate'));
    linking.send(async (token) => {
      if (isChanged) await store(token, initial.id);
      await businessApi.createZoomLink(token, initial.id);
    }, onSaved);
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
