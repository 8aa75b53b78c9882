import { useState } from 'react';
import { businessApi } from '../shared/businessApi';
import type { AgendaMeeting, MeetingFields } from './records';
import { attempts, isSameText } from '@/core/attempts';
import { useAuth } from '@/core/auth/useAuth';
import { useEdits } from '@/core/hooks/useEdits';
import { useIsKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { buildPayload, formOf, hasRequired, isFormValid } from './meetingForm';
import { needsZoomAccount } from './meetings';

interface Outcome {
  /** The service has what was typed; the form stays open. */
  onStored: () => unknown;
  /** The form has done what it was opened for. */
  onSaved: () => void;
  /** Nothing was stored, and the user knows; the form may have been closed meanwhile. */
  onLost: () => void;
}

/** A meeting is only found among the others, wherever it has been moved to. */
async function readMeeting(token: string, known: AgendaMeeting): Promise<AgendaMeeting> {
  for (const filter of [{}, { status: 'cancelled' }]) {
    const { meetings = [] } = await businessApi.getMeetings(token, filter);
    const found = meetings.find(({ id }) => id === known.id);
    if (found) return found;
  }
  return known;
}

/** A new meeting is stored once. The form may be closed while it is on its way, and come back with what it held. */
async function createMeeting(token: string, account: number | undefined, fields: MeetingFields): Promise<void> {
  const { title, meeting_date: day, start_time: time, status } = fields;
  const attempt = {
    place: 'meeting on its way',
    of: [fields],
    async find(access: string) {
      const { meetings = [] } = await businessApi.getMeetings(access, { from: day, to: day });
      return meetings.filter(
        (one) => isSameText(one.title, title) && one.start_time.startsWith(time) && one.status === status,
      );
    },
  };
  const { send, end } = attempts.begin<unknown>(account, attempt, (access) => businessApi.createMeeting(access, fields));
  await send(token);
  end();
}

/** The form of a meeting and what it sends. The summary and the video link are made of what is stored. */
export function useMeeting(initial: AgendaMeeting | null, { onStored, onSaved, onLost }: Outcome) {
  const { t } = useTranslation();
  const account = useAuth().user?.id;
  const isKept = useIsKept();
  const [held, setHeld] = useState(initial);
  const place = initial ? `meeting ${initial.id}` : 'new meeting';
  const edits = useEdits(place, {
    loaded: {
      data: held,
      read: async (token) => initial && readMeeting(token, initial),
      change: setHeld,
      reload: async () => {},
    },
    formOf,
    async write(token, typed, stored) {
      const fields = buildPayload(typed);
      await (stored ? businessApi.updateMeeting(token, stored.id, fields) : createMeeting(token, account, fields));
      return () => stored && { ...stored, ...fields };
    },
  });
  const { form, isChanged, change, save } = edits;
  const saving = useSend(
    () => {
      // The form may have been closed meanwhile, and another one begun.
      if (!isKept(place)) change(form);
      void showDialog({ title: t('common.error'), message: t('agenda.saveError') }).then(onLost);
    },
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
    saving.send(save, onSaved);
  }

  const canStore = Boolean(form.title.trim()) && isFormValid(form);
  async function store(token: string): Promise<void> {
    await save(token);
    void onStored();
  }

  function handleGenerateSummary(): void {
    if (!initial) return;
    if (!canStore) return tell(t('agenda.invalidDate'));
    summarising.send(async (token) => {
      await store(token);
      await businessApi.generateMeetingSummary(token, initial.id);
    }, onSaved);
  }

  function createZoomLink(): void {
    if (!initial) return;
    if (isChanged && !canStore) return tell(t('agenda.invalidDate'));
    linking.send(async (token) => {
      if (isChanged) await store(token);
      await businessApi.createZoomLink(token, initial.id);
    }, onSaved);
  }

  return {
    ...edits,
    handleSave,
    isSaving: saving.busy,
    handleGenerateSummary,
    isSummarising: summarising.busy,
    createZoomLink,
    isLinking: linking.busy,
  };
}
