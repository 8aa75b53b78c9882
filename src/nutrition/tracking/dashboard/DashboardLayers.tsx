import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { NutritionDashboard } from './records';
import { showDialog } from '@/core/ui/over/dialog';
import { useNutritionGate } from '../gate/useNutritionGate';
import { NutritionOnboardingModal } from '../gate/NutritionOnboardingModal';
import type { OnboardingSlide } from '../gate/onboardingSlides';
import { NutritionTosModal } from '../gate/NutritionTosModal';
import { CoachRecruitModal } from '../recruitment/CoachRecruitModal';
import { useCoachRecruitment } from '../recruitment/useCoachRecruitment';
import { ProductCheck } from '../scanner/verdict/ProductCheck';

interface DashboardLayersProps {
  record: NutritionDashboard | undefined;
  onBloodCheckPlanned: () => void;
  onLeave: () => void;
  onOpen: (screen: OnboardingSlide['ctaScreen'] | 'NutritionCoachFormation') => void;
  isScanning: boolean;
  onScanned: () => void;
}

/** What comes up over the dashboard, one after the other: terms, introduction, advice, invitation. */
export function DashboardLayers(props: DashboardLayersProps) {
  const { record, onBloodCheckPlanned, onLeave, onOpen, isScanning, onScanned } = props;
  const isFocused = useIsFocused();
  const { step, loading, onTosAccepted, onOnboardingDone } = useNutritionGate();
  const { visible, message, checkAndShow, dismiss } = useCoachRecruitment();
  const isFree = isFocused && !loading && step === null && !isScanning;
  const isAdvised = useBloodCheckAdvice(record?.blood_check_popup, isFree, onBloodCheckPlanned);

  const canBeInvited = isFree && !isAdvised && Boolean(record?.profile?.onboarded_at && !record.profile.coach_admin_id);
  const invite = useEffectEvent(() => void checkAndShow('periodic_30d'));
  useEffect(() => {
    if (canBeInvited) invite();
  }, [canBeInvited, record]);

  return (
    <>
      {isScanning ? <ProductCheck record={record ?? {}} onClose={onScanned} /> : null}
      <CoachRecruitModal
        visible={visible && canBeInvited}
        message={message}
        onDismiss={dismiss}
        onDiscoverFormation={() => {
          dismiss();
          onOpen('NutritionCoachFormation');
        }}
      />
      {!loading && step === 'tos' ? <NutritionTosModal onAccepted={onTosAccepted} onLeave={onLeave} /> : null}
      {!loading && step === 'onboarding' ? <NutritionOnboardingModal onDone={onOnboardingDone} onOpen={onOpen} /> : null}
    </>
  );
}

/** Once each time that the service begins to advise it. Answers whether the advice is still to be read. */
function useBloodCheckAdvice(
  advice: NutritionDashboard['blood_check_popup'],
  isFree: boolean,
  onPlanned: () => void,
): boolean {
  const isOpen = useRef(false);
  const [isRead, setIsRead] = useState(false);
  const isAdvised = advice?.show === true;
  if (!isAdvised && isRead) setIsRead(false);

  const show = useEffectEvent(async () => {
    if (isOpen.current) return;
    isOpen.current = true;
    await showDialog({
      title: '🏥 Analyse sanguine recommandée',
      message: `Bravo ! Tu as perdu ${advice?.weight_lost ?? 5} kg 🎉\n\nIl est recommandé de faire une analyse sanguine pour vérifier que tes valeurs restent dans les normes (fer, B12, vitamine D...).`,
      buttons: [
        { label: "✓ C'est noté, j'ai pris un rendez-vous", onPress: onPlanned },
        { label: 'Plus tard', style: 'cancel' },
      ],
    });
    isOpen.current = false;
    setIsRead(true);
  });
  const isDue = isAdvised && isFree && !isRead;
  useEffect(() => {
    if (isDue) void show();
  }, [isDue]);
  return isAdvised && !isRead;
}
