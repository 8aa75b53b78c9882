import type { StyleProp, ImageStyle } from 'react-native';
import { Image, type ImageProps } from 'expo-image';
import { isSecureRef } from '@/core/media/secureLinks';

interface PhotoProps extends Pick<ImageProps, 'onLoad' | 'contentFit'> {
  /** The message's own name for the picture. */
  content: string;
  uri: string | undefined;
  style: StyleProp<ImageStyle>;
}

/** A private picture's address changes every few minutes; its name does not, so it is downloaded only once. */
export const photoSource = (content: string, uri: string) => (isSecureRef(content) ? { uri, cacheKey: content } : { uri });

export function Photo({ content, uri, ...rest }: PhotoProps) {
  return <Image source={uri ? photoSource(content, uri) : null} recyclingKey={content} transition={120} {...rest} />;
}
