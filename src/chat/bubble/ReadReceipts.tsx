import { FlatList, StyleSheet, View, useWindowDimensions } from 'react-native';
import type { ChatMessage, MessageReader } from '@/core/api/records/chat';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { senderNameOf } from './quotes';
import { FooterAction } from './FooterAction';
import { useOpening } from './opened';

export function ReadReceipts({ message }: { message: ChatMessage }) {
  const { colors } = useTheme();
  const { open } = useOpening();
  return (
    <FooterAction
      label={`✓✓ ${message.read_by?.length}`}
      color={colors.primary}
      style={styles.ticks}
      onPress={() => open([message], ([shown], onClose) => <Readers readers={shown!.read_by ?? []} onClose={onClose} />)}
    />
  );
}

function Readers({ readers, onClose }: { readers: MessageReader[]; onClose: () => void }) {
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  return (
    <BottomSheet visible title={t('messageBubble.readBy')} scrollable={false} onClose={onClose}>
      <FlatList
        data={readers}
        keyExtractor={({ user_id }) => String(user_id)}
        style={{ maxHeight: height * 0.6 - 80 }}
        contentContainerStyle={styles.list}
        renderItem={({ item: { user_id, display_name, avatar_url } }) => (
          <View style={styles.reader}>
            <Avatar userId={user_id} displayName={display_name} avatarUrl={avatar_url} size={28} />
            <Text numberOfLines={1} style={styles.name}>
              {senderNameOf(user_id, display_name)}
            </Text>
          </View>
        )}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  ticks: { fontWeight: '700' },
  list: { paddingBottom: spacing.md },
  reader: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: 6 },
  name: { flexShrink: 1 },
});
