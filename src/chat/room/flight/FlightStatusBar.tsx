import { useEffect, useRef, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { RoomFlightStatus } from '@/core/api/records/rooms';
import { useClock } from '@/core/hooks/useClock';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';
import { usePlace } from '../../frame/places';
import { describeFlightStatus } from './flightStatus';

const FLASH_MS = 900;

const look = (opacity: number) => {
  'worklet';
  return { opacity };
};

interface FlightStatusBarProps {
  flightNumber: string;
  flightDate: string;
  endDate?: string | null;
  /** Undefined until it is known, null where there is none. */
  status: RoomFlightStatus | null | undefined;
  onPress?: () => void;
  /** Stands at the end of the bar, to be pressed by itself. */
  action?: ReactNode;
}

/** The room's title and dates, and how its flight is doing. A fresher state flashes once in its colour. */
export function FlightStatusBar({ flightNumber, flightDate, endDate, status, onPress, action }: FlightStatusBarProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const described = status && describeFlightStatus(t, status);
  const info = useClock(() => (status ? describeFlightStatus(t, status).info : null));
  const tone = colors[described?.tone ?? 'textSecondary'];
  const details = [described?.extra, info].filter((line) => typeof line === 'string');
  const lines = usePlace('status', status === undefined ? undefined : described ? 1 + details.length : 0);

  const flash = useMotion(0);
  const lastFetched = useRef<string>(undefined);
  const fetched = status?.last_fetched_at;
  useEffect(() => {
    if (!fetched) return;
    if (lastFetched.current !== undefined && lastFetched.current !== fetched) {
      flash.set(1);
      animate(flash, { to: 0, ms: FLASH_MS });
    }
    lastFetched.current = fetched;
  }, [fetched, flash]);

  return (
    <View style={[styles.bar, { backgroundColor: colors.surface, borderBottomColor: colors.border }]}>
      <MovingView motion={flash} look={look} style={[styles.flash, { backgroundColor: `${tone}33` }]} />
      <Pressable
        accessibilityRole={onPress ? 'button' : undefined}
        disabled={!onPress}
        onPress={onPress}
        android_ripple={{ color: `${tone}44` }}
        style={({ pressed }) => [styles.content, pressed && styles.pressed]}
      >
        <View style={styles.room}>
          <Text numberOfLines={1} style={styles.title}>
            {flightNumber}
          </Text>
          <Text color="secondary" numberOfLines={1} style={styles.small}>
            {endDate ? `${flightDate} → ${endDate}` : flightDate}
          </Text>
        </View>
        {described ? (
          <>
            <View style={[styles.dot, { backgroundColor: tone }]} />
            <View style={styles.state}>
              <Text numberOfLines={1} accessibilityLiveRegion="polite" style={[styles.label, { color: tone }]}>
                {described.label}
              </Text>
              {details.map((line) => (
                <Text key={line} color="secondary" numberOfLines={1} accessibilityLiveRegion="polite" style={styles.detail}>
                  {line}
                </Text>
              ))}
            </View>
          </>
        ) : status === null ? (
          <Text color="secondary" numberOfLines={1} style={[styles.small, styles.state]}>
            {t('flightStatus.unavailable')}
          </Text>
        ) : lines ? (
          <View>
            <Text style={styles.label}> </Text>
            {lines > 1 && <Text style={styles.detail}>{'\n'.repeat(lines - 2)} </Text>}
          </View>
        ) : null}
        {onPress ? (
          <Text aria-hidden style={styles.taxi}>
            🚕
          </Text>
        ) : null}
      </Pressable>
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  flash: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: {
    flex: 1,
    minWidth: 0,
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: 4,
  },
  pressed: { opacity: 0.7 },
  // The title stands in the header too, so it gives way first: a state that is short of a hair loses its last letters.
  room: { flexGrow: 1, flexShrink: 100_000, minWidth: 72, alignItems: 'flex-start' },
  title: { fontSize: 14, fontWeight: '700' },
  small: { fontSize: 12 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  state: { flexShrink: 1 },
  label: { fontSize: 13, lineHeight: 17, fontWeight: '600' },
  detail: { fontSize: 12, lineHeight: 15 },
  taxi: { fontSize: 18 },
});
