import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useShownDay } from '@/core/hooks/useShownDay';
import { amountOf } from '../../shared/amounts';
import { noted } from '../../shared/noteFailure';
import { usePedometer } from '../../shared/steps/usePedometer';
import { createGoalStepper } from './calorieGoal';
import { DEFAULT_CALORIE_GOAL } from './macros';

const PENDING_POLL_INTERVAL_MS = 3000;
const PENDING_POLLS = 39;

const onCall = { onCall: true, afterBreaks: true, staysHeld: true };

/** The one owner of what the dashboard shows: a day's record, and what belongs to today only. */
export function useDashboard() {
  const { token, user, refreshProfile } = useAuth();
  const { day, today, show } = useShownDay();
  const isFocused = useIsFocused();

  // The last record stays, and knows its day, until that of another day has come.
  const loaded = useLoaded(
    ['nutrition dashboard'],
    async (access) => ({ day, record: await noted('NutritionHome', nutritionApi.dashboard(access, day)) }),
    onCall,
  );
  const week = useLoaded(['nutrition week'], (access) => nutritionApi.getStats(access, 7), onCall);
  const plan = useLoaded(['nutrition plan'], nutritionApi.getActiveDietPlan, onCall);
  const croquettes = useLoaded(['nutrition croquettes'], nutritionApi.getCroquettes, onCall);
  // What was won or lost here counts beside the mascot, too.
  const points = croquettes.data?.total;
  const isNews = points !== undefined && points !== (user?.croquettes_count ?? 0);
  const tellAccount = useEffectEvent(() => void refreshProfile());
  useEffect(() => {
    if (isNews) tellAccount();
  }, [isNews, points]);
  const application = useLoaded(['coach application'], nutritionApi.getCoachApplicationStatus);
  const supplements = useLoaded(['supplements taken', today], nutritionApi.getSupplements);

  async function load(): Promise<void> {
    if (day === today) for (const { reload } of [week, plan, croquettes]) void reload();
    await loaded.reload();
  }

  const [hasArrived, setHasArrived] = useState(false);
  if (!isFocused && hasArrived) setHasArrived(false);
  const arrive = useEffectEvent(() => load());
  const isSignedIn = Boolean(token);
  useEffect(() => {
    if (isFocused && isSignedIn) void arrive().then(() => setHasArrived(true));
  }, [isFocused, isSignedIn, day]);

  const record = loaded.data?.record;
  // A meal that is being analysed; each visit follows it anew.
  usePolling(load, {
    everyMs: PENDING_POLL_INTERVAL_MS,
    active: isFocused && record?.today_stats?.has_pending === true,
    times: PENDING_POLLS,
  });

  const pedometer = usePedometer({ token, sync: true, onFirstSync: () => void load() });

  const profile = record?.profile;
  const [wantedGoal, setWantedGoal] = useState<number | null>(null);
  const goal = wantedGoal ?? (amountOf(profile?.daily_calories) || DEFAULT_CALORIE_GOAL);
  const [stepper] = useState(() => createGoalStepper(setWantedGoal));
  async function saveGoal(daily_calories: number): Promise<void> {
    if (!token) return;
    await nutritionApi.updateProfile(token, { daily_calories });
    loaded.change((held) => ({
      ...held,
      record: { ...held.record, profile: { ...held.record.profile, daily_calories } },
    }));
    void loaded.reload();
  }

  /**
   * The answer to its advice; the record that is held must not ask again. Until the service knows, its records go on
   * advising it, which is no new advice.
   */
  function planBloodCheck(): void {
    const forget = () => loaded.change((held) => ({ ...held, record: { ...held.record, blood_check_popup: null } }));
    if (token) nutritionApi.dismissBloodCheckPopup(token).then(forget, () => {});
  }

  return {
    day,
    today,
    openDay: (next: string): void => {
      setHasArrived(false);
      show(next);
    },
    record,
    /** What is shown belongs to the day before the last step. */
    isOtherDay: loaded.data !== undefined && loaded.data.day !== day,
    failure: loaded.failure,
    load,
    /** The load that every visit begins with has ended. */
    hasArrived,
    goal,
    stepGoal: (direction: 1 | -1) => void stepper(goal, direction, saveGoal),
    week: week.data,
    hasPlan: Boolean(!plan.failure && plan.data?.plan),
    croquettes: croquettes.data,
    applicationStatus: application.data?.application?.status ?? null,
    supplementsTaken: supplements.data?.supplements?.filter(({ today_count }) => today_count > 0).length ?? 0,
    pedometer,
    planBloodCheck,
  };
}
