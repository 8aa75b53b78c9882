import { nutritionApi } from '../../shared/nutritionApi';
import { useKept, useKeptBeside } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { COACH_DRAFT } from './questions';

export type Recipient = 'ai' | 'coach';

interface Choice {
  coachId: number | null;
  recipients: readonly Recipient[];
}

/** Who hears the user: the AI coach, and the human one as soon as there is one. */
export function useRecipients() {
  const { data } = useLoaded(['my coach'], nutritionApi.getMyCoachInfo);
  const coachId = data?.display_name || data?.coach_display_name ? (data.user_id ?? 0) : null;
  const isTyped = useKept(COACH_DRAFT, '')[0] !== '';
  const [chosen, setChosen] = useKeptBeside<Choice | null>('recipients of the question', null, isTyped);
  const everybody: readonly Recipient[] = coachId === null ? ['ai'] : ['ai', 'coach'];
  // Another coach, or none any more, begins anew.
  const recipients = chosen?.coachId === coachId ? chosen.recipients : everybody;

  function toggle(recipient: Recipient): void {
    const others = recipients.filter((one) => one !== recipient);
    const next = others.length === recipients.length ? [...recipients, recipient] : others;
    if (next.length > 0) setChosen({ coachId, recipients: next });
  }

  return { hasCoach: coachId !== null, recipients, toggle };
}
