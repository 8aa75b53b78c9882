import { Switch } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { isStrayPress } from '@/platform/layout/TouchRoot';

/** The browser's switch has a colour of its own while it is on. */
const browserThumb = { activeThumbColor: '#FFFFFF' };

interface ToggleProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  color?: 'primary' | 'danger';
}

/** A bare switch; `SwitchRow` brings its words along. */
export function Toggle({ label, value, onChange, disabled, color = 'primary' }: ToggleProps) {
  const { colors } = useTheme();
  return (
    <Switch
      accessibilityLabel={label}
      value={value}
      onValueChange={(isOn) => {
        if (!isStrayPress()) onChange(isOn);
      }}
      disabled={disabled}
      trackColor={{ false: colors.border, true: colors[color] }}
      thumbColor="#FFFFFF"
      {...browserThumb}
    />
  );
}
