import { useState } from 'react';
import { Pressable, StyleSheet, View, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { saveAndTell, shareMedium } from '@/chat/actions/mediaActions';
import type { ChatMessage } from '@/core/api/records/chat';
import { formatDateTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { Pager } from '@/core/ui/Pager';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { RoomPicture } from './RoomPicture';

interface PhotoViewerProps {
  photos: readonly ChatMessage[];
  firstIndex: number;
  senderOf: (photo: ChatMessage) => string;
  onClose: () => void;
}

/** One photo after the other, with who sent it, to keep or to pass on. */
export function PhotoViewer({ photos, firstIndex, senderOf, onClose }: PhotoViewerProps) {
  const { width, height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const [index, setIndex] = useState(firstIndex);
  const photo = photos[index];
  const sentAt = useClock(() => formatDateTime(photo?.created_at ?? ''));
  if (!photo) return null;
  return (
    <FullScreen onClose={onClose}>
      <Pager
        items={photos}
        keyOf={({ id }) => id}
        width={width}
        height={height}
        index={index}
        onChange={setIndex}
        renderPage={({ content }) => (
          <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={[styles.page, { width, height }]}>
            <RoomPicture reference={content} contentFit="contain" style={{ width, height: height * 0.8 }} />
          </Pressable>
        )}
      />
      <View style={[styles.foot, { bottom: bottom + spacing.md }]}>
        <View style={styles.caption}>
          <Text numberOfLines={1} style={styles.sender}>
            {senderOf(photo)}
          </Text>
          <Text style={styles.date}>{sentAt}</Text>
        </View>
        <Actions photo={photo} />
      </View>
    </FullScreen>
  );
}

function Actions({ photo }: { photo: ChatMessage }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => {});
  const actions = [
    { icon: '💾', label: t('messageActions.download'), act: saveAndTell },
    { icon: '📤', label: t('messageActions.shareLink'), act: shareMedium },
  ];
  return actions.map(({ icon, label, act }) => (
    <Pressable
      key={icon}
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: busy }}
      disabled={busy}
      onPress={() => send(() => act(photo, t))}
      style={({ pressed }) => [styles.action, (pressed || busy) && styles.faint]}
    >
      <Text style={styles.icon}>{icon}</Text>
    </Pressable>
  ));
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center' },
  foot: { position: 'absolute', start: 20, end: 20, flexDirection: 'row', alignItems: 'center', gap: 12, pointerEvents: 'box-none' },
  caption: { flex: 1, minWidth: 0 },
  sender: { color: '#FFFFFF', fontWeight: '700' },
  date: { color: '#D1D5DB', fontSize: 12 },
  action: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 24, backgroundColor: '#FFFFFF26' },
  faint: { opacity: 0.5 },
  icon: { fontSize: 22 },
});
