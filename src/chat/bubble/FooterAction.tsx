import { StyleSheet, type TextStyle } from 'react-native';
import { RowTextButton } from '@/core/ui/Text';

interface FooterActionProps {
  label: string;
  color: string;
  style?: TextStyle;
  isSelected?: boolean;
  onPress: () => void;
}

export const FooterAction = ({ label, color, style, ...rest }: FooterActionProps) => (
  <RowTextButton {...rest} style={[styles.label, { color }, style]}>
    {label}
  </RowTextButton>
);

const styles = StyleSheet.create({
  label: { fontSize: 12, lineHeight: 18 },
});
