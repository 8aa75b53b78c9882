import type { StyleProp, ImageStyle } from 'react-native';
import { Image, type ImageProps } from 'expo-image';
import { useTries } from '@/core/hooks/useTries';
import { isSecureRef } from '@/core/media/secureLinks';
import { useSecureMedia } from './useSecureMedia';

interface PhotoProps extends Pick<ImageProps, 'onLoad' | 'contentFit'> {
  /** The message's own name for the picture. */
  content: string;
  uri: string | undefined;
  style: StyleProp<ImageStyle>;
}

/** A private picture's address changes every few minutes; its name does not, so it is downloaded only once. */
export const photoSource = (content: string, uri: string) => (isSecureRef(content) ? { uri, cacheKey: content } : { uri });

type TryProps = PhotoProps & Pick<ImageProps, 'onError'>;

const FirstTry = ({ content, uri, ...rest }: TryProps) => (
  <Image source={uri ? photoSource(content, uri) : null} recyclingKey={content} transition={120} {...rest} />
);

/** The link of the first one may be over by now. */
const LaterTry = (photo: TryProps) => <FirstTry {...photo} uri={useSecureMedia(photo.content)} />;

export function Photo(photo: PhotoProps) {
  const { tries, fail } = useTries();
  return tries === 0 ? <FirstTry {...photo} onError={fail} /> : <LaterTry key={tries} {...photo} onError={fail} />;
}
