import { Pressable, StyleSheet } from 'react-native';
import { ReadableError } from '@/core/api/ReadableError';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import { useSend } from '@/core/hooks/useSend';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { position } from '@/platform/phone/position';

/** Sends the family where the user is at this moment. It can be pressed again while a first call is on its way. */
export function HelpButton({ groupId }: { groupId: number }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { busy, send } = useSend(t('friendGroupSettings.helpErrorGeneric'), { several: true });

  const sendHelp = () =>
    send(
      async (token) => {
        if (!(await position.askPermission())) throw new ReadableError(t('friendGroupSettings.helpErrorPermission'));
        const { latitude, longitude } = await position.current();
        await friendGroupsApi.triggerHelp(token, groupId, latitude, longitude);
      },
      () =>
        void showDialog({ title: t('friendGroupSettings.helpSentTitle'), message: t('friendGroupSettings.helpSentBody') }),
    );

  async function triggerHelp(): Promise<void> {
    const title = t('friendGroupSettings.helpConfirmTitle');
    const message = t('friendGroupSettings.helpConfirmBody');
    if (await confirm({ title, message, yes: t('friendGroupSettings.helpConfirmSend'), isDestructive: true })) sendHelp();
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('friendGroupSettings.helpButton')}
      accessibilityState={{ busy }}
      onPress={() => void triggerHelp()}
      style={({ pressed }) => [styles.button, { backgroundColor: colors.danger }, pressed && styles.pressed]}
    >
      <Text style={styles.label}>{busy ? '...' : t('friendGroupSettings.helpButton')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 52, alignItems: 'center', justifyContent: 'center', padding: spacing.sm, borderRadius: radius.md },
  pressed: { opacity: 0.8 },
  label: { color: '#FFFFFF', fontWeight: '700', textAlign: 'center' },
});
