import { useEffect, useEffectEvent, useState } from 'react';
import { apiErrorStatus, errorMessage } from '@/core/api/errorTexts';
import { ticketsApi } from '@/core/api/ticketsApi';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import { useKept } from '@/core/hooks/useKept';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';
import { emptyTicketForm, generateUniqueSuffix, readTicket, type TicketForm } from './ticketForm';

/** The form that leads into a room. What was typed stays after a failure, and until the ticket is found. */
export function useTicketForm({ navigation, route }: ScreenProps<'AddTicket'>) {
  const { t } = useTranslation();
  const beginRequest = useLatestRequest();
  const { friendGroupId, selectedFlightNumber } = route.params ?? {};

  const [form, setForm] = useKept(`ticket ${friendGroupId ?? ''}`, emptyTicketForm);
  // By its name the service knows an event whose answer didn't come: the same form never makes two of it.
  const [sentSuffix, setSentSuffix] = useKept(`event of ticket ${friendGroupId ?? ''}`, '');
  const { busy, error, setError, send } = useSend(undefined, { inPage: true });
  /** The day whose flights can be looked through, once the typed one was not found. */
  const [browseDate, setBrowseDate] = useState<string | null>(null);

  function change(changes: Partial<TicketForm>): void {
    setForm((current) => ({ ...current, ...changes }));
    if (changes.reference !== undefined) setBrowseDate(null);
  }

  const [seenSelection, setSeenSelection] = useState<string>();
  if (selectedFlightNumber !== seenSelection) {
    setSeenSelection(selectedFlightNumber);
    if (selectedFlightNumber) {
      setBrowseDate(null);
      setError(null);
    }
  }
  const takeOver = useEffectEvent((reference: string) => setForm((now) => ({ ...now, reference })));
  useEffect(() => {
    if (!selectedFlightNumber) return;
    takeOver(selectedFlightNumber);
    // Taken over once; the same flight can be chosen again later.
    navigation.setParams({ selectedFlightNumber: undefined });
  }, [selectedFlightNumber, navigation]);

  function submit(): void {
    const { contextType } = form;
    const eventSuffix = sentSuffix || generateUniqueSuffix();
    const reading = readTicket(form, eventSuffix, friendGroupId);
    if (reading.problem) {
      const { refLabel } = contextTypeDefinition(t, contextType);
      setError(t(`addTicket.${reading.problem}`, { refLabel }));
      return;
    }
    const { ticket } = reading;
    setBrowseDate(null);
    setSentSuffix(eventSuffix);
    const isStillHere = beginRequest();
    send(
      (token) => ticketsApi.create(token, ticket),
      ({ room: { id: roomId, flightNumber, flightDate, endDate } }) => {
        setForm((now) => (now === form ? emptyTicketForm : now));
        setSentSuffix((now) => (now === eventSuffix ? '' : now));
        if (!isStillHere()) return;
        if (contextType === 'other' && !friendGroupId) {
          const continueTo = { flightNumber, flightDate, contextType };
          navigation.replace('Invite', { roomId, autoGeneratePublic: true, continueTo });
        } else {
          navigation.replace('Room', { roomId, flightNumber, flightDate, endDate, contextType });
        }
      },
      {
        words(failure) {
          if (apiErrorStatus(failure) === 404 && contextType === 'flight') setBrowseDate(ticket.flightDate);
          return errorMessage(failure, t('addTicket.errorGeneric'), 'belowLimit');
        },
      },
    );
  }

  return { form, change, submit, submitting: busy, error, browseDate };
}
