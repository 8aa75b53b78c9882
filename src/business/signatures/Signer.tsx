import { StyleSheet, View } from 'react-native';
import type { SignRecipient } from './records';
import { openLink } from '@/core/links/openLink';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showError } from '@/core/ui/over/showError';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { frenchDateTime } from './envelopeRows';
import { EnvelopeStatus } from './EnvelopeStatus';

export function Signer({ signer, isFirst }: { signer: SignRecipient; isFirst: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { name, email, phone, status, wa_link, signed_at, comment, decline_reason } = signer;

  async function handOver(): Promise<void> {
    if (!(await openLink(wa_link, ['whatsapp']))) showError(t('sign.waOpenError'));
  }

  return (
    <View style={[styles.signer, !isFirst && [styles.ruled, { borderColor: colors.border }]]}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text style={styles.name}>{name}</Text>
          <Text variant="caption" color="secondary">
            {email || phone || '—'}
          </Text>
        </View>
        <EnvelopeStatus status={status} />
      </View>
      {wa_link ? (
        <TextLink accessibilityLabel={`${t('sign.waSend')} ${name}`} onPress={() => void handOver()} style={styles.link}>
          {t('sign.waSend')}
        </TextLink>
      ) : null}
      {signed_at ? (
        <Text variant="caption" color="secondary">
          {frenchDateTime(signed_at)}
        </Text>
      ) : null}
      {comment ? <Text style={styles.comment}>💬 {comment}</Text> : null}
      {decline_reason ? <Text color="danger">✗ {decline_reason}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  signer: { gap: spacing.xs },
  ruled: { paddingTop: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  texts: { flex: 1, minWidth: 0 },
  name: { fontWeight: '600' },
  link: {
    textAlign: 'center',
    fontWeight: '700',
    color: '#15803d',
    backgroundColor: '#dcfce7',
    borderRadius: radius.sm,
  },
  comment: { fontStyle: 'italic' },
});
