import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createListeners } from '@/core/store';

const DOUBLE_PRESS_MS = 300;

const uncovering = createListeners();

/** To be called when what lay over a page, or over another layer, goes. */
export const raiseShields = uncovering.tell;

/**
 * Stands last in every page and in whatever comes over it or into it, and for a moment takes all presses: some press
 * twice, and the second one is not meant for what the first one has brought under the finger, or uncovered there.
 */
export function Shield({ ms = DOUBLE_PRESS_MS }: { ms?: number }) {
  const [raised, setRaised] = useState(1);
  useEffect(() => uncovering.subscribe(() => setRaised((times) => times + 1)), []);
  useEffect(() => {
    if (raised === 0) return;
    const timer = setTimeout(() => setRaised(0), ms);
    return () => clearTimeout(timer);
  }, [raised, ms]);
  return raised > 0 ? <View style={styles.shield} /> : null;
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 2 } });
