import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import type { CoachPrivacy, CoachReport } from '../records';
import { useInTurn } from '@/core/hooks/useInTurn';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { shareText } from '@/core/links/shareText';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';

const once = { onFocus: false, afterBreaks: true };

/** An answer that says nothing, as from a network's sign-in page, must not read as "the coach sees nothing". */
async function readPrivacy(token: string): Promise<CoachPrivacy> {
  const answer = await nutritionApi.getPrivacy(token);
  if (!('coach_can_see_blood' in answer)) throw new Error('No word about what the coach sees');
  return answer;
}

/** What the human coach writes, and what the user lets them see. */
export function useCoachNotes(onLeft: () => unknown) {
  const { t } = useTranslation();
  const [expanded, setExpanded] = useState<CoachReport['id'] | null>(null);
  const generic = t('nutrition.errorGeneric');
  const inviting = useSend(generic);
  const { send: change } = useSend(generic, { several: true });
  const beginChange = useLatestRequest();
  const inTurn = useInTurn();
  const reports = useLoaded(['coach reports'], (access) => noted('CoachNotes', nutritionApi.getCoachReports(access)), once);
  const profile = useLoaded(['coach of profile'], (access) => noted('CoachNotes', nutritionApi.getProfile(access)), once);
  const privacy = useLoaded(['coach privacy'], (access) => noted('CoachNotes', readPrivacy(access)), once);

  function toggleReport(id: CoachReport['id']): void {
    setExpanded(expanded === id ? null : id);
    if (expanded === id) return;
    const read = { read_by_client_at: new Date().toISOString() };
    change(
      (token) => nutritionApi.markCoachReportRead(token, id),
      () =>
        reports.change((held) => ({
          ...held,
          reports: held.reports?.map((report) => (report.id === id ? { ...report, ...read } : report)),
        })),
      { words: () => {} },
    );
  }

  function setPrivacyField(field: keyof CoachPrivacy, value: boolean): void {
    const isLatest = beginChange();
    change(
      (token) =>
        privacy.attempt(
          (held) => ({ ...held, [field]: value }),
          () => inTurn(() => nutritionApi.updatePrivacy(token, { [field]: value })),
        ),
      (answer) => isLatest() && privacy.change((held) => ({ ...held, ...answer })),
    );
  }

  const inviteCoach = () =>
    inviting.send(async (token) => {
      const { link } = await noted('CoachNotes generateCoachInvite', nutritionApi.generateCoachInvite(token));
      if (!link) throw new Error('No invitation came');
      return link;
    }, shareText);

  async function confirmChangeCoach(): Promise<void> {
    const isSure = await confirm({
      title: t('nutrition.coachNotesChange'),
      message: t('nutrition.coachNotesChangeMsg'),
      yes: t('nutrition.confirm'),
      isDestructive: true,
    });
    if (!isSure) return;
    change(
      (token) => noted('CoachNotes revokeCoach', nutritionApi.revokeCoach(token)),
      onLeft,
      { words: t('nutrition.coachRevokeError') },
    );
  }

  return {
    reports,
    expanded,
    toggleReport,
    /** Known to have no coach; what could not be read is no reason to look for one. */
    hasNoCoach: Boolean(profile.data && !profile.data.profile?.coach_admin_id),
    /** Undefined until the service has said so. */
    privacy: privacy.data,
    privacyFailure: privacy.failure,
    reloadPrivacy: privacy.reload,
    setPrivacyField,
    isInviting: inviting.busy,
    inviteCoach,
    confirmChangeCoach,
  };
}
