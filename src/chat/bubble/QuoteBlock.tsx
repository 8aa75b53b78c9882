import { StyleSheet, View } from 'react-native';
import type { MessageQuote } from '@/core/api/records/chat';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { quotePreview } from './quotes';

interface QuoteBlockProps {
  quote: MessageQuote;
  color: string;
  /** Above a picture or video, which leaves the frame no margin of its own. */
  isInset: boolean;
}

export function QuoteBlock({ quote, color, isInset }: QuoteBlockProps) {
  return (
    <View style={[styles.block, { borderStartColor: color }, isInset && styles.inset]}>
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {quote.senderName}
      </Text>
      <Text numberOfLines={2} style={[styles.preview, { color }]}>
        {quotePreview(quote)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'flex-start', borderStartWidth: 3, paddingStart: spacing.sm, marginBottom: 6 },
  inset: { marginHorizontal: spacing.md, marginTop: spacing.sm, marginBottom: spacing.sm },
  name: { fontSize: 13, fontWeight: '700' },
  preview: { fontSize: 13, lineHeight: 18, opacity: 0.85 },
});
