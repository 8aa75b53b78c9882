/*
 * Lets users tick their nutritional deficiencies, name their doctor and paste the doctor's note,
 * then save it all. The card keeps no state: useDeclaration provides the form, the stored
 * declaration and the actions, and edits go back through change. Form and stored declaration stay
 * apart, so the lines at the bottom tell what was saved and not what is being typed.
 */
import { ActivityIndicator, View } from 'react-native';
import type { DeficiencyDeclaration } from './records';
import { dayText } from '@/core/format/dates';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { CheckRow } from '@/core/ui/fields/CheckRow';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { storedDayText } from '@/nutrition/shared/days';
import { toggled } from '@/core/ui/fields/toggled';
import { Notice } from '../frame/Notice';
import { DEFICIENCY_OPTIONS, type DeclarationForm } from './declarationForm';
import type { useDeclaration } from './useDeclaration';

/**
 * Takes the hook's whole result as props, so the type follows the hook and a field renamed there
 * shows up here as a type error.
 */
export function DeclarationCard({
  declaration,
  form,
  change,
  isLoading,
  hasFailed,
  load,
  save,
  isSaving,
}: ReturnType<typeof useDeclaration>) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  // While loading, a spinner replaces the whole form, so nothing can be edited or saved before the
  // stored state is known. After a failure the form is shown under the retry message and can still
  // be used. The doctor's fields depend on at least one tick: removing the last one hides them,
  // but this card does not empty them. The note stands outside that condition and can be filled in
  // with nothing ticked.
  return (
    <Section
      title="🔬 Mes carences nutritionnelles"
      hint="L'IA détecte automatiquement vos carences à partir de vos analyses de sang. Vous pouvez aussi en cocher manuellement ci-dessous."
    >
      {isLoading ? (
        <ActivityIndicator color={colors.primary} accessibilityLabel={t('common.loading')} />
      ) : (
        <>
          {hasFailed ? <LoadFailure compact message="Impossible de lire votre déclaration." onRetry={load} /> : null}
          <View>
            {DEFICIENCY_OPTIONS.map(({ key, label }) => (
              <CheckRow
                key={key}
                label={label}
                checked={form.ticked.includes(key)}
                onPress={() => change({ ticked: toggled(form.ticked, key) })}
              />
            ))}
          </View>
          {form.ticked.length > 0 ? <DoctorFields form={form} change={change} /> : null}
          <Text accessibilityRole="header" style={{ fontWeight: '600' }}>
            📋 Annotation de mon médecin (facultatif)
          </Text>
          <LabelledField
            label="Après votre consultation, collez ici l'annotation rédigée par votre médecin. L'IA l'intégrera dans tous vos conseils et lors du scan d'aliments."
            accessibilityLabel="Annotation de mon médecin"
            placeholder="Ex : surveiller l'apport en fer, éviter les aliments riches en calcium le matin..."
            value={form.notes}
            onChangeText={(notes) => change({ notes })}
            multiline
            style={{ minHeight: 90 }}
          />
          <Button label="Enregistrer" loading={isSaving} onPress={save} />
          <DeclarationState declaration={declaration} />
        </>
      )}
    </Section>
  );
}

/**
 * Each field sends just its own change, such as { name }, and relies on change to leave the rest
 * of the form as it is.
 */
function DoctorFields({ form, change }: { form: DeclarationForm; change: (changes: Partial<DeclarationForm>) => void }) {
  // The confirmation is part of the form like the texts, so it is sent on by change and nothing is
  // stored by ticking it. This component checks none of the values. Email and phone choose a
  // fitting keyboard, and the email field turns off automatic capitals, which would otherwise
  // alter the address.
  return (
    <>
      <LabelledField
        label="Nom du médecin (facultatif)"
        placeholder="Dr Claire Martin"
        value={form.name}
        onChangeText={(name) => change({ name })}
      />
      <LabelledField
        label="Email du médecin"
        placeholder="docteur@exemple.fr"
        keyboardType="email-address"
        autoCapitalize="none"
        value={form.email}
        onChangeText={(email) => change({ email })}
      />
      <LabelledField
        label="Téléphone du médecin"
        placeholder="01 23 45 67 89"
        keyboardType="phone-pad"
        value={form.phone}
        onChangeText={(phone) => change({ phone })}
      />
      <LabelledField
        label="Adresse du médecin"
        placeholder="12 rue de la Paix, 75001 Paris"
        value={form.address}
        onChangeText={(address) => change({ address })}
      />
      <CheckRow
        label="Je confirme l'exactitude de ces informations sous ma responsabilité."
        checked={form.isConfirmed}
        onPress={() => change({ isConfirmed: !form.isConfirmed })}
      />
    </>
  );
}

/** What is stored, whatever stands in the form. */
function DeclarationState({ declaration }: { declaration: DeficiencyDeclaration | null }) {
  // Without a stored declaration there is nothing to report, so no line and no notice appear.
  if (!declaration) return null;
  // Short local names for the stored fields. The two dates go through different formatters below:
  // the time of acceptance through dayText, the day of the blood sample through storedDayText.
  const {
    deficiency_declaration_accepted_at: acceptedAt,
    deficiency_source: source,
    deficiency_blood_analysis_sample_date: sampleDate,
  } = declaration;
  // Two separate parts. The date line needs acceptedAt, and the blood analysis is mentioned inside
  // it, with the sample's day if known. The notice needs at least one stored deficiency: with
  // ["iron"] and a date of acceptance it is green, with ["iron"] and none it is orange and asks
  // for the confirmation. An empty or missing list gives no notice, though the date line may still
  // show.
  return (
    <>
      {acceptedAt ? (
        <Text variant="caption" color="secondary">
          {`Mise à jour le ${dayText(acceptedAt, 'year')}`}
          {source === 'blood_analysis'
            ? `\n🩸 Depuis votre analyse sanguine${sampleDate ? ` du ${storedDayText(sampleDate, 'year')}` : ''}`
            : null}
        </Text>
      ) : null}
      {declaration.declared_deficiencies?.length ? (
        acceptedAt ? (
          <Notice tone="green" text="✅ Carences actives — l'IA les prend en compte dans tous vos conseils." />
        ) : (
          <Notice tone="orange" text="⏳ Cochez la case ci-dessus et enregistrez pour activer la prise en compte." />
        )
      ) : null}
    </>
  );
}
