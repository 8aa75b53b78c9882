import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useSend } from '@/core/hooks/useSend';
import { isEmail } from '@/core/sign-in/recoveryRules';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { discardFile } from '@/platform/files/localFile';
import { settings } from '@/platform/settings';
import { emptyApplication, formDataOf, type ApplicationForm } from './applicationForm';
import { coachTerms } from './coachTerms';
import { pickPaper, type PaperKey } from './documents';
import { sha256Hex } from './sha256Hex';

export type Step = 1 | 2 | 3 | 4;

/** An application to become a coach, from its first field to its sending. Nothing of it stays when the screen closes. */
export function useApplication(onSent: () => unknown) {
  const { t } = useTranslation();
  const [step, setStep] = useState<Step>(1);
  const [form, setForm] = useState<ApplicationForm>(emptyApplication);
  const [hasAccepted, setHasAccepted] = useState(false);
  const picking = useSend(() => t('nutrition.coachAppPickError'), { as: 'anyone' });
  const accepting = useSend(() => t('nutrition.coachAppCgvError'));
  const sending = useSend(t('nutrition.coachAppSubmitError'));
  const terms = coachTerms(t, settings.company);

  /** Copies of somebody's papers go with the screen, or once they are sent when it closes before that. */
  const isClosed = useRef(false);
  const discardPapers = () => Object.values(form.papers).forEach(({ uri }) => discardFile(uri));
  const close = useEffectEvent(() => {
    isClosed.current = true;
    if (!sending.busy) discardPapers();
  });
  useEffect(() => {
    isClosed.current = false;
    return () => close();
  }, []);

  function leaveIdentity(): void {
    if (isEmail(form.email)) return setStep(2);
    void showDialog({ title: t('nutrition.coachAppEmailInvalidTitle'), message: t('nutrition.coachAppEmailInvalidMsg') });
  }

  const acceptCgvAndNext = () =>
    accepting.send(
      (token) => nutritionApi.acceptCoachTerms(token, sha256Hex(terms)),
      () => {
        setHasAccepted(true);
        setStep(4);
      },
    );

  const choosePaper = (key: PaperKey) =>
    picking.send(pickPaper, (file) => {
      if (!file) return;
      if (form.papers[key]) discardFile(form.papers[key].uri);
      setForm((now) => ({ ...now, papers: { ...now.papers, [key]: file } }));
    });

  /** Papers take their time on a bad line: the answer may get lost although they have arrived. */
  async function hasArrived(token: string): Promise<boolean> {
    const answer = await nutritionApi.getMyApplication(token).catch(() => null);
    return Boolean(answer?.application) && answer?.application?.status !== 'rejected';
  }

  async function apply(token: string): Promise<void> {
    try {
      if (!(await hasArrived(token))) await nutritionApi.applyAsCoach(token, await formDataOf(form));
    } catch (failure) {
      if (!(await hasArrived(token))) throw failure;
    } finally {
      if (isClosed.current) discardPapers();
    }
  }

  const submit = () =>
    sending.send(
      apply,
      () =>
        void showDialog({
          title: t('nutrition.coachAppSentTitle'),
          message: t('nutrition.coachAppSentMsg'),
        }).then(onSent),
    );

  return {
    step,
    setStep,
    form,
    change: (changes: Partial<ApplicationForm>) => setForm((now) => ({ ...now, ...changes })),
    leaveIdentity,
    terms,
    hasAccepted,
    isAccepting: accepting.busy,
    acceptCgvAndNext,
    choosePaper,
    isSending: sending.busy,
    submit,
  };
}

export type Application = ReturnType<typeof useApplication>;
