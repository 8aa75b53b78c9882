import { use, type ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { HeaderShownContext } from '@react-navigation/elements';
import { SafeAreaView, type Edge } from 'react-native-safe-area-context';
import { useTheme } from '@/core/theme/useTheme';

interface ScreenProps extends ViewProps {
  children?: ReactNode;
  /** Accepted and ignored: keeping clear of the keyboard is each screen's own business. */
  keyboardAware?: unknown;
  keyboardVerticalOffset?: unknown;
}

const belowHeader: Edge[] = ['bottom', 'left', 'right'];
const wholeWindow: Edge[] = ['top', ...belowHeader];

export function Screen({
  children,
  style,
  keyboardAware: _keyboardAware,
  keyboardVerticalOffset: _keyboardVerticalOffset,
  ...rest
}: ScreenProps) {
  const { colors } = useTheme();
  const headerShown = use(HeaderShownContext);
  return (
    <SafeAreaView
      edges={headerShown ? belowHeader : wholeWindow}
      style={[styles.fill, { backgroundColor: colors.background }]}
    >
      <View {...rest} style={[styles.fill, style]}>
        {children}
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
