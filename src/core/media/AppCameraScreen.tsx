import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';
import type { CameraModule } from '@/platform/media/camera.types';
import type { PickedFile } from '@/platform/files/formFile.types';
import { discardFile } from '@/platform/files/localFile';
import { cameraModule, deliverCameraPhoto } from './cameraBridge';
import { CameraStage } from './CameraStage';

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
  const answer = useSingleAnswer(navigation);
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const deliver = (uri: string) => {
    // A call may have come over the camera: then the photo can be taken again afterwards.
    if (!navigation.isFocused()) return discardFile(uri);
    answer({ uri, name: `photo-${Date.now()}.jpg`, mimeType: 'image/jpeg' });
    navigation.goBack();
  };
  return <CameraStage camera={camera} facing={route.params?.cameraType} onPicture={deliver} onRefused={leave} />;
}
