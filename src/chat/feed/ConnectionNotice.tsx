import { useEffect, useState, useSyncExternalStore } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { isConnected, watchConnection } from '@/core/realtime/socket';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** A line that comes back this soon is not worth a word. */
const PATIENCE_MS = 2000;

interface ConnectionNoticeProps {
  isLoadingOlder: boolean;
}

/** Floats over the top of the messages while they wait for the network; nothing below it moves. */
export function ConnectionNotice({ isLoadingOlder }: ConnectionNoticeProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const isOnline = useSyncExternalStore(watchConnection, isConnected, () => true);
  const isOffline = useLasting(!isOnline);
  if (!isOffline && !isLoadingOlder) return null;
  return (
    <View style={styles.place} pointerEvents="none">
      <View
        accessibilityLiveRegion="polite"
        style={[styles.notice, { backgroundColor: colors.surface, borderColor: colors.border }]}
      >
        <ActivityIndicator size="small" color={colors.primary} accessibilityLabel={t('common.loading')} />
        {isOffline && (
          <Text color="secondary" style={styles.text}>
            {t('call.connecting')}
          </Text>
        )}
      </View>
    </View>
  );
}

/** True once the state has lasted a while. */
function useLasting(state: boolean): boolean {
  const [hasLasted, setHasLasted] = useState(false);
  useEffect(() => {
    if (!state) return;
    const timer = setTimeout(() => setHasLasted(true), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      setHasLasted(false);
    };
  }, [state]);
  return state && hasLasted;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: spacing.sm, start: 0, end: 0, alignItems: 'center' },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: radius.pill,
    boxShadow: '0px 2px 4px #00000026',
  },
  text: { fontSize: 13 },
});
