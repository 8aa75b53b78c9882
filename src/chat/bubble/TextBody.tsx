import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/ui/Text';
import { writtenIn } from '@/core/ui/writtenIn';
import { LinkifiedText } from './LinkifiedText';
import type { Translating } from './useMessageTranslation';

interface TextBodyProps {
  content: string;
  color: string;
  translating: Translating;
  readerLanguage: string;
  onLongPress: (() => void) | undefined;
}

export function TextBody({ content, color, translating, readerLanguage, onLongPress }: TextBodyProps) {
  const { mode, shownText } = translating;
  const translation =
    shownText === undefined ? null : <Text style={[styles.text, { color }, writtenIn(readerLanguage)]}>{shownText}</Text>;
  if (translation && mode === 'automatic') return translation;
  return (
    <>
      <LinkifiedText text={content} style={{ ...styles.text, color }} onLongPress={onLongPress} />
      {translation ? <View style={[styles.translation, { borderTopColor: `${color}33` }]}>{translation}</View> : null}
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 22 },
  translation: { marginTop: 6, paddingTop: 6, borderTopWidth: StyleSheet.hairlineWidth },
});
