import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Camera, CameraView, type BarcodeSettings } from 'expo-camera';
import type { CameraModule } from './camera.types';

const barcodes: BarcodeSettings = { barcodeTypes: ['ean13', 'ean8', 'upc_a', 'upc_e', 'code128', 'code39', 'qr'] };

const View: CameraModule['View'] = ({ ref, facing, onReady, onBarcode }) => {
  const camera = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    async takePicture() {
      const picture = await camera.current?.takePictureAsync({ quality: 0.7, base64: false, skipProcessing: false });
      return picture?.uri || null;
    },
  }));
  return (
    <CameraView
      ref={camera}
      style={StyleSheet.absoluteFill}
      facing={facing}
      onCameraReady={onReady}
      barcodeScannerSettings={onBarcode && barcodes}
      onBarcodeScanned={onBarcode && (({ data }) => onBarcode(data))}
    />
  );
};

export const cameraModule: CameraModule | null = {
  permission: Camera.getCameraPermissionsAsync,
  askPermission: Camera.requestCameraPermissionsAsync,
  View,
};

/** For screens that show what the camera sees. */
export const liveCamera = cameraModule;
