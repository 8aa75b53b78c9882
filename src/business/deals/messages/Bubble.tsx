import { StyleSheet, View } from 'react-native';
import type { DealMessage } from '../records';
import { formatDateTime } from '@/core/format/dates';
import { isolated } from '@/core/format/direction';
import { useClock } from '@/core/hooks/useClock';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation, type Translate } from '@/i18n';

function byline({ from, name, at, source }: DealMessage, t: Translate): string {
  const writer = from === 'supplier' ? name || t('crmDeal.you') : t('crmDeal.client');
  const way = source === 'email' ? `✉️ ${t('crmDeal.viaEmail')}` : source === 'app' ? `📱 ${t('crmDeal.viaApp')}` : null;
  return [writer, formatDateTime(at), way].flatMap((part) => (part ? isolated(part) : [])).join(' · ');
}

export function Bubble({ message, onOpen }: { message: DealMessage; onOpen: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isOwn = message.from === 'supplier';
  const line = useClock(() => byline(message, t));
  const ink = isOwn ? 'inverted' : undefined;
  return (
    <View
      style={[
        styles.bubble,
        isOwn
          ? [styles.own, { backgroundColor: colors.primary, borderColor: colors.primary }]
          : { backgroundColor: colors.background, borderColor: colors.border },
      ]}
    >
      {message.body ? <Text color={ink}>{message.body}</Text> : null}
      {message.attachment ? (
        <TextLink color={isOwn ? 'inverted' : 'link'} onPress={onOpen}>
          📎 {message.attachment.name}
        </TextLink>
      ) : null}
      <Text color={isOwn ? 'inverted' : 'secondary'} style={styles.byline}>
        {line}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '82%', alignSelf: 'flex-start', gap: 2, padding: 10, borderWidth: 1, borderRadius: radius.md },
  own: { alignSelf: 'flex-end' },
  byline: { fontSize: 11 },
});
