import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { isSameText } from '@/core/attempts';
import { useAsk } from '@/core/auth/useAsk';
import { useAuth } from '@/core/auth/useAuth';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showDialog } from '@/core/ui/over/dialog';
import { showError } from '@/core/ui/over/showError';
import { FormPage } from '@/core/ui/FormPage';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Loading } from '@/core/ui/Loading';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { pickDocument } from '@/platform/files/documentPicker';
import type { PickedFile } from '@/platform/files/formFile.types';
import { proApiExtra } from '../shared/proApiExtra';
import {
  CHANNELS,
  envelopeParts,
  envelopeProblem,
  newEnvelope,
  SIGNING_ORDERS,
  titledAfter,
  type EnvelopeForm,
} from './envelopeForm';
import { Recipients } from './Recipients';
import { signSendErrorText } from './signSendErrorText';

const DRAFT = 'new envelope';
const PDF = 'application/pdf';
/** The same form, opened and sent once more on a slow line, ends with the same envelope: that goes out once. */
const sentOut = new Map<number, Promise<void>>();

export function SignCreateScreen({ navigation }: ScreenProps<'SignCreate'>) {
  const { t } = useTranslation();
  const ask = useAsk('business');
  const { busy, send } = useSend(t('sign.errorGeneric'), { as: 'business' });
  const first = newEnvelope(useAuth().user?.display_name ?? '');
  const [form, setForm] = useKept(DRAFT, first);
  // The picker's copy may be gone when the app comes back.
  const [file, setFile] = useKept<PickedFile | null>('file of the new envelope', null, { staysInMemory: true });
  const change = (changes: Partial<EnvelopeForm>) => setForm((now) => ({ ...now, ...changes }));

  async function chooseFile(): Promise<void> {
    const picked = await pickDocument([PDF]).catch(() => null);
    if (!picked) return;
    const chosen = { uri: picked.uri, name: picked.name ?? 'document.pdf', mimeType: PDF };
    setFile(chosen);
    setForm((now) => titledAfter(now, chosen, file === null));
  }

  const sendOut = (id: number): Promise<void> =>
    ask((token) => proApiExtra.sendSignEnvelope(token, id)).then(
      () => {},
      (failure: unknown) => showError(`${signSendErrorText(failure, t('sign.errorGeneric'))}\n\n${t('sign.savedAsDraft')}`),
    );

  /** The envelope is stored by the service before it goes out, so a failed sending can be tried again from its page. */
  function submit(sendsNow: boolean): void {
    const problem = envelopeProblem(form, file);
    if (problem || !file) return void showDialog({ title: t(problem ?? 'sign.errorNoFile') });
    send(
      async (token) => (await businessApi.createSignEnvelope(token, await envelopeParts(form, file))).envelope,
      async ({ id, title }) => {
        // What was changed on the reopened form meanwhile belongs to the next one.
        setForm((now) => (now === form ? first : now));
        setFile((now) => (now === file ? null : now));
        if (sendsNow) {
          const sending = sentOut.get(id) ?? sendOut(id);
          sentOut.set(id, sending);
          await sending;
        }
        if (navigation.isFocused()) navigation.replace('SignDetail', { envelopeId: id, title });
      },
      {
        attempt: {
          place: DRAFT,
          // A corrected paper under the same title is another one.
          of: [form, file.uri],
          async find(token) {
            const { envelopes = [] } = await businessApi.getSignEnvelopes(token);
            return envelopes.filter(({ title }) => isSameText(title, form.title));
          },
        },
      },
    );
  }

  return (
    <>
      <FormPage>
        <Card
          onPress={chooseFile}
          accessibilityLabel={file?.name ?? t('sign.dropHint')}
          style={[styles.file, !file && styles.empty]}
        >
          <Text style={styles.sign}>{file ? '📄' : '📂'}</Text>
          <Text style={styles.centred}>{file?.name ?? t('sign.dropHint')}</Text>
          {file ? null : (
            <Text variant="caption" color="secondary">
              PDF · max 20 Mo
            </Text>
          )}
        </Card>
        {file ? (
          <LabelledField
            label={`${t('sign.fieldTitle')} *`}
            placeholder={t('sign.fieldTitlePlaceholder')}
            value={form.title}
            onChangeText={(title) => change({ title })}
          />
        ) : null}
        <Section title={t('sign.sectionSender')} hint={t('sign.senderHint')}>
          <LabelledField
            label={`${t('sign.fieldSenderName')} *`}
            placeholder="Camille Roche"
            value={form.senderName}
            onChangeText={(senderName) => change({ senderName })}
          />
          <LabelledField
            label={`${t('sign.fieldSenderEmail')} *`}
            placeholder="camille@exemple.example"
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            value={form.senderEmail}
            onChangeText={(senderEmail) => change({ senderEmail })}
          />
        </Section>
        <Recipients recipients={form.recipients} onChange={(recipients) => change({ recipients })} />
        <Configuration form={form} onChange={change} />
        <Button label={busy ? '…' : t('sign.sendNow')} disabled={busy} onPress={() => submit(true)} />
        <Button variant="ghost" label={t('sign.saveDraft')} disabled={busy} onPress={() => submit(false)} />
      </FormPage>
      {busy ? (
        <View style={styles.cover}>
          <Loading />
        </View>
      ) : null}
    </>
  );
}

function Configuration({ form, onChange }: { form: EnvelopeForm; onChange: (changes: Partial<EnvelopeForm>) => void }) {
  const { t } = useTranslation();
  return (
    <Section title={t('sign.sectionConfig')}>
      <SwitchRow
        title={t('sign.hasInitials')}
        value={form.hasInitials}
        onChange={(hasInitials) => onChange({ hasInitials })}
      />
      {form.hasInitials ? (
        <LabelledField
          label={t('sign.fieldInitialsPages')}
          placeholder="1, 2, 3"
          value={form.initialsPages}
          onChangeText={(initialsPages) => onChange({ initialsPages })}
        />
      ) : null}
      <LabelledField
        label={t('sign.fieldSignaturePage')}
        placeholder="1"
        keyboardType="number-pad"
        value={form.signaturePage}
        onChangeText={(signaturePage) => onChange({ signaturePage })}
      />
      <Labelled label={t('sign.fieldOrder')}>
        <ChoiceChips
          label={t('sign.fieldOrder')}
          choices={SIGNING_ORDERS.map((key) => ({ key, label: t(`sign.order_${key}`) }))}
          chosen={form.order}
          onChoose={(order) => onChange({ order })}
        />
      </Labelled>
      <Labelled label={t('sign.fieldChannel')}>
        <ChoiceChips
          label={t('sign.fieldChannel')}
          choices={CHANNELS.map((key) => ({ key, label: t(`sign.channel_${key}`) }))}
          chosen={form.channel}
          onChoose={(channel) => onChange({ channel })}
        />
      </Labelled>
    </Section>
  );
}

const styles = StyleSheet.create({
  file: { alignItems: 'center', gap: 4, paddingVertical: 28 },
  empty: { borderStyle: 'dashed' },
  sign: { fontSize: 36 },
  centred: { textAlign: 'center' },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: '#0000004D' },
});
