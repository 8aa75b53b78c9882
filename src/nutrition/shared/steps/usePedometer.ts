import { useEffect, useEffectEvent, useState } from 'react';
import { notCounting, startPedometer, type PedometerOptions, type PedometerState } from './pedometer';
import { pedometerServices } from './steps';

/** Today's steps for as long as the screen lives. Without options nothing is uploaded. */
export function usePedometer(options: PedometerOptions = {}): PedometerState {
  const [state, setState] = useState(notCounting);
  const latest = useEffectEvent(() => options);
  useEffect(() => startPedometer(pedometerServices, () => latest(), setState), []);
  return state;
}
