/*
 * Shows a live preview and hands over the uri of one photo for each completed capture. Three flags
 * guard it: a capture starts only when the camera has reported ready and no other one is running,
 * and its result is delivered only while the component is mounted. They are refs because a capture
 * that is waiting must see their present value, and nothing drawn depends on them.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { CameraHandle, CameraModule } from '@/platform/media/camera.types';
import { discardFile } from '@/platform/files/localFile';

interface StillCameraProps {
  camera: CameraModule;
  hint: string;
  onPicture: (uri: string) => void;
  /** The shutter can be pressed again afterwards, whether or not anybody is told. */
  onFailure?: () => void;
}

/** What the camera sees above the button that takes one photo of it. */
export function StillCamera({ camera, hint, onPicture, onFailure }: StillCameraProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const view = useRef<CameraHandle>(null);
  const isReady = useRef(false);
  const isBusy = useRef(false);
  const isShown = useRef(true);
  useEffect(() => {
    // Needed although the ref starts as true: React's Strict Mode runs the cleanup and the effect
    // once more in development, which would leave the flag false.
    isShown.current = true;
    return () => void (isShown.current = false);
  }, []);

  async function capture(): Promise<void> {
    if (!isReady.current || isBusy.current) return;
    isBusy.current = true;
    try {
      // The screen may close during this wait. A photo that arrives afterwards has no receiver, so
      // its file is discarded.
      const uri = await view.current?.takePicture();
      if (uri && isShown.current) onPicture(uri);
      else if (uri) discardFile(uri);
    } catch {
      // Also reached when onPicture itself throws, as it is called inside the try.
      if (isShown.current) onFailure?.();
    }
    isBusy.current = false;
  }

  return (
    <View style={styles.page}>
      <View style={styles.view}>
        <camera.View ref={view} facing="back" onReady={() => void (isReady.current = true)} />
      </View>
      <View style={[styles.bar, { backgroundColor: colors.surface }]}>
        <Text variant="caption" color="secondary" style={styles.hint}>
          {hint}
        </Text>
        <Press label={t('profile.takePhoto')} onPress={() => void capture()} style={styles.ring}>
          <View style={[styles.disc, { backgroundColor: colors.primary }]} />
        </Press>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  view: { flex: 1, backgroundColor: '#000', overflow: 'hidden' },
  bar: { alignItems: 'center', gap: 12, padding: spacing.md },
  hint: { textAlign: 'center' },
  ring: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: '#ccc',
    borderRadius: 36,
  },
  disc: { width: 56, height: 56, borderRadius: 28 },
});
