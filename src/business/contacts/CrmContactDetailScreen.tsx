import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CrmContact } from './records';
import type { CrmDeal } from '../deals/records';
import { useEdits } from '@/core/hooks/useEdits';
import { type Loaded, useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { showDialog } from '@/core/ui/over/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { GroupTitle } from '../shared/GroupTitle';
import { proApiExtra } from '../shared/proApiExtra';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { dealAmount, dealTitle } from '../deals/dealRows';
import { changedFields, formOf, type ContactForm } from './contactForm';

async function loadContact(token: string, contactId: number) {
  const [contact, { deals = [] }] = await Promise.all([
    proApiExtra.getContact(token, contactId),
    // The contact is worth showing without its deals.
    businessApi.getCrmContactDeals(token, contactId).catch((): { deals?: CrmDeal[] } => ({})),
  ]);
  return contact && { contact, deals };
}

export function CrmContactDetailScreen({ route, navigation }: ScreenProps<'CrmContactDetail'>) {
  const { contactId } = route.params;
  const { t, language } = useTranslation();
  const loaded = useLoaded(['contact', contactId], (token) => loadContact(token, contactId), { as: 'business' });
  if (!loaded.data) {
    return <ProPlaceholder {...loaded} failureText={t('crmContact.loadError')} missingText={t('crmContact.notFound')} />;
  }
  const { contact, deals } = loaded.data;
  return (
    <FormPage>
      <Fields key={contactId} loaded={loaded} contact={contact} />
      {deals.length > 0 ? <GroupTitle>{t('crmContact.deals', { n: deals.length })}</GroupTitle> : null}
      {deals.map((deal) => (
        <ListRow
          key={deal.id}
          title={dealTitle(deal)}
          detail={[deal.stage_name || '—', dealAmount(deal, language)].filter(Boolean).join(' — ')}
          onPress={() => navigation.navigate('CrmDealDetail', { dealId: deal.id, dealTitle: dealTitle(deal) })}
        />
      ))}
    </FormPage>
  );
}

interface FieldsProps {
  loaded: Loaded<Awaited<ReturnType<typeof loadContact>>>;
  contact: CrmContact;
}

function Fields({ loaded, contact }: FieldsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { busy, send } = useSend(() => t('crmContact.saveError'), { as: 'business' });
  const { form, isInDoubt, change, discard, save } = useEdits(`contact ${contact.id}`, {
    loaded,
    formOf: (stored) => formOf(stored?.contact ?? contact),
    write: async (token, typed, stored) => {
      const fields = changedFields(stored?.contact ?? contact, typed);
      // Somebody else may have written the same.
      if (Object.keys(fields).length === 0) return () => stored;
      const answer = await proApiExtra.patchContact(token, contact.id, fields);
      return () => stored && { ...stored, contact: answer.contact ?? { ...stored.contact, ...fields } };
    },
  });
  const field = (name: keyof ContactForm) => ({
    value: form[name],
    onChangeText: (text: string) => change({ [name]: text }),
  });

  function handleSave(): void {
    const isSame = !isInDoubt && Object.keys(changedFields(contact, form)).length === 0;
    if (isSame) {
      // A name that was only taken away would be missing here for good.
      discard();
      return void showDialog({ title: t('crmContact.nothingToSave') });
    }
    send(save, () => void showDialog({ title: '✅', message: t('crmContact.saved') }));
  }

  return (
    <>
      <Card style={styles.head}>
        <View aria-hidden style={[styles.portrait, { backgroundColor: `${colors.primary}20` }]}>
          <Text style={styles.person}>👤</Text>
        </View>
        <Text variant="h3" style={styles.name}>
          {form.name.trim() || '—'}
        </Text>
      </Card>
      <GroupTitle>{t('crmContact.info')}</GroupTitle>
      <LabelledField label={t('crmContact.name')} placeholder={t('crmContact.name')} {...field('name')} />
      <LabelledField
        label={t('crmContact.email')}
        placeholder="camille@exemple.example"
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        {...field('email')}
      />
      <LabelledField
        label={t('crmContact.phone')}
        placeholder="+33 6 12 34 56 78"
        keyboardType="phone-pad"
        {...field('phone')}
      />
      <Button label={busy ? t('crmContact.saving') : t('common.save')} disabled={busy} onPress={handleSave} />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  portrait: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  person: { fontSize: 26 },
  name: { flex: 1 },
});
