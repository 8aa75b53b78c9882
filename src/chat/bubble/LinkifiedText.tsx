import type { TextStyle } from 'react-native';
import { openLink } from '@/core/links/openLink';
import { RowText, Text } from '@/core/ui/Text';
import { linkParts } from './links';

interface LinkifiedTextProps {
  text: string;
  style: TextStyle;
  /** A link takes the touch for itself, a long one included. */
  onLongPress: (() => void) | undefined;
}

export function LinkifiedText({ text, style, onLongPress }: LinkifiedTextProps) {
  const parts = linkParts(text);
  if (!parts.some(({ isLink }) => isLink)) return <RowText style={style}>{text}</RowText>;
  return (
    <Text style={style}>
      {parts.map((part, index) =>
        part.isLink ? (
          <Text
            key={index}
            accessibilityRole="link"
            style={[style, { textDecorationLine: 'underline' }]}
            onPress={() => void openLink(part.text, ['http'])}
            onLongPress={onLongPress}
          >
            {part.text}
          </Text>
        ) : (
          part.text
        ),
      )}
    </Text>
  );
}
