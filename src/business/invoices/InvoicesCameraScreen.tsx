import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CameraStage } from '@/core/media/CameraStage';
import type { ScreenProps } from '@/core/navigation/routes';
import { clearInvoiceCameraPending } from '@/core/preferences/devicePreferences';
import { radius } from '@/core/theme/scales';
import { showDialog } from '@/core/ui/over/dialog';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { discardFile } from '@/platform/files/localFile';
import { liveCamera } from '@/platform/media/camera';

type Props = ScreenProps<'InvoicesCamera'>;

export function InvoicesCameraScreen({ navigation }: Props) {
  const { t } = useTranslation();
  useEffect(() => () => void clearInvoiceCameraPending(), []);
  if (!liveCamera) return <NoCamera navigation={navigation} />;

  async function deliver(uri: string): Promise<void> {
    await clearInvoiceCameraPending();
    if (!navigation.isFocused()) return discardFile(uri);
    const capturedPhoto = { uri, name: `receipt-${Date.now()}.jpg`, mimeType: 'image/jpeg' };
    navigation.popTo('InvoicesList', { capturedPhoto });
  }

  return (
    <CameraStage
      camera={liveCamera}
      onPicture={deliver}
      onRefused={() => navigation.isFocused() && navigation.goBack()}
      failureText={t('invoicesList.captureError')}
    >
      <View style={styles.over}>
        <View style={styles.frame} />
      </View>
      <Text style={styles.hint}>{t('invoicesList.cameraHint')}</Text>
    </CameraStage>
  );
}

function NoCamera({ navigation }: Pick<Props, 'navigation'>) {
  const { t } = useTranslation();
  useEffect(() => {
    void showDialog({
      title: t('invoicesList.cameraUnavailableTitle'),
      message: t('invoicesList.cameraUnavailableMsg'),
      buttons: [
        {
          label: t('invoicesList.importFromGallery'),
          onPress: () => navigation.popTo('InvoicesList', { openGallery: true }),
        },
        { label: t('common.cancel'), style: 'cancel', onPress: () => navigation.goBack() },
      ],
    });
    // Said once, whatever is drawn again meanwhile.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return <PendingPage />;
}

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  frame: {
    width: '85%',
    aspectRatio: 1.6,
    marginBottom: 100,
    borderWidth: 2,
    borderRadius: radius.sm,
    borderColor: 'rgba(255,255,255,0.6)',
  },
  hint: {
    position: 'absolute',
    bottom: 134,
    start: 24,
    end: 24,
    textAlign: 'center',
    color: '#FFFFFF',
    opacity: 0.85,
    pointerEvents: 'none',
  },
});
