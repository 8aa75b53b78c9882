import { Pressable, StyleSheet } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { RowTextButton, Text } from '@/core/ui/Text';
import { BareView } from '@/platform/layout/bare';
import { DatingHeartIcon } from './DatingHeartIcon';
import { senderNameOf } from './quotes';

interface SenderLineProps {
  senderId: number;
  senderName: string | null | undefined;
  matchPercent: number | undefined;
  relationshipIntent: string | undefined;
  onPressSender: (senderId: number) => void;
  onPressDatingBadge: ((senderId: number) => void) | undefined;
}

export function SenderLine({ senderId, senderName, matchPercent, relationshipIntent, onPressSender, onPressDatingBadge }: SenderLineProps) {
  return (
    <BareView style={styles.line}>
      <RowTextButton isOneLine color="secondary" style={styles.name} onPress={() => onPressSender(senderId)}>
        {senderNameOf(senderId, senderName)}
      </RowTextButton>
      {matchPercent !== undefined && onPressDatingBadge ? (
        <Pressable accessibilityRole="button" hitSlop={8} style={styles.badge} onPress={() => onPressDatingBadge(senderId)}>
          <DatingHeartIcon intent={relationshipIntent || 'serious'} size={12} />
          <Text color="secondary" style={styles.percent}>
            {matchPercent}%
          </Text>
        </Pressable>
      ) : null}
    </BareView>
  );
}

const styles = StyleSheet.create({
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: spacing.xs, marginBottom: 3 },
  name: { flexShrink: 1, fontSize: 13, fontWeight: '600' },
  badge: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  percent: { fontSize: 12, fontWeight: '600' },
});
