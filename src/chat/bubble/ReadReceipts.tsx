import { useState } from 'react';
import { FlatList, StyleSheet, View, useWindowDimensions } from 'react-native';
import type { MessageReader } from '@/core/api/records/chat';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { senderNameOf } from './quotes';
import { FooterAction } from './FooterAction';

export function ReadReceipts({ readers }: { readers: MessageReader[] }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FooterAction label={`✓✓ ${readers.length}`} color={colors.primary} style={styles.ticks} onPress={() => setIsOpen(true)} />
      <BottomSheet visible={isOpen} title={t('messageBubble.readBy')} scrollable={false} onClose={() => setIsOpen(false)}>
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
    </>
  );
}

const styles = StyleSheet.create({
  ticks: { fontWeight: '700' },
  list: { paddingBottom: spacing.md },
  reader: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: 6 },
  name: { flexShrink: 1 },
});
