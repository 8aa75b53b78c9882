/*
 * Collects a rating from one to five and an optional comment, then sends both for one
 * conversation. The review is held under a key containing the room id, so conversations don't
 * share one. Closing or cancelling leaves it untouched; it is reset only after a successful send.
 * The parent owns the visibility and learns through onRated that the review is done.
 */
import { StyleSheet } from 'react-native';
import { datingApi } from '@/core/api/datingApi';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { CentredCard } from '@/core/ui/over/CentredCard';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface RatingSheetProps {
  dmRoomId: number;
  visible: boolean;
  onClose: () => void;
  onRated: () => void;
}

const PAWS = [1, 2, 3, 4, 5].map((key) => ({ key, label: String(key) }));
const LONGEST_COMMENT = 1000;
/**
 * The starting rating is the highest one, 5, so submitting without touching the choices sends 5.
 */
const UNRATED = { rating: PAWS.length, comment: '' };

export function RatingSheet({ dmRoomId, visible, onClose, onRated }: RatingSheetProps) {
  const { t } = useTranslation();
  const [{ rating, comment }, setReview] = useKept(`rating in conversation ${dmRoomId}`, UNRATED);
  const { busy, send } = useSend(t('dating.errorReview'));

  // A comment of nothing but spaces trims to an empty string and is sent as undefined, that is, as
  // no comment.
  const handleSubmitRating = () =>
    send(
      (token) => datingApi.review(token, dmRoomId, rating, comment.trim() || undefined),
      () => {
        // onRated comes last because the banner then marks the room as reviewed and stops
        // rendering this sheet. The dialog isn't awaited, so that happens without waiting for the
        // user to dismiss it.
        onClose();
        setReview(UNRATED);
        void showDialog({ title: t('dating.reviewSentTitle'), message: t('dating.reviewSentBody') });
        onRated();
      },
    );

  // Each choice draws a paw up to the chosen rating and a dot beyond it: with 3 chosen, keys 1 to
  // 3 are paws, 4 and 5 dots.
  return (
    <CentredCard visible={visible} title={t('dating.rateMeetingTitle')} onClose={onClose}>
      <ChoiceGroup
        label={t('dating.rateMeetingTitle')}
        choices={PAWS}
        chosen={rating}
        onChoose={(paws) => setReview((now) => ({ ...now, rating: paws }))}
        style={styles.paws}
        choiceStyle={() => styles.paw}
      >
        {(_, { key }) => <Text style={styles.mark}>{key <= rating ? '🐾' : '·'}</Text>}
      </ChoiceGroup>
      <TextField
        multiline
        value={comment}
        onChangeText={(text) => setReview((now) => ({ ...now, comment: text }))}
        maxLength={LONGEST_COMMENT}
        placeholder={t('dating.ratingCommentPlaceholder')}
      />
      <Text variant="caption" color="secondary">
        {t('dating.ratingPrivacyNote')}
      </Text>
      <Button label={t('dating.submitRating')} loading={busy} onPress={handleSubmitRating} />
      <Button variant="ghost" label={t('common.cancel')} onPress={onClose} />
    </CentredCard>
  );
}

const styles = StyleSheet.create({
  paws: { flexDirection: 'row', justifyContent: 'center' },
  paw: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  mark: { fontSize: 28 },
});
