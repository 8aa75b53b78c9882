import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Image } from 'expo-image';
import { avatarColorFor, initialsFor } from '@/core/format/avatars';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { useTheme } from '@/core/theme/useTheme';
import { BareView } from '@/platform/layout/bare';
import { textGround } from '@/platform/text/textGround';
import { LatePicture } from './Picture';
import { RowText } from './Text';

interface AvatarProps {
  userId?: number;
  /** Decides the colour in place of `userId`: a group's id, for instance. */
  seed?: number;
  displayName?: string | null;
  avatarUrl?: string | null;
  size?: number;
}

export function Avatar({ userId, seed, displayName, avatarUrl, size = 32 }: AvatarProps) {
  const { colors } = useTheme();
  const [failedPicture, setFailedPicture] = useState<string>();
  const picture = resolveMessageMediaUrl(avatarUrl);
  const key = seed ?? userId ?? 0;
  const circle = { width: size, height: size, borderRadius: size / 2 };

  if (picture && picture !== failedPicture) {
    return (
      <Image
        source={picture}
        recyclingKey={picture}
        contentFit="cover"
        onError={() => setFailedPicture(picture)}
        style={[circle, { backgroundColor: colors.border }]}
      />
    );
  }
  return (
    <BareView style={[styles.initial, circle, { backgroundColor: textGround(avatarColorFor(key)) }]}>
      <RowText style={[styles.letter, { fontSize: size * 0.42 }]}>{initialsFor(displayName, key)}</RowText>
      {picture ? (
        <LatePicture
          source={picture}
          contentFit="cover"
          onLoad={() => setFailedPicture(undefined)}
          style={[StyleSheet.absoluteFill, { borderRadius: size / 2 }]}
        />
      ) : null}
    </BareView>
  );
}

const styles = StyleSheet.create({
  initial: { alignItems: 'center', justifyContent: 'center' },
  letter: { color: '#FFFFFF', fontWeight: '700' },
});
