import { Pressable, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { type Choice, ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { DateField } from '@/core/ui/fields/DateField';
import { FormPage } from '@/core/ui/FormPage';
import { Labelled } from '@/core/ui/fields/LabelledField';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { PendingPage } from '@/core/ui/Pending';
import { NumberField } from '@/core/ui/fields/NumberField';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { toggled } from '@/core/ui/fields/toggled';
import { BIO_LENGTH } from './datingForm';
import {
  choicesOf,
  DATING_GENDERS,
  DATING_HOBBIES,
  DATING_INTENTS,
  DATING_ORIENTATIONS,
  DATING_RELIGIONS,
  DATING_RELIGIOSITY_LEVELS,
  datingGenderLabel,
  datingHobbyIcon,
  datingHobbyLabel,
  datingIntentLabel,
  datingOrientationLabel,
  datingReligionLabel,
  datingReligiosityLabel,
} from './datingOptions';
import { useDatingProfile } from './useDatingProfile';

export function DatingProfileScreen({ navigation }: ScreenProps<'DatingProfile'>) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const own = useDatingProfile(() => navigation.popTo('DatingDiscover'));
  const { profile, form, edit } = own;
  if (!own.isRead) return <PendingPage {...own} />;
  return (
    <FormPage>
      {own.failure ? <LoadFailure compact failure={own.failure} onRetry={own.reload} /> : null}
      {profile ? null : <Text color="secondary">{t('dating.setupIntro')}</Text>}

      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('dating.choosePhoto')}
        accessibilityState={{ disabled: own.isUploading, busy: own.isUploading }}
        disabled={own.isUploading}
        onPress={() => void own.changePhoto()}
        style={styles.photo}
      >
        <Avatar
          userId={user?.id}
          displayName={user?.display_name}
          avatarUrl={form.datingPhotoUrl ?? user?.avatar_url}
          size={96}
        />
        <Text color="link">{t(own.isUploading ? 'profile.uploading' : 'dating.choosePhoto')}</Text>
      </Pressable>

      {own.needsBirthDate ? (
        <View style={styles.group}>
          <DateField
            label={t('profile.dobLabel')}
            value={form.dateOfBirth}
            onChange={(dateOfBirth) => edit({ dateOfBirth })}
            placeholder={t('profile.dobPlaceholder')}
          />
          <Text variant="caption" color="secondary">
            {t('dating.dobHint')}
          </Text>
        </View>
      ) : null}

      <Choices
        label={t('dating.genderLabel')}
        choices={choicesOf(t, DATING_GENDERS, datingGenderLabel)}
        chosen={form.gender}
        onChoose={(gender) => edit({ gender })}
      />
      <Choices
        label={t('dating.orientationLabel')}
        choices={choicesOf(t, DATING_ORIENTATIONS, datingOrientationLabel)}
        chosen={form.orientation}
        onChoose={(orientation) => edit({ orientation })}
      />
      <Choices
        label={t('dating.seekingGendersLabel')}
        hint={t('dating.seekingGendersHint')}
        choices={choicesOf(t, DATING_GENDERS, datingGenderLabel)}
        chosen={form.seekingGenders}
        onChoose={(gender) => edit({ seekingGenders: toggled(form.seekingGenders, gender) })}
      />
      <Choices
        label={t('dating.religionLabel')}
        choices={choicesOf(t, DATING_RELIGIONS, datingReligionLabel)}
        chosen={form.religion}
        onChoose={(religion) => edit(religion === 'none' ? { religion, religiosityLevel: null } : { religion })}
      />
      {form.religion && form.religion !== 'none' ? (
        <Choices
          label={t('dating.religiosityLabel')}
          choices={choicesOf(t, DATING_RELIGIOSITY_LEVELS, datingReligiosityLabel)}
          chosen={form.religiosityLevel}
          onChoose={(religiosityLevel) => edit({ religiosityLevel })}
        />
      ) : null}
      <Choices
        label={t('dating.smokerLabel')}
        choices={[
          { key: 'yes', label: t('dating.smokerYes') },
          { key: 'no', label: t('dating.smokerNo') },
        ]}
        chosen={form.smoker ? 'yes' : 'no'}
        onChoose={(answer) => edit({ smoker: answer === 'yes' })}
      />
      <Choices
        label={t('dating.intentLabel')}
        choices={choicesOf(t, DATING_INTENTS, datingIntentLabel)}
        chosen={form.relationshipIntent}
        onChoose={(relationshipIntent) => edit({ relationshipIntent })}
      />
      <Choices
        label={t('dating.hobbiesLabel')}
        choices={DATING_HOBBIES.map((key) => ({ key, icon: datingHobbyIcon(key), label: datingHobbyLabel(t, key) }))}
        chosen={form.hobbies}
        onChoose={(hobby) => edit({ hobbies: toggled(form.hobbies, hobby) })}
      />

      <Labelled label={t('dating.bioLabel')}>
        <TextField
          multiline
          value={form.bio}
          onChangeText={(bio) => edit({ bio: bio.slice(0, BIO_LENGTH) })}
          placeholder={t('dating.bioPlaceholder')}
          accessibilityLabel={t('dating.bioLabel')}
        />
        <Text variant="caption" color="secondary" style={styles.counter}>
          {`${form.bio.length}/${BIO_LENGTH}`}
        </Text>
      </Labelled>

      <Labelled label={t('dating.locationLabel')}>
        <Text>{form.place.cityLabel ? t('dating.locationSetTo', { city: form.place.cityLabel }) : t('dating.locationNotSet')}</Text>
        <Button
          variant="ghost"
          label={t(own.isLocating ? 'dating.locating' : 'dating.useMyLocation')}
          loading={own.isLocating}
          onPress={own.locate}
        />
      </Labelled>

      <Text variant="h3">{t('dating.prefsTitle')}</Text>
      <NumberField whole label={t('dating.minAge')} value={form.minAge} onChange={(minAge) => edit({ minAge })} maxLength={3} />
      <NumberField whole label={t('dating.maxAge')} value={form.maxAge} onChange={(maxAge) => edit({ maxAge })} maxLength={3} />
      <NumberField
        whole
        label={t('dating.maxDistance')}
        value={form.maxDistance}
        onChange={(maxDistance) => edit({ maxDistance })}
        maxLength={4}
      />
      <SwitchRow
        title={form.isVisible ? `👁️ ${t('dating.visibleOn')}` : `🙈 ${t('dating.visibleOff')}`}
        value={form.isVisible}
        onChange={(isVisible) => edit({ isVisible })}
      />

      {profile ? (
        <Card>
          <Text>
            {`🐾 ${t('dating.myRating', { rating: (profile.avg_rating ?? 0).toFixed(1), count: profile.review_count ?? 0 })}`}
          </Text>
        </Card>
      ) : null}
      <Button label={t('common.save')} loading={own.isSaving} onPress={own.save} />
      {profile ? (
        <Button
          variant="ghost"
          label={t('dating.discoverButton')}
          onPress={() => navigation.navigate('DatingDiscover')}
        />
      ) : null}
    </FormPage>
  );
}

interface ChoicesProps<Key extends string> {
  label: string;
  hint?: string;
  choices: readonly Choice<Key>[];
  chosen: string | readonly string[] | null;
  onChoose: (key: Key) => void;
}

function Choices<Key extends string>({ label, hint, ...chips }: ChoicesProps<Key>) {
  return (
    <View style={styles.group}>
      <Text style={styles.label}>{label}</Text>
      {hint ? (
        <Text variant="caption" color="secondary">
          {hint}
        </Text>
      ) : null}
      <ChoiceChips label={label} {...chips} />
    </View>
  );
}

const styles = StyleSheet.create({
  photo: { alignItems: 'center', gap: spacing.sm },
  group: { gap: spacing.sm },
  label: { fontWeight: '600' },
  counter: { alignSelf: 'flex-end' },
});
