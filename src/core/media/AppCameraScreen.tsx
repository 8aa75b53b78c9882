import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/dialog';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { CameraHandle, CameraModule, CameraPermission } from '@/platform/camera.types';
import type { PickedFile } from '@/platform/formFile.types';
import { cameraModule, deliverCameraPhoto } from './cameraBridge';

type Props = ScreenProps<'AppCamera'>;

/** Answers the waiting pick exactly once: with the photo, or with nothing as soon as the user leaves. */
function useSingleAnswer(navigation: Props['navigation']) {
  const [answer] = useState(() => {
    let answered = false;
    return (photo: PickedFile | null) => {
      if (answered) return;
      answered = true;
      deliverCameraPhoto(photo);
    };
  });
  useEffect(() => {
    // Leaving begins before the screen has slid away; by then another pick may be waiting.
    const stopListening = navigation.addListener('beforeRemove', () => answer(null));
    return () => {
      stopListening();
      answer(null);
    };
  }, [navigation, answer]);
  return answer;
}

export function AppCameraScreen(props: Props) {
  return cameraModule ? <Camera {...props} camera={cameraModule} /> : <NoCamera {...props} />;
}

function NoCamera({ navigation }: Props) {
  useSingleAnswer(navigation);
  useEffect(() => navigation.goBack(), [navigation]);
  return null;
}

function Camera({ navigation, route, camera }: Props & { camera: CameraModule }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const answer = useSingleAnswer(navigation);
  const [permission, setPermission] = useState<CameraPermission | null>(null);
  const refusedForGood = permission !== null && !permission.granted && !permission.canAskAgain;

  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };

  useEffect(() => {
    void camera.permission().then(setPermission);
  }, [camera]);

  useEffect(() => {
    if (!refusedForGood) return;
    void showDialog({
      title: t('chatRoom.permissionRequiredTitle'),
      message: t('chatRoom.permissionRequiredPhoto'),
      buttons: [{ label: 'OK', onPress: leave }],
    });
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
  const deliver = (photo: PickedFile) => {
    // A call may have come over the camera: then the photo can be taken again afterwards.
    if (!navigation.isFocused()) return;
    answer(photo);
    navigation.goBack();
  };
  return <Viewfinder camera={camera} facing={route.params?.cameraType ?? 'back'} onPhoto={deliver} />;
}

interface ViewfinderProps {
  camera: CameraModule;
  facing: 'front' | 'back';
  onPhoto: (photo: PickedFile) => void;
}

function Viewfinder({ camera, facing, onPhoto }: ViewfinderProps) {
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
      onPhoto({ uri, name: `photo-${Date.now()}.jpg`, mimeType: 'image/jpeg' });
    } catch (failure) {
      if (shown.current) void showDialog({ title: t('common.error'), message: String(failure).slice(0, 80) });
    }
    busy.current = false;
    setCapturing(false);
  };

  return (
    <View style={styles.camera}>
      <camera.View ref={view} facing={facing} onReady={() => void (ready.current = true)} />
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
