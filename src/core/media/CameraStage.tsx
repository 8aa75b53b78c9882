import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { CameraHandle, CameraModule, CameraPermission } from '@/platform/media/camera.types';
import type { CameraFacing } from '@/platform/media/imagePicker.types';

interface CameraStageProps {
  camera: CameraModule;
  facing?: CameraFacing;
  /** Waits until the picture has found its place. */
  onPicture: (uri: string) => unknown;
  /** The user has refused the camera for good and has been told so. */
  onRefused: () => void;
  /** In place of the failure's own words. */
  failureText?: string;
  /** Lies over what the camera sees. */
  children?: ReactNode;
}

/** A camera that fills the screen, once it is allowed, with a button that takes one picture at a time. */
export function CameraStage({ camera, onRefused, ...viewfinder }: CameraStageProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [permission, setPermission] = useState<CameraPermission | null>(null);
  const refusedForGood = permission !== null && !permission.granted && !permission.canAskAgain;

  useEffect(() => {
    void camera.permission().then(setPermission);
  }, [camera]);

  useEffect(() => {
    if (!refusedForGood) return;
    void showDialog({
      title: t('chatRoom.permissionRequiredTitle'),
      message: t('chatRoom.permissionRequiredPhoto'),
    }).then(onRefused);
    // The user is told once, whatever is drawn again meanwhile.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [refusedForGood]);

  if (permission === null) {
    return (
      <Screen style={styles.centred}>
        <ActivityIndicator color={colors.primary} />
      </Screen>
    );
  }
  if (!permission.granted) {
    return (
      <Screen style={styles.centred}>
        <Text style={styles.explanation}>{t('chatRoom.permissionRequiredPhoto')}</Text>
        <Button
          label={t('invoicesList.grantCameraPermission')}
          onPress={() => void camera.askPermission().then(setPermission)}
        />
      </Screen>
    );
  }
  return <Viewfinder camera={camera} {...viewfinder} />;
}

function Viewfinder({
  camera,
  facing = 'back',
  onPicture,
  failureText,
  children,
}: Omit<CameraStageProps, 'onRefused'>) {
  const { t } = useTranslation();
  const view = useRef<CameraHandle>(null);
  const ready = useRef(false);
  const busy = useRef(false);
  const shown = useRef(true);
  const [capturing, setCapturing] = useState(false);

  useEffect(() => {
    shown.current = true;
    return () => void (shown.current = false);
  }, []);

  const capture = async () => {
    if (busy.current || !ready.current || !view.current) return;
    busy.current = true;
    setCapturing(true);
    try {
      const uri = await view.current.takePicture();
      if (!uri) throw new Error("Pas d'URI");
      await onPicture(uri);
    } catch (failure) {
      const message = failureText ?? String(failure).slice(0, 80);
      if (shown.current) showError(message);
    }
    busy.current = false;
    setCapturing(false);
  };

  return (
    <View style={styles.camera}>
      <camera.View ref={view} facing={facing} onReady={() => void (ready.current = true)} />
      {children}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('profile.takePhoto')}
        disabled={capturing}
        onPress={() => void capture()}
        style={[styles.shutter, capturing && styles.capturing]}
      >
        {capturing ? <ActivityIndicator color="#FFFFFF" /> : <View style={styles.disc} />}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center', padding: spacing.lg, gap: spacing.md },
  explanation: { textAlign: 'center' },
  camera: { flex: 1, backgroundColor: '#000000' },
  shutter: {
    position: 'absolute',
    bottom: 48,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 70,
    height: 70,
    borderRadius: 35,
    borderWidth: 4,
    borderColor: '#FFFFFF',
  },
  capturing: { opacity: 0.5 },
  disc: { width: 54, height: 54, borderRadius: 27, backgroundColor: '#FFFFFF' },
});
