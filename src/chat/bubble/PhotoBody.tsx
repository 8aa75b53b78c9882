import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import type { ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { quotePreview } from './quotes';
import { useSecureMedia } from './useSecureMedia';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { mediaBox, type Box } from './mediaBox';
import { MediumWithWords } from './MediumWithWords';
import { useOpening } from './opened';
import { Photo } from './Photo';
import { measuredSizes } from './pictureSizes';
import { useWidest } from './widest';

interface PhotoBodyProps {
  message: ChatMessage;
  content: string;
  details: MessageMetadata;
  quoteBlock: ReactNode;
  color: string;
  onLongPress: (() => void) | undefined;
}

export function PhotoBody({ message, content, details, quoteBlock, color, onLongPress }: PhotoBodyProps) {
  const { colors } = useTheme();
  const uri = useSecureMedia(content);
  const account = useAuth().user?.id;
  const [measured, setMeasured] = useState(() => measuredSizes.of(account).get(content));
  const { open } = useOpening();
  const { receiptTag, caption, width, height } = details;
  const isSizeKnown = Boolean(width && height);
  const size = isSizeKnown ? details : measured;

  function measure(loaded: Box): void {
    if (isSizeKnown || measured || !loaded.width || !loaded.height) return;
    const { width: loadedWidth, height: loadedHeight } = loaded;
    const box = { width: loadedWidth, height: loadedHeight };
    if (account !== undefined) measuredSizes.put(account, [[content, box]]);
    setMeasured(box);
  }

  const box = mediaBox(size?.width, size?.height, useWidest());
  const tag = receiptTag ? <Text style={[styles.words, styles.tag, { color }]}>🧾 {receiptTag}</Text> : null;

  return (
    <MediumWithWords
      width={box.width}
      above={
        quoteBlock || tag ? (
          <>
            {quoteBlock}
            {tag}
          </>
        ) : null
      }
      below={caption ? <Caption text={caption} color={color} /> : null}
    >
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={caption ?? quotePreview({ type: 'image' })}
        onPress={() => {
          if (uri) open([message], (_, onClose) => <PhotoViewer content={content} uri={uri} onClose={onClose} />);
        }}
        onLongPress={onLongPress}
      >
        <Photo
          content={content}
          uri={uri}
          contentFit="cover"
          style={[box, { backgroundColor: colors.border }]}
          onLoad={({ source }) => measure(source)}
        />
      </Pressable>
    </MediumWithWords>
  );
}

export const Caption = ({ text, color }: { text: string; color: string }) => (
  <Text style={[styles.words, { color }]}>{text}</Text>
);

export function HiddenPhotoLine({ text, color }: { text: string; color: string }) {
  return <Text style={[styles.hidden, { color }]}>🖼️ {text}</Text>;
}

function PhotoViewer({ content, uri, onClose }: { content: string; uri: string; onClose: () => void }) {
  const { width, height } = useWindowDimensions();
  return (
    <FullScreen closesOnTap onClose={onClose}>
      <Photo content={content} uri={uri} contentFit="contain" style={{ width, height: height * 0.8 }} />
    </FullScreen>
  );
}

const styles = StyleSheet.create({
  words: { fontSize: 16, lineHeight: 22, marginHorizontal: spacing.md, marginVertical: spacing.sm },
  tag: { fontWeight: '700' },
  hidden: { fontSize: 15, lineHeight: 21 },
});
