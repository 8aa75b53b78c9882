import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { isEmail } from '@/core/sign-in/recoveryRules';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { discardFile } from '@/platform/files/localFile';
import { settings } from '@/platform/settings';
import { emptyApplication, formDataOf, type ApplicationForm, type ApplicationTexts } from './applicationForm';
import { coachTerms } from './coachTerms';
import { pickPaper, type PaperKey } from './documents';
import { sha256Hex } from './sha256Hex';

export type Step = 1 | 2 | 3 | 4;

interface Progress {
  step: Step;
  hasAccepted: boolean;
}

const BEGINNING: Progress = { step: 1, hasAccepted: false };

/**
 * An application to become a coach, from its first field to its sending. Until then it waits for whoever leaves, also
 * through the end of the app, which a picker may bring about; only the papers must be chosen again.
 */
export function useApplication(onSent: () => unknown) {
  const { t } = useTranslation();
  const [{ step, hasAccepted }, setProgress] = useKept('progress of the coach application', BEGINNING);
  const [texts, setTexts] = useKept('coach application', emptyApplication);
  const [papers, setPapers] = useState<ApplicationForm['papers']>({});
  const form: ApplicationForm = { ...texts, papers };
  const setStep = (next: Step) => setProgress((now) => ({ ...now, step: next }));
  const picking = useSend(() => t('nutrition.coachAppPickError'), { as: 'anyone' });
  const accepting = useSend(() => t('nutrition.coachAppCgvError'));
  const sending = useSend(t('nutrition.coachAppSubmitError'));
  const terms = coachTerms(t, settings.company);

  /** Copies of somebody's papers go with the screen, or once they are sent when it closes before that. */
  const isClosed = useRef(false);
  const discardPapers = () => Object.values(papers).forEach(({ uri }) => discardFile(uri));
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
      // Who has gone back meanwhile stays there.
      () => setProgress((now) => ({ step: now.step === 3 ? 4 : now.step, hasAccepted: true })),
    );

  const choosePaper = (key: PaperKey) =>
    picking.send(pickPaper, (file) => {
      if (!file) return;
      if (papers[key]) discardFile(papers[key].uri);
      setPapers((now) => ({ ...now, [key]: file }));
    });

  async function apply(token: string): Promise<unknown> {
    try {
      return await nutritionApi.applyAsCoach(token, await formDataOf(form));
    } finally {
      if (isClosed.current) discardPapers();
    }
  }

  function leave(): void {
    setTexts(emptyApplication);
    setProgress(BEGINNING);
    onSent();
  }

  const submit = () =>
    sending.send(
      apply,
      () =>
        void showDialog({
          title: t('nutrition.coachAppSentTitle'),
          message: t('nutrition.coachAppSentMsg'),
        }).then(leave),
      {
        // Papers take their time on a bad line: the answer may get lost although they have arrived.
        attempt: {
          place: 'coach application',
          of: [],
          async find(token) {
            const { application } = await nutritionApi.getMyApplication(token);
            return application && application.status !== 'rejected' ? [{ id: application.applied_at ?? '' }] : [];
          },
        },
      },
    );

  return {
    step,
    setStep,
    form,
    change: (changes: Partial<ApplicationTexts>) => setTexts((now) => ({ ...now, ...changes })),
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
