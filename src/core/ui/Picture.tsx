import { Image, type ImageProps } from 'expo-image';
import { useTries } from '@/core/hooks/useTries';

type PictureProps = Omit<ImageProps, 'onError'>;

/** A picture that comes over the line: while it is missing, it is asked for again. */
export function Picture(picture: PictureProps) {
  const { tries, fail } = useTries();
  return <Image key={tries} {...picture} onError={fail} />;
}

/** One that has failed, over what stands in its place until it is there. */
export function LatePicture(picture: PictureProps) {
  const { tries, fail } = useTries(true);
  return tries > 0 ? <Image key={tries} {...picture} onError={fail} /> : null;
}
