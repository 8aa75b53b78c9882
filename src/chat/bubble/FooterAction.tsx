import { StyleSheet, type TextStyle } from 'react-native';
import { useTextStyle } from '@/core/ui/Text';
import { bareTextButton } from '@/platform/layout/bare';

interface FooterActionProps {
  label: string;
  color: string;
  style?: TextStyle;
  isSelected?: boolean;
  onPress: () => void;
}

export const FooterAction = ({ label, color, style, isSelected, onPress }: FooterActionProps) =>
  bareTextButton({ children: label, isSelected, onPress, style: useTextStyle({ style: [styles.label, { color }, style] }) });

const styles = StyleSheet.create({
  label: { fontSize: 12, lineHeight: 18 },
});
