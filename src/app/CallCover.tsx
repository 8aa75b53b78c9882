import { useSyncExternalStore } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { callCover } from '@/core/notifications/appNotifications';
import { useTheme } from '@/core/theme/useTheme';

/** Nothing to see until the call stands that a locked phone is lit up for; whoever has to sign in first can do so. */
export function CallCover() {
  const { token } = useAuth();
  const { colors } = useTheme();
  const { isShown } = useSyncExternalStore(callCover.subscribe, callCover.get);
  if (!isShown || !token) return null;
  const empty = <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }]} />;
  return (
    <>
      {/* Drawn at once, while the layer above whatever was open over the screen takes a moment. */}
      {empty}
      <Modal visible animationType="none" statusBarTranslucent navigationBarTranslucent onRequestClose={() => {}}>
        {empty}
      </Modal>
    </>
  );
}
