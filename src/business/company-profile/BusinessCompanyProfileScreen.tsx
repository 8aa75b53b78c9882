import { StyleSheet } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { ifFound } from '@/core/api/errorTexts';
import type { CompanyProfile } from './records';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceField } from '@/core/ui/fields/ChoiceField';
import { showDialog } from '@/core/ui/over/dialog';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Screen } from '@/core/ui/Screen';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { GroupTitle } from '../shared/GroupTitle';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { CompanyLogo } from './CompanyLogo';
import { COMPANY_COUNTRIES, countryOf } from './countries';
import { formOf, profileOf, type ProfileForm } from './profileForm';

const COUNTRY_OPTIONS = Object.entries(COMPANY_COUNTRIES).map(([value, { flag, name }]) => ({
  value,
  label: `${flag} ${name}`,
}));

/** Null until a profile has been saved. */
const loadProfile = async (adminToken: string): Promise<CompanyProfile | null> =>
  (await ifFound(businessApi.getCompanyProfile(adminToken)))?.profile ?? null;

export function BusinessCompanyProfileScreen() {
  const profile = useLoaded(['company profile'], loadProfile, { as: 'business', onFocus: false, afterBreaks: true });
  const { form, change, save } = useEdits('company profile', {
    loaded: profile,
    formOf,
    write: async (token, typed, stored) => {
      const fields = profileOf(typed);
      const { profile: saved } = await businessApi.patchCompanyProfile(token, fields);
      return () => saved ?? { company_logo_url: null, ...stored, ...fields };
    },
  });
  const { busy, send } = useSend('Impossible de sauvegarder.', { as: 'business' });
  const country = countryOf(form.country);
  // The form stands only on what was really loaded: saving sends all of it.
  if (profile.data === undefined) return <ProPlaceholder {...profile} />;

  const field = (name: Exclude<keyof ProfileForm, 'isShown'>) => ({
    value: form[name],
    onChangeText: (text: string) => change({ [name]: text }),
  });

  return (
    <Screen>
      <FormScrollView contentContainerStyle={styles.page}>
        <GroupTitle>Logo de l'entreprise</GroupTitle>
        <CompanyLogo storedUrl={profile.data?.company_logo_url} />

        <GroupTitle>Identité</GroupTitle>
        <ChoiceField
          label="Pays de la société"
          options={COUNTRY_OPTIONS}
          value={form.country}
          placeholder={`${country.flag} ${country.name}`}
          onChange={field('country').onChangeText}
        />
        <LabelledField label="Raison sociale *" placeholder="Mon entreprise SARL" {...field('legalName')} />

        <GroupTitle>Coordonnées</GroupTitle>
        <LabelledField
          label="Adresse complète"
          multiline
          numberOfLines={2}
          placeholder={'12 rue de la Paix\n75001 Paris'}
          {...field('address')}
        />
        <LabelledField
          label="Téléphone"
          keyboardType="phone-pad"
          placeholder="+33 1 23 45 67 89"
          {...field('phone')}
        />
        <LabelledField
          label="Email entreprise"
          keyboardType="email-address"
          autoCapitalize="none"
          placeholder="contact@monentreprise.example"
          {...field('email')}
        />
        <LabelledField
          label="Site web"
          keyboardType="url"
          autoCapitalize="none"
          placeholder="https://www.monentreprise.example"
          {...field('website')}
        />
        <LabelledField
          label="Numéro d'immatriculation"
          placeholder={country.registration ?? ''}
          {...field('registration')}
        />
        <LabelledField
          label={country.taxIsOptional ? 'Numéro fiscal (si applicable)' : 'Numéro de TVA / fiscal'}
          autoCapitalize="characters"
          placeholder={country.tax ?? ''}
          {...field('taxNumber')}
        />

        <GroupTitle>Apparence sur les documents</GroupTitle>
        <Card>
          <SwitchRow
            title="Afficher sur les documents"
            detail="Logo, adresse et coordonnées sur les devis, factures et e-mails envoyés"
            value={form.isShown}
            onChange={(isShown) => change({ isShown })}
          />
        </Card>
        <Button
          label={busy ? 'Enregistrement…' : 'Enregistrer'}
          disabled={busy || !form.legalName.trim()}
          onPress={() => send(save, () => void showDialog({ title: '✅', message: 'Profil entreprise enregistré.' }))}
        />
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
});
