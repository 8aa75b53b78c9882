import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { TaskAttachment } from './records';
import { openLink } from '@/core/links/openLink';
import { radius, spacing } from '@/core/theme/scales';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { attachmentAddress } from './attachmentAddress';
import { fileIcon, fileSize } from './tasks';

export function AttachmentsList({ attachments }: { attachments: TaskAttachment[] }) {
  const [isOpen, setIsOpen] = useState(false);
  const count = attachments.length;
  if (count === 0) return null;
  const plural = count > 1 ? 's' : '';
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.toggle}
      >
        <Text color="link" style={styles.small}>
          📎 {count} pièce{plural} jointe{plural} {isOpen ? '▲' : '▼'}
        </Text>
      </Pressable>
      {isOpen && attachments.map((attachment) => <Attachment key={attachment.id} {...attachment} />)}
    </View>
  );
}

function Attachment({ url, mimetype, original_name, size_bytes }: TaskAttachment) {
  const address = attachmentAddress(url);
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={original_name}
      onPress={() => void openLink(address, ['http'])}
      style={styles.row}
    >
      {mimetype.startsWith('image/') ? (
        <Picture source={{ uri: address }} contentFit="cover" style={styles.thumbnail} />
      ) : (
        <Text aria-hidden style={styles.icon}>
          {fileIcon(mimetype)}
        </Text>
      )}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.small}>
          {original_name}
        </Text>
        <Text variant="caption" color="secondary">
          {fileSize(size_bytes)}
        </Text>
      </View>
      <Text color="link" style={styles.small}>
        Ouvrir →
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  toggle: { minHeight: 40, justifyContent: 'center' },
  small: { fontSize: 13 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xs },
  thumbnail: { width: 40, height: 40, borderRadius: radius.sm },
  icon: { width: 40, fontSize: 24, textAlign: 'center' },
  texts: { flex: 1, minWidth: 0 },
});
