import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text, type TextProps } from '@/core/ui/Text';

/** Times, vehicle and line of a ride, each a text of its own: numbers alone would not follow the page's direction. */
export const RideLine = ({ children, ...text }: Omit<TextProps, 'children'> & { children: ReactNode }) => (
  <View style={styles.line}>
    {Children.map(children, (child) => (child ? <Text {...text}>{child}</Text> : null))}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.sm },
});
