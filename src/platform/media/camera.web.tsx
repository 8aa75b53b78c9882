import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { CameraModule, CameraPermission } from './camera.types';

/** A browser takes its photos through a file chooser. */
export const cameraModule: CameraModule | null = null;

const openCamera = (facing: 'front' | 'back') =>
  navigator.mediaDevices.getUserMedia({
    video: { facingMode: facing === 'front' ? 'user' : 'environment', width: { ideal: 1920 }, height: { ideal: 1920 } },
  });

const end = (stream: MediaStream) => {
  for (const track of stream.getTracks()) track.stop();
};

async function knownPermission(): Promise<CameraPermission> {
  const status = await navigator.permissions.query({ name: 'camera' }).catch(() => null);
  return { granted: status?.state === 'granted', canAskAgain: status?.state !== 'denied' };
}

async function askPermission(): Promise<CameraPermission> {
  try {
    end(await openCamera('back'));
    return { granted: true, canAskAgain: true };
  } catch {
    return { granted: false, canAskAgain: false };
  }
}

function takeStill(video: HTMLVideoElement): Promise<string | null> {
  const still = document.createElement('canvas');
  still.width = video.videoWidth;
  still.height = video.videoHeight;
  still.getContext('2d')?.drawImage(video, 0, 0);
  return new Promise((resolve) => {
    still.toBlob((picture) => resolve(picture && URL.createObjectURL(picture)), 'image/jpeg', 0.7);
  });
}

const READ_EVERY_MS = 150;

const View: CameraModule['View'] = ({ ref, facing, onReady, onBarcode }) => {
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({ takePicture: async () => (video.current ? takeStill(video.current) : null) }));
  const show = useEffectEvent((stream: MediaStream) => {
    video.current!.srcObject = stream;
  });
  useEffect(() => {
    let isOpen = true;
    const opening = openCamera(facing);
    opening.then(
      (stream) => isOpen && show(stream),
      () => {},
    );
    return () => {
      isOpen = false;
      opening.then(end, () => {});
    };
  }, [facing]);

  const isReading = Boolean(onBarcode);
  const report = useEffectEvent((text: string) => onBarcode?.(text));
  useEffect(() => {
    if (!isReading) return;
    let isOpen = true;
    let timer: ReturnType<typeof setTimeout>;
    async function read(): Promise<void> {
      const view = video.current;
      const { readBarcode } = await import('./browserBarcode');
      const text = view?.videoWidth ? await readBarcode(view) : undefined;
      if (isOpen && text) report(text);
    }
    const readOn = () => {
      timer = setTimeout(() => void read().catch(() => {}).then(() => isOpen && readOn()), READ_EVERY_MS);
    };
    readOn();
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [isReading]);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      onLoadedData={onReady}
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
};

/** For screens that show what the camera sees. Pages without a secure connection have none. */
export const liveCamera: CameraModule | null = globalThis.navigator?.mediaDevices
  ? { permission: knownPermission, askPermission, View }
  : null;
