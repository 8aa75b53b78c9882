import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { MessageQuote } from '@/core/api/records/chat';
import type { RoomDetail } from '@/core/api/records/rooms';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ChatComposer } from '../composer/ChatComposer';
import { useDraftField } from '../drafts';
import type { OpenChat } from '../useChatRoom';
import { VignetteRow } from '../composer/VignetteRow';
import type { RoomLayout } from './roomLayout';

interface RoomComposerProps {
  roomId: number;
  layout: RoomLayout;
  room: RoomDetail | null;
  isOwner: boolean;
  chat: OpenChat;
}

/** What stands at the foot of a room: the signals and the composer, or why there are none. */
export function RoomComposer({ roomId, layout, room, isOwner, chat }: RoomComposerProps) {
  const { t } = useTranslation();
  const navigation = useNavigation<ScreenProps<'Room'>['navigation']>();
  const { draft, handleSendText, sendMessage, isSendingAttachment } = chat;
  const signal = useDraftField(draft, 'signal');
  const [choices, setChoices] = useState(0);

  if (layout.writers === 'owner' && !isOwner) return <Notice text={t('chat.followFeedReadOnly')} />;
  if (layout.writers === 'owner-and-clients' && !isOwner && room?.clients_can_post_in_main !== true) {
    const ownerId = room?.created_by;
    return (
      <Notice
        text={t('business.writePrivatelyToOwner')}
        onPress={
          ownerId
            ? () => navigation.navigate('UserProfile', { userId: ownerId, displayName: null, avatarUrl: null, roomId })
            : undefined
        }
      />
    );
  }

  function sendText(content: string, quote?: MessageQuote): void {
    if (!signal) return handleSendText(content, quote);
    const metadata = { vignetteCategoryId: signal.id, ...(quote && { quote }) };
    sendMessage({ type: 'signal', content, metadata });
    draft.set({ signal: null });
  }

  return (
    <>
      {layout.hasSignals && (
        <VignetteRow
          roomId={roomId}
          disabled={isSendingAttachment}
          onSelect={(category) => {
            draft.set({ signal: category });
            setChoices(choices + 1);
          }}
        />
      )}
      <ChatComposer
        chat={chat}
        onSendText={sendText}
        activeSignal={signal}
        onCancelSignal={() => draft.set({ signal: null })}
        // A signal chosen on an earlier visit has had its say: what was made of it stands in the field.
        prefillText={choices > 0 ? signal?.prefill : undefined}
        prefillNonce={choices}
      />
    </>
  );
}

function Notice({ text, onPress }: { text: string; onPress?: () => void }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.notice, { backgroundColor: colors.surface, borderTopColor: colors.border }]}>
      {onPress ? (
        <Pressable accessibilityRole="button" hitSlop={spacing.md} onPress={onPress}>
          <Text color="link" style={styles.text}>
            {text}
          </Text>
        </Pressable>
      ) : (
        <Text color="secondary" style={styles.text}>
          {text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { padding: spacing.md, borderTopWidth: StyleSheet.hairlineWidth },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center' },
});
