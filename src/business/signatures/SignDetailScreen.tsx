import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { SignEnvelopeDetail, SignEvent, SignRecipient } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnseen } from '@/core/hooks/useUnseen';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { settings } from '@/platform/settings';
import { proApiExtra } from '../shared/proApiExtra';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { InfoRow } from '../shared/InfoRow';
import { eventSign, frenchDateTime, signedCount } from './envelopeRows';
import { EnvelopeStatus } from './EnvelopeStatus';
import { Signer } from './Signer';
import { signSendErrorText } from './signSendErrorText';

export function SignDetailScreen({ route }: ScreenProps<'SignDetail'>) {
  const { envelopeId } = route.params;
  const { t } = useTranslation();
  const loaded = useLoaded(['envelope', envelopeId], (token) => businessApi.getSignEnvelope(token, envelopeId), {
    as: 'business',
  });
  if (!loaded.data?.envelope) return <ProPlaceholder {...loaded} missingText={t('sign.notFound')} />;
  const { envelope, recipients = [], events = [] } = loaded.data;
  const { status, channel } = envelope;
  const isHandedOver = channel === 'whatsapp' && status === 'pending' && recipients.some(({ wa_link }) => wa_link);
  return (
    <FormPage>
      <View style={styles.head}>
        <Text variant="h2">{envelope.title}</Text>
        <View style={styles.state}>
          <EnvelopeStatus status={status} />
          {recipients.length > 0 && (
            <Text color="secondary">
              {signedCount(recipients)} {t('sign.signed')}
            </Text>
          )}
        </View>
      </View>
      <Outcome envelope={envelope} recipients={recipients} />
      <NextStep envelopeId={envelopeId} status={status} onDone={loaded.reload} />
      {isHandedOver ? <Banner color="#15803d" background="#f0fdf4" text={t('sign.waHint')} /> : null}
      <Card style={styles.card}>
        <Text variant="h4">{t('sign.sectionRecipients')}</Text>
        {recipients.map((recipient, index) => (
          <Signer key={recipient.id} signer={recipient} isFirst={index === 0} />
        ))}
      </Card>
      <Information envelope={envelope} />
      <AuditTrail events={events} />
    </FormPage>
  );
}

function Outcome({ envelope, recipients }: { envelope: SignEnvelopeDetail; recipients: readonly SignRecipient[] }) {
  const { t } = useTranslation();
  const refuser = recipients.find(({ status }) => status === 'declined');
  const proof = t('sign.proofAvailable', { host: new URL(settings.backOfficeOrigin).host });
  return (
    <>
      {refuser ? (
        <Banner
          color="#b91c1c"
          background="#fef2f2"
          title={`🚫 ${t('sign.declinedAlert')}`}
          text={[refuser.name, refuser.decline_reason].filter(Boolean).join(' : ')}
        />
      ) : null}
      {envelope.status === 'completed' ? (
        <Banner
          color="#15803d"
          background="#f0fdf4"
          title={`🎉 ${t('sign.completedAlert')}`}
          text={envelope.has_proof === true ? proof : undefined}
        />
      ) : null}
    </>
  );
}

interface BannerProps {
  color: string;
  background: string;
  title?: string;
  text?: string;
}

function Banner({ color, background, title, text }: BannerProps) {
  return (
    <View style={[styles.banner, { backgroundColor: background, borderStartColor: color }]}>
      {title ? <Text style={[styles.bold, { color }]}>{title}</Text> : null}
      {text ? <Text style={[styles.small, { color }]}>{text}</Text> : null}
    </View>
  );
}

interface NextStepProps {
  envelopeId: number;
  status: string;
  onDone: () => Promise<void>;
}

/** A draft can be sent, and who hasn't signed yet can be reminded. */
function NextStep({ envelopeId, status, onDone }: NextStepProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend('', { as: 'business' });
  const { isUnseen, untilSeen } = useUnseen();
  const act = (write: (token: string) => Promise<unknown>, reasonOf: (failure: unknown) => string) =>
    send(write, () => onDone().then(untilSeen), {
      words(failure) {
        // It may have gone out all the same, when only the answer was lost.
        void onDone();
        return reasonOf(failure);
      },
    });
  const isWaiting = busy && !isUnseen;

  if (status === 'draft') {
    const sendOut = () =>
      act(
        (token) => proApiExtra.sendSignEnvelope(token, envelopeId),
        (failure) => signSendErrorText(failure, t('sign.errorGeneric')),
      );
    return <Button label={isWaiting ? '…' : t('sign.sendNow')} disabled={busy} onPress={sendOut} />;
  }
  if (status === 'pending') {
    const remind = () =>
      act(
        (token) => proApiExtra.remindSignEnvelope(token, envelopeId),
        (failure) => errorMessage(failure, t('sign.remindError'), 'refusal'),
      );
    return (
      <Button
        key={busy ? 'reminding' : 'remind'}
        variant="outline"
        label={isWaiting ? '…' : `🔔 ${t('sign.remind')}`}
        disabled={busy}
        onPress={remind}
      />
    );
  }
  return null;
}

function Information({ envelope }: { envelope: SignEnvelopeDetail }) {
  const { t, tAny } = useTranslation();
  const { sender_name, signature_page, signing_order, channel } = envelope;
  const words = (group: string, value: string) => (value ? tAny(`sign.${group}_${value}`, { defaultValue: value }) : '—');
  return (
    <Card style={styles.card}>
      <Text variant="h4">{t('sign.sectionInfo')}</Text>
      <InfoRow label={t('sign.fieldSenderName')} value={sender_name || '—'} />
      <InfoRow label={t('sign.fieldSignaturePage')} value={String(signature_page ?? '') || '—'} />
      <InfoRow label={t('sign.fieldOrder')} value={words('order', signing_order)} />
      <InfoRow label={t('sign.fieldChannel')} value={words('channel', channel)} />
    </Card>
  );
}

function AuditTrail({ events }: { events: readonly SignEvent[] }) {
  const { t, tAny } = useTranslation();
  const { colors } = useTheme();
  return (
    <Card style={styles.card}>
      <Text variant="h4">{t('sign.auditTrail')}</Text>
      {events.map(({ id, event_type, actor_name, created_at }, index) => (
        <View key={id} style={[styles.event, index > 0 && [styles.ruled, { borderColor: colors.border }]]}>
          <Text aria-hidden>{eventSign(event_type)}</Text>
          <View style={styles.texts}>
            {actor_name ? <Text style={styles.actor}>{actor_name}</Text> : null}
            <Text color="secondary" style={styles.small}>
              {tAny(`sign.event_${event_type}`, { defaultValue: event_type })}
            </Text>
          </View>
          <Text variant="caption" color="secondary" style={styles.at}>
            {frenchDateTime(created_at)}
          </Text>
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { gap: spacing.sm },
  state: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  banner: { gap: spacing.xs, padding: 12, borderStartWidth: 3, borderRadius: radius.sm },
  card: { gap: spacing.sm },
  event: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  ruled: { paddingTop: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  texts: { flex: 1, minWidth: 0 },
  at: { maxWidth: 84, textAlign: 'right' },
  bold: { fontWeight: '700' },
  actor: { fontWeight: '600' },
  small: { fontSize: 14 },
});
