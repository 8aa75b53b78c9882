/*
 * Prepares a planned journey for display: its steps are gathered into rides and walks, and icons
 * and a title are chosen from the vehicle and the kind of journey.
 */
import type { ItineraryStep, TransitItinerary } from '../records';
import type { TextKey } from '@/i18n';

type StepGroup = { kind: 'transit'; step: ItineraryStep } | { kind: 'walk'; steps: ItineraryStep[] };

/** Walks that follow one another are one walk; each ride stands alone. */
export function groupItinerarySteps(steps: readonly ItineraryStep[]): StepGroup[] {
  const groups: StepGroup[] = [];
  for (const step of steps) {
    // Looked up anew on each turn, since only the group just before may take in another walk; a
    // ride in between starts a new one.
    const last = groups.at(-1);
    if (step.mode === 'transit') groups.push({ kind: 'transit', step });
    else if (last?.kind === 'walk') last.steps.push(step);
    else groups.push({ kind: 'walk', steps: [step] });
  }
  return groups;
}

/**
 * Compared exactly, in capitals; a missing or unlisted type gets the bus.
 */
const RAIL_VEHICLE_TYPES: readonly string[] = ['SUBWAY', 'TRAIN', 'RAIL', 'LIGHT_RAIL', 'HEAVY_RAIL'];

export const stepIcon = ({ vehicleType }: Pick<ItineraryStep, 'vehicleType'>): string =>
  RAIL_VEHICLE_TYPES.includes(vehicleType ?? '') ? '🚆' : '🚌';

/**
 * The two kinds named here win over `usesTrain`, which decides for any other kind.
 */
export function itineraryTitle({ kind, usesTrain }: Pick<TransitItinerary, 'kind' | 'usesTrain'>): {
  icon: string;
  text: TextKey;
} {
  if (kind === 'busFewerTransfers') return { icon: '🚌', text: 'transit.busFewerTransfers' };
  if (kind === 'trainFewerTransfers') return { icon: '🚆', text: 'transit.trainFewerTransfers' };
  return usesTrain ? { icon: '🚆', text: 'transit.withTrain' } : { icon: '🚌', text: 'transit.busOnly' };
}
