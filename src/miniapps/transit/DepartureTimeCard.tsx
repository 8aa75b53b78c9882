import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ChoiceField } from '@/core/ui/fields/ChoiceField';
import { Section } from '@/core/ui/Section';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import {
  atTime,
  dayAndMonth,
  defaultDepartureTime,
  isDefaultDeparture,
  isDepartureNow,
  offeredDays,
  offeredTimes,
  onDay,
  startOfDay,
} from './rules/departureTime';
import { networkClock } from './rules/times';

interface DepartureTimeCardProps {
  /** Milliseconds since the epoch. */
  value: number;
  onChange: (value: number) => void;
}

const LOOK_AT_CLOCK_MS = 15_000;

export function DepartureTimeCard({ value, onChange }: DepartureTimeCardProps) {
  const { t } = useTranslation();
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), LOOK_AT_CLOCK_MS);
    return () => clearInterval(timer);
  }, []);

  function leaveNow(): void {
    const instant = Date.now();
    setNow(instant);
    onChange(instant);
  }

  const dayNames = [t('transit.today'), t('transit.tomorrow')];
  const days = offeredDays(now).map((day, index) => ({ value: String(day), label: dayNames[index] ?? dayAndMonth(day) }));
  const times = offeredTimes(value, now).map((time) => ({ value: time, label: time }));

  return (
    <Section title={`🕒 ${t('transit.departureTimeLabel')}`}>
      <Button
        label={`⚡ ${t('transit.departureNow')}`}
        variant={isDepartureNow(value, now) ? 'primary' : 'outline'}
        accessibilityState={{ selected: isDepartureNow(value, now) }}
        aria-pressed={isDepartureNow(value, now)}
        onPress={leaveNow}
        style={styles.now}
      />
      <View style={styles.fields}>
        <View style={styles.field}>
          <ChoiceField
            label={t('transit.departureDateLabel')}
            options={days}
            value={String(startOfDay(value))}
            shown={dayAndMonth(value)}
            onChange={(day) => onChange(onDay(value, Number(day)))}
          />
        </View>
        <View style={styles.field}>
          <ChoiceField
            label={t('transit.departureHourLabel')}
            options={times}
            value={networkClock(value)}
            shown={networkClock(value)}
            onChange={(time) => onChange(atTime(value, time))}
          />
        </View>
      </View>
      {isDefaultDeparture(value, now) ? null : (
        <TextLink onPress={() => onChange(defaultDepartureTime(Date.now()))} style={styles.reset}>
          {t('transit.departureTimeReset')}
        </TextLink>
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  now: { alignSelf: 'flex-start', minHeight: 40, borderRadius: radius.pill },
  fields: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
  reset: { fontSize: 13 },
});
