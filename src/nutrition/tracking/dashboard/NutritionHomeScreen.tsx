import { useState, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { dayText } from '@/core/format/dates';
import { nearDay } from '@/core/format/days';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { amountOf } from '../../shared/amounts';
import { DayBar } from '../../shared/DayBar';
import { CalorieCard } from './CalorieCard';
import { CroquettesCard, SleepCard, StepsCard, WeightCard } from './cards/DayCards';
import { ChallengeBanner, FindCoachCard, PaceCard, ProgramCard, WeighInCard } from './cards/GoalCards';
import { DashboardLayers } from './DashboardLayers';
import { HealthIndicators } from './indicators/HealthIndicators';
import { ShortcutGrid } from './ShortcutGrid';
import { useDashboard } from './useDashboard';
import { useNutritionRoom } from './useNutritionRoom';

const DAY_SIGNS = ['◀\uFE0E', '▶\uFE0E'] as const;

type DashboardProps = Pick<ScreenProps<'NutritionHome' | 'NutritionProgram'>, 'navigation'>;

export function NutritionHomeScreen({ navigation }: DashboardProps) {
  const { t, language } = useTranslation();
  const dashboard = useDashboard();
  const { day, today, record, failure, load, isOtherDay, hasArrived, pedometer } = dashboard;
  const [isScanning, setIsScanning] = useState(false);
  const { isRoomOpening, openRoom } = useNutritionRoom(
    (room) => navigation.isFocused() && navigation.navigate('Room', room),
  );

  if (!record && !failure) return <PendingPage />;

  const profile = record?.profile;
  const isOnboarded = Boolean(profile?.onboarded_at);
  const hasCoach = Boolean(profile?.coach_admin_id);
  const dayRecord = isOtherDay ? undefined : record;
  const near = nearDay(day, today);
  const dayName = near ? t(`nutrition.${near}`) : dayText(day, 'shortWeekday', language);
  const failureLine = failure ? (
    <LoadFailure compact failure={failure} fallback={t('nutrition.errorGeneric')} onRetry={load} />
  ) : null;

  function stepGoal(direction: 1 | -1): void {
    if (!profile?.progressive_goal_enabled) return dashboard.stepGoal(direction);
    void showDialog({
      title: 'Mode Effort progressif actif',
      message:
        'Tu es en mode Effort progressif. Pour modifier manuellement ton objectif, désactive ce mode dans les réglages.\n\nLa descente progressive est plus saine pour ton corps 💪',
    });
  }

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.header}>
          <Text variant="h2" style={styles.title}>
            🥗 Nutrition
          </Text>
          <Pressable accessibilityRole="link" hitSlop={12} onPress={() => navigation.navigate('NutritionProfile')}>
            <Text color="link" style={styles.link}>
              Mon profil
            </Text>
          </Pressable>
        </View>

        {record && isOnboarded ? (
          <>
            <DayBar day={day} onChange={dashboard.openDay} label={dayName} signs={DAY_SIGNS} />
            {failureLine}
            {isOtherDay && failure ? null : (
              <Figures areOfAnotherDay={isOtherDay}>
                <CalorieCard
                  title={dayName}
                  record={record}
                  goal={dashboard.goal}
                  onStep={stepGoal}
                  week={dashboard.hasPlan ? dashboard.week : undefined}
                />
                <HealthIndicators record={record} calorieTarget={dashboard.goal} />
              </Figures>
            )}
          </>
        ) : (
          (failureLine ?? <ProfilePrompt onPress={() => navigation.navigate('NutritionProfile')} />)
        )}

        {profile?.progressive_goal_enabled === true ? <ChallengeBanner {...profile} /> : null}
        {hasCoach ? null : (
          <FindCoachCard isShown={hasArrived} onPress={() => navigation.navigate('NutritionCoachSelection')} />
        )}
        {record?.recent_check_ins?.length ? <WeightCard checkIns={record.recent_check_ins} /> : null}
        {dashboard.croquettes ? <CroquettesCard {...dashboard.croquettes} /> : null}
        {typeof dayRecord?.today_sleep_hours === 'number' || dayRecord?.today_sleep_hours ? (
          <SleepCard hours={dayRecord.today_sleep_hours} />
        ) : null}
        {pedometer.isAvailable && pedometer.steps !== null ? (
          <StepsCard {...pedometer} weight={amountOf(profile?.weight_kg)} />
        ) : null}

        <ShortcutGrid
          record={dayRecord}
          hasCoach={hasCoach}
          supplementsTaken={dashboard.supplementsTaken}
          onOpen={(route) => navigation.navigate(route)}
          onOpenRoom={openRoom}
          isRoomOpening={isRoomOpening}
          onScan={() => setIsScanning(true)}
        />

        {record?.pace_info ? <PaceCard pace={record.pace_info} /> : null}
        {record?.needs_weekly_weight ? <WeighInCard onPress={() => navigation.navigate('NutritionCheckIn')} /> : null}
        {record?.active_program ? (
          <ProgramCard
            title={record.active_program.title}
            onPress={() => navigation.navigate('NutritionProgram', { programId: record.active_program!.id })}
          />
        ) : null}
        <CoachLink
          status={dashboard.applicationStatus}
          onPress={(route) => navigation.navigate(route)}
        />
      </ScrollView>
      <DashboardLayers
        record={record}
        onBloodCheckPlanned={dashboard.planBloodCheck}
        onLeave={() => (navigation.canGoBack() ? navigation.goBack() : navigation.replace('Rooms'))}
        onOpen={(route) => navigation.navigate(route)}
        isScanning={isScanning}
        onScanned={() => setIsScanning(false)}
      />
    </Screen>
  );
}

/** They stay in place, faded, until those of the chosen day are there. */
function Figures({ areOfAnotherDay, children }: { areOfAnotherDay: boolean; children: ReactNode }) {
  return (
    <View
      aria-busy={areOfAnotherDay}
      style={[styles.figures, areOfAnotherDay && styles.faded]}
    >
      {children}
    </View>
  );
}

function ProfilePrompt({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.prompt, { backgroundColor: colors.primary }, pressed && styles.pressed]}
    >
      <Text style={[styles.promptText, styles.promptTitle]}>✨ Complétez votre profil pour commencer</Text>
      <Text style={[styles.promptText, styles.promptDetail]}>Objectifs, régimes, allergies... 2 minutes</Text>
    </Pressable>
  );
}

interface CoachLinkProps {
  status: string | null;
  onPress: (route: 'NutritionCoachFormation' | 'NutritionCoachApplicationStatus') => void;
}

function CoachLink({ status, onPress }: CoachLinkProps) {
  const { t } = useTranslation();
  const key = status === null ? 'Join' : status === 'active' ? 'Active' : 'Pending';
  return (
    <Pressable
      accessibilityRole="link"
      onPress={() => onPress(status === null ? 'NutritionCoachFormation' : 'NutritionCoachApplicationStatus')}
      style={styles.coachLink}
    >
      <Text color="secondary" style={styles.coachLinkText}>
        {t(`nutrition.coachHomeLink${key}`)}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: spacing.md, paddingBottom: spacing.xl },
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  title: { flex: 1, minWidth: 0 },
  link: { fontSize: 15, fontWeight: '600' },
  figures: { gap: 12 },
  faded: { opacity: 0.35 },
  prompt: { gap: spacing.xs, padding: spacing.lg, borderRadius: radius.lg },
  promptText: { textAlign: 'center', color: '#fff' },
  promptTitle: { fontWeight: '700' },
  promptDetail: { fontSize: 14, opacity: 0.85 },
  pressed: { opacity: 0.8 },
  coachLink: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  coachLinkText: { fontSize: 14, textAlign: 'center' },
});
