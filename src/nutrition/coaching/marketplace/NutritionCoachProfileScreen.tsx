import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CoachProfile } from '../records';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { EmptyState } from '@/core/ui/EmptyState';
import { Pill } from '@/core/ui/Pill';
import { Pending } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation, type TextKey } from '@/i18n';
import { CoachPortrait } from './CoachCard';
import CoachQualificationBadge from './CoachQualificationBadge';
import { languageLabel, needsTranslation, priceOf } from './coachRules';
import { BLUE, GREEN, Pills, VIOLET } from '../pills';
import { Stars } from './Stars';
import { useCoach } from './useCoach';

const declaredTypes: Partial<Record<string, [icon: string, text: TextKey]>> = {
  medecin: ['⚕\uFE0F', 'nutrition.coachQualType_medecin'],
  coach_sportif: ['💪', 'nutrition.coachQualType_coach_sportif'],
  coach_alimentaire: ['🥗', 'nutrition.coachQualType_coach_alimentaire'],
  nutritionniste: ['🔬', 'nutrition.coachQualType_nutritionniste'],
  dieteticien: ['🥦', 'nutrition.coachQualType_dieteticien'],
  kinesitherapeute: ['🦴', 'nutrition.coachQualType_kinesitherapeute'],
};

export function NutritionCoachProfileScreen({ navigation, route }: ScreenProps<'NutritionCoachProfile'>) {
  const { t } = useTranslation();
  const page = useCoach(route.params.coachUserId, () => navigation.isFocused() && navigation.popTo('NutritionHome'));
  const { coach, failure } = page;
  const name = coach?.display_name;
  useEffect(() => {
    if (name) navigation.setOptions({ title: name });
  }, [navigation, name]);

  if (!coach) {
    return (
      <Screen>
        {coach === null ? (
          <EmptyState text={t('nutrition.coachProfileGone')} />
        ) : (
          <Pending failure={failure} reload={page.reload} fallback={t('nutrition.errorGeneric')} />
        )}
      </Screen>
    );
  }
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Heading coach={coach} />
        <Presentation coach={coach} />
        {page.isMine ? (
          <OwnCoach
            isRevoking={page.isRevoking}
            onRevoke={page.handleRevoke}
            onRate={() =>
              navigation.navigate('NutritionCoachRating', { coachUserId: coach.user_id, coachName: name ?? '' })
            }
          />
        ) : (
          <>
            {name ? <Text style={styles.pitch}>{t('nutrition.coachProfilePitch', { name })}</Text> : null}
            <Button label={t('nutrition.coachChooseCta')} loading={page.isChoosing} onPress={page.handleChoose} />
          </>
        )}
      </ScrollView>
    </Screen>
  );
}

function Heading({ coach }: { coach: CoachProfile }) {
  const { t, language } = useTranslation();
  const { average_rating, ratings_count: count = 0, active_clients = 0 } = coach;
  const rating = Number(average_rating);
  const price = priceOf(coach);
  return (
    <View style={styles.heading}>
      <CoachPortrait coach={coach} size={88} />
      <Text variant="h2" style={styles.centred}>
        {coach.display_name}
      </Text>
      <Stars rating={average_rating} size={20} text={t('nutrition.coachProfileReviews', { rating: rating.toFixed(1), count })} />
      <Text color="secondary">
        {active_clients > 0 ? t('nutrition.coachProfileClients', { count: active_clients }) : t('nutrition.coachAvailable')}
      </Text>
      {price ? <Text style={styles.price}>{t('nutrition.coachPricePerMonth', { price })}</Text> : null}
      <CoachQualificationBadge qualification={coach.qualification} />
      {needsTranslation(coach.languages, language) ? (
        <Pill text={t('nutrition.coachProfileTranslation')} {...VIOLET} />
      ) : null}
    </View>
  );
}

function Presentation({ coach }: { coach: CoachProfile }) {
  const { t } = useTranslation();
  const { bio, languages = [], specialties = [], qualification_types: types = [] } = coach;
  return (
    <>
      {bio ? (
        <Section title={t('nutrition.coachProfileAbout')}>
          <Text style={styles.text}>{bio}</Text>
        </Section>
      ) : null}
      {languages.length > 0 ? (
        <Section title={t('nutrition.coachProfileLanguages')}>
          <Pills>
            {languages.map((code) => (
              <Pill key={code} text={languageLabel(code)} />
            ))}
          </Pills>
        </Section>
      ) : null}
      {specialties.length > 0 ? (
        <Section title={t('nutrition.coachProfileSpecialties')}>
          <Pills>
            {specialties.map((specialty) => (
              <Pill key={specialty} text={specialty} {...VIOLET} />
            ))}
          </Pills>
        </Section>
      ) : null}
      {types.length > 0 ? (
        <Section title={t('nutrition.coachProfileDeclaredQuals')}>
          <Pills>
            {types.map((type) => {
              const [icon, text] = (Object.hasOwn(declaredTypes, type) && declaredTypes[type]) || [];
              const colors = type === 'medecin' ? BLUE : GREEN;
              return <Pill key={type} text={text ? `${icon} ${t(text)}` : type} {...colors} />;
            })}
          </Pills>
        </Section>
      ) : null}
    </>
  );
}

interface OwnCoachProps {
  isRevoking: boolean;
  onRate: () => void;
  onRevoke: () => void;
}

function OwnCoach({ isRevoking, onRate, onRevoke }: OwnCoachProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <>
      <View style={[styles.mine, { backgroundColor: GREEN.background, borderColor: GREEN.border }]}>
        <Text style={[styles.centred, { color: GREEN.color }]}>{t('nutrition.coachProfileIsMine')}</Text>
      </View>
      <Button label={t('nutrition.coachProfileRate')} onPress={onRate} style={styles.rate} />
      <Button
        label={t('nutrition.coachProfileRevokeTitle')}
        loading={isRevoking}
        onPress={onRevoke}
        style={{ backgroundColor: colors.danger }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
  heading: { alignItems: 'center', gap: spacing.sm },
  centred: { textAlign: 'center' },
  price: { fontWeight: '700' },
  text: { lineHeight: 23 },
  pitch: { lineHeight: 23, textAlign: 'center' },
  mine: { padding: 12, borderWidth: 1, borderRadius: radius.md },
  rate: { backgroundColor: '#b45309' },
});
