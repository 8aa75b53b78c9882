import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import type { CoachRating } from '../records';
import { useAuth } from '@/core/auth/useAuth';
import { useEdits } from '@/core/hooks/useEdits';
import { type Loaded, useLoaded } from '@/core/hooks/useLoaded';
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
  const loaded = useLoaded(
    ['my rating', coachUserId],
    (access) => nutritionApi.getCoachRating(access, coachUserId),
    { onFocus: false, afterBreaks: true },
  );
  const { data, failure, reload } = loaded;
  // An empty form would replace what was written about the coach before.
  if (token && data === undefined) return <PendingPage failure={failure} reload={reload} />;
  return (
    <RatingForm
      coachUserId={coachUserId}
      coachName={coachName}
      loaded={loaded}
      onSaved={() => navigation.isFocused() && navigation.goBack()}
    />
  );
}

interface RatingFormProps {
  coachUserId: number;
  coachName: string;
  loaded: Loaded<CoachRating | null>;
  onSaved: () => unknown;
}

function RatingForm({ coachUserId, coachName, loaded, onSaved }: RatingFormProps) {
  const { t } = useTranslation();
  const existing = loaded.data;
  const { form, change, save: store } = useEdits(`rating of coach ${coachUserId}`, {
    loaded,
    formOf: (stored) => ({ rating: stored?.rating ?? 0, comment: stored?.comment ?? '' }),
    async write(token, typed) {
      await nutritionApi.saveCoachRating(token, coachUserId, typed.rating, typed.comment.trim() || undefined);
      return () => typed;
    },
  });
  const { rating, comment } = form;
  const [held, setHeld] = useState(0);
  const { busy, send } = useSend(failed(t('nutrition.ratingError'), 'any'));
  const shown = held || rating;

  const save = () =>
    send(
      store,
      (isAll) =>
        void showDialog({ title: t('nutrition.ratingThanks'), message: t('nutrition.ratingThanksMsg') }).then(
          () => isAll && onSaved(),
        ),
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
            onPress={() => change({ rating: star })}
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
          onChangeText={(text) => change({ comment: text })}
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
