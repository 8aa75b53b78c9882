import { StyleSheet, View } from 'react-native';
import { ifFound } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import { useEdits } from '@/core/hooks/useEdits';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { TipBox } from '@/nutrition/shared/TipBox';

/** Who was accepted and has no public page yet writes its first words here. */
const loadBio = async (token: string): Promise<{ bio: string }> => ({
  bio: (await ifFound(nutritionApi.getMyCoachProfile(token)))?.profile?.bio ?? '',
});

const noSuggestion = { text: '', isEdited: false };

export function NutritionCoachBioEditScreen({ navigation }: ScreenProps<'NutritionCoachBioEdit'>) {
  const { t } = useTranslation();
  const loaded = useLoaded(['own coach profile'], loadBio, { onFocus: false, afterBreaks: true });
  const { form, change, save } = useEdits('coach presentation', {
    loaded,
    formOf: (stored) => stored ?? { bio: '' },
    write: async (token, typed) => {
      const stored = { bio: typed.bio.trim() };
      await nutritionApi.updateCoachProfile(token, stored);
      return () => stored;
    },
  });
  const { bio } = form;
  const setBio = (text: string) => change({ bio: text });
  const [suggestion, setSuggestion] = useKept('suggested coach presentation', noSuggestion);
  const improving = useSend(failed(t('nutrition.bioImproveError')));
  const saving = useSend(failed(t('nutrition.bioSaveError')));
  const isEmpty = !bio.trim();
  // A presentation that was never read must not be written over.
  if (!loaded.data) return <PendingPage {...loaded} fallback={t('nutrition.errorGeneric')} />;

  const handleImprove = () =>
    improving.send(
      (token) => nutritionApi.improveCoachBio(token, bio),
      ({ improved }) => setSuggestion((now) => (now === suggestion ? { ...noSuggestion, text: improved ?? '' } : now)),
    );

  const handleSave = () =>
    saving.send(save, (isAll) => {
      // One that was not taken is a version of an earlier text by the next visit, unless somebody has worked on it.
      setSuggestion((now) => (now.isEdited ? now : noSuggestion));
      void showDialog({ title: t('nutrition.bioSaved'), message: t('nutrition.bioSavedMsg') }).then(
        () => isAll && navigation.isFocused() && navigation.goBack(),
      );
    });

  return (
    <FormPage>
      <TipBox text={t('nutrition.coachBioTip').replace(/^💡\s*/u, '')} />
      <View style={styles.bio}>
        <LabelledField
          label={t('nutrition.coachBioLabel')}
          placeholder={t('nutrition.coachBioPlaceholder')}
          multiline
          numberOfLines={8}
          value={bio}
          onChangeText={setBio}
          style={styles.field}
        />
        <Text variant="caption" color="secondary" style={styles.count}>
          {t('nutrition.coachBioChars', { count: bio.length })}
        </Text>
      </View>
      <Button
        variant="outline"
        label={t('nutrition.coachBioImprove')}
        loading={improving.busy}
        disabled={isEmpty}
        onPress={handleImprove}
      />
      {suggestion.text ? (
        <Suggestion
          text={suggestion.text}
          onChange={(text) => setSuggestion({ text, isEdited: true })}
          onUse={() => {
            setBio(suggestion.text);
            setSuggestion(noSuggestion);
          }}
          onIgnore={() => setSuggestion(noSuggestion)}
        />
      ) : null}
      <Button label={t('nutrition.save')} loading={saving.busy} disabled={isEmpty} onPress={handleSave} />
    </FormPage>
  );
}

interface SuggestionProps {
  text: string;
  onChange: (text: string) => void;
  onUse: () => void;
  onIgnore: () => void;
}

function Suggestion({ text, onChange, onUse, onIgnore }: SuggestionProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View style={[styles.suggestion, { backgroundColor: `${colors.primary}14`, borderColor: colors.primary }]}>
      <Text variant="h4">{t('nutrition.coachBioAiTitle')}</Text>
      <Text variant="caption" color="secondary">
        {t('nutrition.coachBioAiHint')}
      </Text>
      <TextField
        multiline
        numberOfLines={8}
        accessibilityLabel={t('nutrition.coachBioAiTitle')}
        value={text}
        onChangeText={onChange}
        style={styles.field}
      />
      <Button label={t('nutrition.coachBioUseAi')} onPress={onUse} />
      <Button variant="ghost" label={t('nutrition.coachBioIgnore')} onPress={onIgnore} />
    </View>
  );
}

const styles = StyleSheet.create({
  bio: { gap: 4 },
  field: { minHeight: 200 },
  count: { alignSelf: 'flex-end' },
  suggestion: { gap: 10, padding: 12, borderWidth: 1, borderRadius: radius.md },
});
