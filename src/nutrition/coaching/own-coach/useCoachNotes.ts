import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { CoachPrivacy, CoachReport } from '@/core/api/records/coaching';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { useLoaded } from '@/core/hooks/useLoaded';
import { shareText } from '@/core/links/shareText';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';

const once = { onFocus: false };

/** An answer that says nothing, as from a network's sign-in page, must not read as "the coach sees nothing". */
async function readPrivacy(token: string): Promise<CoachPrivacy> {
  const answer = await nutritionApi.getPrivacy(token);
  if (!('coach_can_see_blood' in answer)) throw new Error('No word about what the coach sees');
  return answer;
}

/** What the human coach writes, and what the user lets them see. */
export function useCoachNotes(onLeft: () => unknown) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const [expanded, setExpanded] = useState<CoachReport['id'] | null>(null);
  const inviting = useBusyAction();
  const beginChange = useLatestRequest();
  const reports = useLoaded(['coach reports'], (access) => noted('CoachNotes', nutritionApi.getCoachReports(access)), once);
  const profile = useLoaded(['coach of profile'], (access) => noted('CoachNotes', nutritionApi.getProfile(access)), once);
  const privacy = useLoaded(['coach privacy'], (access) => noted('CoachNotes', readPrivacy(access)), once);

  const explain = (text: string) => (failure: unknown) =>
    void showDialog({ title: t('nutrition.errorTitle'), message: errorMessage(failure, text) });

  function toggleReport(id: CoachReport['id']): void {
    setExpanded(expanded === id ? null : id);
    if (expanded === id || !token) return;
    const read = { read_by_client_at: new Date().toISOString() };
    nutritionApi.markCoachReportRead(token, id).then(
      () =>
        reports.change((held) => ({
          ...held,
          reports: held.reports?.map((report) => (report.id === id ? { ...report, ...read } : report)),
        })),
      () => {},
    );
  }

  async function setPrivacyField(field: keyof CoachPrivacy, value: boolean): Promise<void> {
    if (!token) return;
    const isLatest = beginChange();
    try {
      const answer = await privacy.attempt(
        (held) => ({ ...held, [field]: value }),
        () => nutritionApi.updatePrivacy(token, { [field]: value }),
      );
      if (isLatest()) privacy.change((held) => ({ ...held, ...answer }));
    } catch (failure) {
      explain(t('nutrition.errorGeneric'))(failure);
    }
  }

  const inviteCoach = () =>
    inviting.run(async () => {
      if (!token) return;
      const { link } = await noted('CoachNotes generateCoachInvite', nutritionApi.generateCoachInvite(token));
      if (!link) throw new Error('No invitation came');
      await shareText(link);
    }, explain(t('nutrition.errorGeneric')));

  async function revoke(): Promise<void> {
    if (!token) return;
    try {
      await noted('CoachNotes revokeCoach', nutritionApi.revokeCoach(token));
      onLeft();
    } catch (failure) {
      explain(t('nutrition.coachRevokeError'))(failure);
    }
  }

  const confirmChangeCoach = () =>
    void showDialog({
      title: t('nutrition.coachNotesChange'),
      message: t('nutrition.coachNotesChangeMsg'),
      buttons: [
        { label: t('nutrition.cancel'), style: 'cancel' },
        { label: t('nutrition.confirm'), style: 'destructive', onPress: revoke },
      ],
    });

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
