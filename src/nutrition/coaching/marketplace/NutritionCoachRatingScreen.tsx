import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import type { CoachRating } from '../records';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { EMPTY_STAR, FIVE_STARS, FULL_STAR } from './Stars';

const MAX_COMMENT = 300;

export function NutritionCoachRatingScreen({ navigation, route }: ScreenProps<'NutritionCoachRating'>) {
  const { coachUserId, coachName } = route.params;
  const { token } = useAuth();
  const { data, failure, reload } = useLoaded(
    ['my rating', coachUserId],
    (access) => nutritionApi.getCoachRating(access, coachUserId),
    { onFocus: false },
  );
  // An empty form would replace what was written about the coach before.
  if (token && data === undefined) return <PendingPage failure={failure} reload={reload} />;
  return (
    <RatingForm
      coachUserId={coachUserId}
      coachName={coachName}
      existing={data ?? null}
      onSaved={() => navigation.isFocused() && navigation.goBack()}
    />
  );
}

interface RatingFormProps {
  coachUserId: number;
  coachName: string;
  existing: CoachRating | null;
  onSaved: () => unknown;
}

function RatingForm({ coachUserId, coachName, existing, onSaved }: RatingFormProps) {
  const { t } = useTranslation();
  const [rating, setRating] = useState(existing?.rating ?? 0);
  const [held, setHeld] = useState(0);
  const [comment, setComment] = useState(existing?.comment ?? '');
  const { busy, send } = useSend(failed(t('nutrition.ratingError'), 'any'));
  const shown = held || rating;

  const save = () =>
    send(
      (token) => nutritionApi.saveCoachRating(token, coachUserId, rating, comment.trim() || undefined),
      () =>
        void showDialog({ title: t('nutrition.ratingThanks'), message: t('nutrition.ratingThanksMsg') }).then(onSaved),
    );

  return (
    <FormPage>
      <Text variant="h2" style={styles.centred}>
        {t(existing ? 'nutrition.coachRatingTitleEdit' : 'nutrition.coachRatingTitleNew')}
      </Text>
      <Text color="secondary" style={styles.centred}>
        {coachName}
      </Text>
      <View role="radiogroup" aria-label={t('nutrition.coachRatingTap')} style={styles.stars}>
        {FIVE_STARS.map((star) => (
          <Pressable
            key={star}
            role="radio"
            aria-checked={star === rating}
            aria-label={`${star} · ${t(`nutrition.coachRatingL${star}`)}`}
            onPressIn={() => setHeld(star)}
            onPressOut={() => setHeld(0)}
            onPress={() => setRating(star)}
            style={styles.star}
          >
            <Text style={[styles.sign, { color: star <= shown ? FULL_STAR : EMPTY_STAR }]}>★</Text>
          </Pressable>
        ))}
      </View>
      <Text style={[styles.centred, styles.word]}>
        {shown > 0 ? t(`nutrition.coachRatingL${shown as (typeof FIVE_STARS)[number]}`) : t('nutrition.coachRatingTap')}
      </Text>
      <View style={styles.comment}>
        <LabelledField
          label={t('nutrition.coachRatingComment')}
          placeholder={t('nutrition.coachRatingCommentPh')}
          multiline
          maxLength={MAX_COMMENT}
          value={comment}
          onChangeText={setComment}
          style={styles.field}
        />
        <Text variant="caption" color="secondary" style={styles.count}>{`${comment.length}/${MAX_COMMENT}`}</Text>
      </View>
      <Button
        label={t(existing ? 'nutrition.coachRatingUpdate' : 'nutrition.coachRatingSend')}
        loading={busy}
        disabled={rating === 0}
        onPress={save}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  stars: { flexDirection: 'row', justifyContent: 'center' },
  star: { width: 52, height: 56, alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: 40, lineHeight: 48 },
  word: { fontWeight: '600' },
  comment: { gap: 4 },
  field: { minHeight: 110 },
  count: { alignSelf: 'flex-end' },
});
