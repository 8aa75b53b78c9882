import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { barValue, drawBarShapes, REST, type BarShape } from './waveformBars';

interface ZindoWaveformProps {
  /** From `useVoiceRecorder`, with a preset that meters. */
  recorder: { getStatus: () => { metering?: number } };
  isRecording: boolean;
  color: string;
}

const READ_EVERY_MS = 100;

/** One pattern for the whole run, whichever screen records. */
const shapes = drawBarShapes();

/** Nine bars that move with the microphone while it records. */
export function ZindoWaveform({ recorder, isRecording, color }: ZindoWaveformProps) {
  const [metering, setMetering] = useState<number>();
  useEffect(() => {
    if (!isRecording) return;
    const timer = setInterval(() => setMetering(recorder.getStatus().metering), READ_EVERY_MS);
    return () => clearInterval(timer);
  }, [recorder, isRecording]);

  return (
    <View aria-hidden style={styles.row}>
      {shapes.map((shape, index) => (
        <Bar key={index} shape={shape} metering={metering} isRecording={isRecording} color={color} />
      ))}
    </View>
  );
}

interface BarProps extends Pick<ZindoWaveformProps, 'isRecording' | 'color'> {
  shape: BarShape;
  metering: number | undefined;
}

function Bar({ shape, metering, isRecording, color }: BarProps) {
  const value = useSharedValue(REST);
  useEffect(() => {
    value.set(
      isRecording
        ? withTiming(barValue(shape, metering, Date.now()), { duration: 110 })
        : withTiming(REST, { duration: 200 }),
    );
  }, [shape, metering, isRecording, value]);
  const height = useAnimatedStyle(() => ({ height: 6 + 42 * value.get() }));
  return <Animated.View style={[styles.bar, { backgroundColor: color }, height]} />;
}

const styles = StyleSheet.create({
  row: { height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  bar: { width: 5, borderRadius: 3 },
});
