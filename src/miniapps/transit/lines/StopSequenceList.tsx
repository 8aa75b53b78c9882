/*
 * Draws a line's stops in the order given, ticks off those already passed and marks where the
 * rider gets on and off. A press on the link starts followRide; segmentAt turns its positions into
 * a stop index, which drives the ticks, the progress caption and the note between two stops.
 * Without a position the ticks fall back on the boarding stop. The old follower is closed before a
 * new one starts, and also when the list goes away.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TransitId, TransitStop } from '../records';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';
import { Paw } from '../parts/Paw';
import { stopName } from '../rules/names';
import { segmentAt } from '../rules/places';
import { followRide } from './followRide';

interface StopSequenceListProps {
  stops: readonly TransitStop[];
  /** Where the rider gets on and off. */
  staticCurrentStopId?: TransitId | null;
  staticDestinationStopId?: TransitId | null;
}

/** The rider's place along the stops, for as long as they want it followed. */
function useLiveTracking(stops: readonly TransitStop[]) {
  // 'refused' and 'failed' come from followRide's onEnd and count as not following, so the next
  // press tries again.
  const [state, setState] = useState<'off' | 'on' | 'refused' | 'failed'>('off');
  const [segment, setSegment] = useState<number | null>(null);
  const stopFollowing = useRef<() => void>(undefined);
  useEffect(() => () => stopFollowing.current?.(), []);

  function toggleTracking(): void {
    // Closing comes first, so that a late position or failure of the old follower cannot overwrite
    // the state set below.
    stopFollowing.current?.();
    stopFollowing.current = undefined;
    setSegment(null);
    setState(state === 'on' ? 'off' : 'on');
    // `state` still holds the value from before this press, so 'on' means that the press was meant
    // to stop.
    if (state === 'on') return;
    stopFollowing.current = followRide(position, {
      onMove: ({ latitude, longitude }) => setSegment(segmentAt({ lat: latitude, lon: longitude }, stops)),
      onEnd: setState,
    });
  }

  return { state, segment, toggleTracking };
}

/** The stops of a line in their order, with the ride marked on them. */
export function StopSequenceList({ stops, staticCurrentStopId, staticDestinationStopId }: StopSequenceListProps) {
  const { t, language } = useTranslation();
  const { state, segment, toggleTracking } = useLiveTracking(stops);
  // Gives -1 for a null or unknown id, which matches no row, so that end stays unmarked.
  const indexOf = (id: TransitId | null | undefined) => stops.findIndex(({ stop_id }) => stop_id === id);
  const boarding = indexOf(staticCurrentStopId);
  const alighting = indexOf(staticDestinationStopId);
  // With boarding at index 3 and no position this is 2: rows 0 to 2 get a tick and the boarding
  // stop keeps its number. In segment 4, rows 0 to 4 are ticked. An unknown boarding stop gives -2
  // and no ticks.
  const passedUpTo = segment ?? boarding - 1;

  return (
    <View>
      <TextLink key={String(state === 'on')} onPress={toggleTracking}>
        📍 {t(state === 'on' ? 'transit.stopLiveTrackingStop' : 'transit.stopLiveTrackingStart')}
      </TextLink>
      {state === 'refused' || state === 'failed' ? (
        <Text variant="caption" color="secondary" accessibilityRole="alert">
          {t(state === 'refused' ? 'transit.errorPermission' : 'transit.errorLocation')}
        </Text>
      ) : null}
      {segment === null ? null : (
        <Text variant="caption" style={styles.progress}>
          {t('transit.stopProgress', { current: segment + 1, total: stops.length })}
        </Text>
      )}
      {stops.map((stop, index) => {
        const isEnd = index === boarding || index === alighting;
        // The sequence number is part of the key because a line that loops can call at the same
        // stop twice.
        return (
          <View key={`${stop.stop_id}-${stop.stop_sequence}`}>
            <View style={styles.stop}>
              <Text variant="caption" color="secondary" style={styles.number}>
                {index <= passedUpTo ? '✓' : stop.stop_sequence}
              </Text>
              <Text numberOfLines={1} color={isEnd ? undefined : 'secondary'} style={[styles.name, isEnd && styles.end]}>
                {stopName(language, stop)}
              </Text>
              {index === boarding ? <StopMark text={t('transit.boardingStop')} /> : null}
              {index === alighting ? <StopMark text={t('transit.alightingStop')} upsideDown /> : null}
            </View>
            {index === segment && index < stops.length - 1 ? (
              <Text variant="caption" color="link" style={styles.here}>
                📍 {t('transit.currentPositionBetween')}
              </Text>
            ) : null}
          </View>
        );
      })}
    </View>
  );
}

const StopMark = ({ text, upsideDown }: { text: string; upsideDown?: boolean }) => (
  <View style={styles.mark}>
    <Paw upsideDown={upsideDown} />
    <Text variant="caption" color="link">
      {text}
    </Text>
  </View>
);

/**
 * `here` adds up the width of `number` and the gap of `stop`, so its text starts below the stop
 * names; change them together.
 */
const styles = StyleSheet.create({
  progress: { paddingBottom: spacing.xs },
  stop: { minHeight: 30, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  number: { width: 24, flexShrink: 0, textAlign: 'center' },
  name: { flexShrink: 1, fontSize: 15 },
  end: { fontWeight: '700' },
  mark: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: 3 },
  here: { paddingStart: 24 + spacing.sm, paddingVertical: 2, fontWeight: '600' },
});
