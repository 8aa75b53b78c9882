import { Pressable, StyleSheet, View } from 'react-native';
import type { MessageMetadata } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { openLink } from '@/core/links/openLink';
import { resolveSecureRef } from '@/core/media/secureLinks';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { keptMedia } from '@/platform/files/keptMedia';
import { viewFile } from '@/platform/files/viewFile';
import { contactName } from './details';
import { mapLink } from './links';

interface SharedThingProps {
  color: string;
  onLongPress: (() => void) | undefined;
}

/** What it is, and the underlined words that open it. */
function Opener({ title, action, onOpen, color, onLongPress }: SharedThingProps & { title: string; action: string; onOpen: (() => void) | null }) {
  return (
    <Pressable accessibilityRole="link" disabled={!onOpen} style={styles.opener} onPress={onOpen} onLongPress={onLongPress}>
      <Text style={[styles.title, { color }]}>{title}</Text>
      {onOpen ? <Text style={[styles.link, { color }]}>{action}</Text> : null}
    </Pressable>
  );
}

export function LocationBody({ latitude, longitude, ...look }: SharedThingProps & { latitude?: number; longitude?: number }) {
  const { t } = useTranslation();
  const link = mapLink(latitude, longitude);
  return (
    <Opener
      {...look}
      title={`📍 ${t('messageBubble.locationShared')}`}
      action={t('messageBubble.viewOnMap')}
      onOpen={link ? () => void openLink(link) : null}
    />
  );
}

export function FileBody({ content, ...look }: SharedThingProps & { content: string }) {
  const { t } = useTranslation();
  const { token } = useAuth();
  // A private document's link lasts for minutes only, so each opening asks for one.
  const openFile = async () => {
    if (keptMedia.holds(content)) await viewFile({ uri: content, name: 'document.pdf', mimeType: 'application/pdf' });
    else if (token) await openLink(await resolveSecureRef(token, content));
  };
  return (
    <Opener
      {...look}
      title={`📄 ${t('messageBubble.pdfDocument')}`}
      action={t('messageBubble.open')}
      onOpen={() => void openFile()}
    />
  );
}

export function ContactBody({ contact, onPressContact, color, onLongPress }: SharedThingProps & { contact: MessageMetadata; onPressContact?: (contact: MessageMetadata) => void }) {
  const { t } = useTranslation();
  const { contactUserId, displayName, avatarUrl } = contact;
  return (
    <Pressable accessibilityRole="button" style={styles.contact} onPress={() => onPressContact?.(contact)} onLongPress={onLongPress}>
      <Avatar userId={contactUserId} displayName={displayName} avatarUrl={avatarUrl} size={32} />
      <View style={styles.person}>
        <Text numberOfLines={1} style={[styles.name, { color }]}>
          {contactName(contact)}
        </Text>
        <Text style={[styles.link, { color }]}>{t('messageBubble.viewContactProfile')}</Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  opener: { gap: 4, paddingVertical: 2 },
  title: { fontSize: 16 },
  link: { fontSize: 14, textDecorationLine: 'underline' },
  contact: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: 2 },
  person: { flexShrink: 1 },
  name: { fontSize: 16, fontWeight: '700' },
});
