import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { SignEnvelope } from './records';
import { dayText } from '@/core/format/dates';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation, type Translate } from '@/i18n';
import { FilterChips } from '../shared/FilterChips';
import { FLOATING_ADD_ROOM, FloatingAdd } from '../shared/FloatingAdd';
import { ProListPage } from '../shared/ProListPage';
import { countOf } from './envelopeRows';
import { EnvelopeStatus } from './EnvelopeStatus';

const FILTERS = ['all', 'pending', 'completed', 'declined', 'draft'] as const;

function progress({ total_recipients, signed_count, declined_count }: SignEnvelope, t: Translate): string | null {
  const [total, signed, declined] = [total_recipients, signed_count, declined_count].map(countOf) as [number, number, number];
  if (total <= 0) return null;
  return `${signed}/${total} ${t('sign.signed')}${declined > 0 ? `  ·  ${declined} ${t('sign.refused')}` : ''}`;
}

export function SignListScreen({ navigation }: ScreenProps<'SignList'>) {
  const { t } = useTranslation();
  const [status, setStatus] = useState<(typeof FILTERS)[number]>('all');
  const envelopes = useLoaded(
    ['envelopes', status],
    async (token) => (await businessApi.getSignEnvelopes(token, status === 'all' ? '' : `?status=${status}`)).envelopes ?? [],
    { as: 'business' },
  );
  return (
    <>
      <ProListPage
        loaded={envelopes}
        rows={envelopes.data}
        keyOf={({ id }) => id}
        renderRow={(envelope) => (
          <EnvelopeCard
            envelope={envelope}
            onPress={() => navigation.navigate('SignDetail', { envelopeId: envelope.id, title: envelope.title })}
          />
        )}
        empty={{
          icon: '✍️',
          text: t('sign.empty'),
          children: (
            <Text color="secondary" style={styles.hint}>
              {t('sign.emptyHint')}
            </Text>
          ),
        }}
        above={
          <FilterChips
            choices={FILTERS.map((key) => ({ key, label: t(`sign.filter_${key}`) }))}
            chosen={status}
            onChoose={setStatus}
          />
        }
        contentStyle={styles.list}
      />
      <FloatingAdd label={t('sign.newEnvelope')} onPress={() => navigation.navigate('SignCreate')} />
    </>
  );
}

function EnvelopeCard({ envelope, onPress }: { envelope: SignEnvelope; onPress: () => void }) {
  const { t } = useTranslation();
  const { title, file_original_name, status, sent_at } = envelope;
  return (
    <ListRow
      title={title}
      titleLines={1}
      detail={file_original_name}
      detailLines={1}
      end={<EnvelopeStatus status={status} place="list" />}
      onPress={onPress}
    >
      <Text variant="caption" color="secondary">
        {[progress(envelope, t), sent_at && dayText(sent_at, 'plain')].filter(Boolean).join('  ·  ')}
      </Text>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: FLOATING_ADD_ROOM },
  hint: { textAlign: 'center' },
});
