import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { Modal } from 'react-native';
import { onBrowserBack } from '@/platform/layout/browserHistory';
import { raiseDialog } from './dialog';
import { onLeaveLayers } from './layers';

interface OverProps {
  visible?: boolean;
  /** The phone's own way back. */
  onBack: () => void;
  /** Slides in and covers all of the screen; otherwise the screen shows through. */
  isPage?: boolean;
  children: ReactNode;
}

/**
 * A layer over the screen that draws it. A phone puts it above all screens, also above those that are opened later, so it
 * is there only while its own screen is in front: a call that comes in is never underneath. Afterwards it is back; what
 * the children themselves hold begins anew, so what somebody types in them belongs to whoever draws the layer.
 */
export function Over({ visible = true, onBack, isPage = false, children }: OverProps) {
  const isFocused = useIsFocused();
  const isShown = visible && isFocused;
  const leave = useEffectEvent(() => onBack());
  useEffect(() => {
    if (!isShown) return;
    raiseDialog();
    const stops = [onBrowserBack, onLeaveLayers].map((listen) => listen(() => leave()));
    return () => stops.forEach((stop) => stop());
  }, [isShown]);

  return (
    <Modal
      visible={isShown}
      transparent={!isPage}
      animationType={isPage ? 'slide' : 'fade'}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
    >
      {children}
    </Modal>
  );
}
