import { Pressable } from 'react-native';
import { useTranslation } from '@/i18n';
import { Text } from './Text';

interface MuteToggleProps {
  muted: boolean;
  onToggle: () => void;
}

export function MuteToggle({ muted, onToggle }: MuteToggleProps) {
  const { t } = useTranslation();
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={t('call.mute')}
      aria-checked={muted}
      hitSlop={8}
      onPress={onToggle}
    >
      <Text style={{ fontSize: 18, opacity: muted ? 0.5 : 0.85 }}>{muted ? '🔕' : '🔔'}</Text>
    </Pressable>
  );
}
