import { StyleSheet, View } from 'react-native';
import { resolveBubbleColor } from '@/chat/bubble/bubbleColors';
import type { FriendGroupMember } from '@/core/api/records/people';
import { useClock } from '@/core/hooks/useClock';
import { openLink } from '@/core/links/openLink';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import type { MemberStatus } from './memberStatus';

interface MemberRowProps {
  member: FriendGroupMember;
  status: MemberStatus | null;
  onPress: () => void;
  onMore: () => void;
}

export function MemberRow({ member, status, onPress, onMore }: MemberRowProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { id, display_name, avatar_url, bubble_color } = member;
  const { bg } = resolveBubbleColor(bubble_color, id);
  const statusText = useClock((now) => status?.text(now) ?? null);
  const mapUrl = status?.mapUrl;
  return (
    <ListRow
      start={
        <View style={[styles.ring, { borderColor: bg === 'transparent' ? colors.border : bg }]}>
          <Avatar userId={id} displayName={display_name} avatarUrl={avatar_url} size={32} />
        </View>
      }
      title={display_name || `#${id}`}
      onPress={onPress}
      held={{ label: t('common.moreActions'), run: onMore }}
      action={
        mapUrl ? (
          <TextLink onPress={() => void openLink(mapUrl)}>{t('friendGroupSettings.viewOnMap')}</TextLink>
        ) : undefined
      }
    >
      {status ? (
        <View style={styles.status}>
          <View style={[styles.dot, { backgroundColor: colors[status.color] }]} />
          <Text variant="caption" color="secondary" style={styles.text}>
            {statusText}
          </Text>
        </View>
      ) : null}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  ring: { borderWidth: 2, borderRadius: radius.pill, padding: 1 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { flex: 1 },
});
