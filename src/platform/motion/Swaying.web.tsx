/*
 * Sways its children through CSS keyframes that React Native Web makes from the style sheet.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { Swaying as SwayingView } from './Swaying.types';

const tilted = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

/**
 * Starts and ends upright, so that rounds join smoothly; each third of the three seconds is one
 * lean or the way back.
 */
const styles = StyleSheet.create({
  swaying: {
    animationKeyframes: { '0%': tilted(0), '33.3%': tilted(8), '66.7%': tilted(-8), '100%': tilted(0) },
    animationDuration: '3s',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  } as ViewStyle,
});

export const Swaying: SwayingView = ({ children }) => <View style={styles.swaying}>{children}</View>;
