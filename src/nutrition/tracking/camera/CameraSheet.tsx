/*
 * Puts a page around content that needs the camera and hands it the camera module. The permission
 * is read on mount and at each return to the foreground, and the result chooses between a note
 * that there is no camera, a request for access, and the content itself.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { Button } from '@/core/ui/Button';
import { EmptyState } from '@/core/ui/EmptyState';
import { useTranslation } from '@/i18n';
import { liveCamera } from '@/platform/media/camera';
import type { CameraModule, CameraPermission } from '@/platform/media/camera.types';
import { openAppSettings } from '@/platform/phone/openUrl';
import { PageSheet } from '@/core/ui/over/PageSheet';

interface CameraSheetProps {
  title: string;
  /** Why the camera is needed. */
  reason: string;
  onClose: () => void;
  children: (camera: CameraModule) => ReactNode;
}

/** A whole page for something that begins with the camera. Nobody is asked for it before a press. */
export function CameraSheet({ title, reason, onClose, children }: CameraSheetProps) {
  const { t } = useTranslation();
  const [permission, setPermission] = useState<CameraPermission | null>(null);
  const inForeground = useAppInForeground();
  useEffect(() => {
    // The user may come back from the phone's settings.
    if (inForeground) void liveCamera?.permission().then(setPermission);
  }, [inForeground]);

  async function allow(): Promise<void> {
    // The system can only be asked while canAskAgain holds. After that the settings are the one
    // way left, and the effect above reads the permission again on return.
    if (liveCamera && permission?.canAskAgain) setPermission(await liveCamera.askPermission());
    else await openAppSettings();
  }

  // Null, before the first answer, is no refusal: the content is rendered already then.
  const isRefused = permission?.granted === false;
  return (
    <PageSheet centred title={title} onClose={onClose} onBack={onClose}>
      {!liveCamera ? (
        <EmptyState icon="📷" text={t('invoicesList.cameraUnavailableTitle')} />
      ) : isRefused ? (
        <EmptyState icon="📷" text={reason}>
          <Button label="Autoriser la caméra" onPress={() => void allow()} />
        </EmptyState>
      ) : (
        children(liveCamera)
      )}
    </PageSheet>
  );
}
