import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { DatingVignette } from '@/core/api/records/dating';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DatingHeartIcon } from '../../bubble/DatingHeartIcon';

const PICTURE = 54;

const signs: Record<DatingVignette['requestStatus'], string> = {
  none: '',
  pending_sent: '⏳',
  pending_received: '⏳',
  matched: '💬',
};

interface DatingVignetteRowProps {
  profiles: readonly DatingVignette[];
  sendingTo: number | null;
  onPress: (userId: number) => void;
}

/** Members who look for somebody. Who they are shows only once they have said yes. */
export function DatingVignetteRow({ profiles, sendingTo, onPress }: DatingVignetteRowProps) {
  const { colors } = useTheme();
  if (profiles.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.row, { borderBottomColor: colors.border }]}
      contentContainerStyle={styles.cards}
    >
      {profiles.map((profile) => (
        <Card
          key={profile.userId}
          profile={profile}
          isFree={profile.requestStatus === 'none' && sendingTo === null}
          onPress={onPress}
        />
      ))}
    </ScrollView>
  );
}

interface CardProps {
  profile: DatingVignette;
  isFree: boolean;
  onPress: (userId: number) => void;
}

function Card({ profile, isFree, onPress }: CardProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { userId, datingPhotoUrl, relationshipIntent, matchPercent, requestStatus } = profile;
  const photo = resolveMessageMediaUrl(datingPhotoUrl);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${t('dating.interested')} ${matchPercent}%`}
      accessibilityState={{ disabled: !isFree }}
      disabled={!isFree}
      onPress={() => onPress(userId)}
      style={styles.card}
    >
      <View
        style={[
          styles.circle,
          { backgroundColor: colors.surface, borderColor: colors.primary },
          requestStatus !== 'none' && styles.asked,
        ]}
      >
        {photo ? (
          <Picture source={photo} contentFit="cover" style={styles.photo} />
        ) : (
          <DatingHeartIcon intent={relationshipIntent} size={18} />
        )}
      </View>
      <View style={[styles.match, { backgroundColor: colors.primary }]}>
        <Text color="inverted" style={styles.percent}>
          {matchPercent}%
        </Text>
      </View>
      {signs[requestStatus] ? <Text style={styles.sign}>{signs[requestStatus]}</Text> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0, borderBottomWidth: StyleSheet.hairlineWidth },
  cards: { gap: 14, paddingHorizontal: 12, paddingVertical: 8 },
  card: { width: 64, alignItems: 'center' },
  circle: {
    width: PICTURE,
    height: PICTURE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: PICTURE / 2,
    overflow: 'hidden',
  },
  asked: { opacity: 0.5 },
  photo: { width: '100%', height: '100%' },
  match: { marginTop: -4, paddingHorizontal: 6, borderRadius: radius.pill },
  percent: { fontSize: 11, fontWeight: '700' },
  sign: { fontSize: 12 },
});
