import { Pressable, StyleSheet, View } from 'react-native';
import type { CoachProfile } from '../records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { Pill } from '@/core/ui/Pill';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import CoachQualificationBadge from './CoachQualificationBadge';
import { languageLabel, needsTranslation, priceOf } from './coachRules';
import { Pills, VIOLET } from '../pills';
import { Stars } from './Stars';

const SHOWN_LANGUAGES = 3;

export function CoachPortrait({ coach, size }: { coach: CoachProfile; size: number }) {
  const { user_id: userId, display_name, photo_url, avatar_url } = coach;
  return <Avatar userId={userId} displayName={display_name || '?'} avatarUrl={photo_url || avatar_url} size={size} />;
}

export function CoachCard({ coach, onPress }: { coach: CoachProfile; onPress: () => void }) {
  const { colors } = useTheme();
  const { t, language } = useTranslation();
  const { display_name: name, average_rating: rating, ratings_count = 0, active_clients = 0, languages = [] } = coach;
  const price = priceOf(coach);
  return (
    // Its own buttons are what a screen reader finds.
    <Pressable
      accessible={false}
      focusable={false}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.surface, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.head}>
        <CoachPortrait coach={coach} size={56} />
        <View style={styles.facts}>
          <Text accessibilityRole="header" style={styles.name}>
            {name}
          </Text>
          <Stars rating={rating} text={`${Number(rating).toFixed(1)} (${ratings_count})`} />
          <Text variant="caption" color="secondary">
            {active_clients > 0 ? t('nutrition.coachSelClients', { count: active_clients }) : t('nutrition.coachAvailable')}
          </Text>
          {price ? <Text style={styles.price}>{t('nutrition.coachPricePerMonth', { price })}</Text> : null}
        </View>
      </View>
      {coach.bio ? (
        <Text numberOfLines={3} style={styles.bio}>
          {coach.bio}
        </Text>
      ) : null}
      <Pills>
        {languages.slice(0, SHOWN_LANGUAGES).map((code) => (
          <Pill key={code} text={languageLabel(code)} />
        ))}
        {needsTranslation(languages, language) ? <Pill text={t('nutrition.coachSelTranslation')} {...VIOLET} /> : null}
      </Pills>
      <CoachQualificationBadge compact qualification={coach.qualification} />
      <Button label={t('nutrition.coachChooseCta')} accessibilityHint={name ?? undefined} onPress={onPress} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: spacing.md, borderWidth: 1, borderRadius: radius.lg },
  pressed: { opacity: 0.85 },
  head: { flexDirection: 'row', gap: 12 },
  facts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 17, fontWeight: '700' },
  price: { fontSize: 14, fontWeight: '700' },
  bio: { fontSize: 14, lineHeight: 20 },
});
