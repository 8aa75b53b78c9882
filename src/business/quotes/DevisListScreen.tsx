import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { Quote } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FilterChips } from '../shared/FilterChips';
import { ProListPage } from '../shared/ProListPage';
import { quoteAmount, quotePeriod } from './quoteRows';
import { QuoteStatus } from './QuoteStatus';

const FILTERS = ['all', 'draft', 'sent', 'accepted', 'refused'] as const;
const FILTER_LABELS = {
  all: 'devisList.filterAll',
  draft: 'devisList.statusDraft',
  sent: 'devisList.statusSent',
  accepted: 'devisList.statusAccepted',
  refused: 'devisList.statusRefused',
} as const;

export function DevisListScreen({ navigation }: ScreenProps<'DevisList'>) {
  const { t } = useTranslation();
  const [status, setStatus] = useState<(typeof FILTERS)[number]>('all');
  const quotes = useLoaded(
    ['quotes', status],
    async (token) => (await businessApi.listDevis(token, status === 'all' ? undefined : { status })).quotes ?? [],
    { as: 'business' },
  );
  return (
    <ProListPage
      loaded={quotes}
      rows={quotes.data}
      keyOf={({ id }) => id}
      renderRow={(quote) => (
        <QuoteRow
          quote={quote}
          onPress={() => navigation.navigate('DevisDetail', { quoteId: quote.id, quoteNumber: quote.quote_number })}
        />
      )}
      empty={{ icon: '📄', text: t('devisList.empty') }}
      above={
        <FilterChips
          choices={FILTERS.map((key) => ({ key, label: t(FILTER_LABELS[key]) }))}
          chosen={status}
          onChoose={setStatus}
        />
      }
    />
  );
}

function QuoteRow({ quote, onPress }: { quote: Quote; onPress: () => void }) {
  const { language } = useTranslation();
  return (
    <Card onPress={onPress} style={styles.row}>
      <View style={styles.line}>
        <Text color="link" style={styles.number}>
          {quote.quote_number}
        </Text>
        <QuoteStatus status={quote.status} />
      </View>
      <Text numberOfLines={1}>{quote.client_name}</Text>
      <View style={styles.line}>
        <Text style={styles.amount}>{quoteAmount(quote.total_ttc, quote)}</Text>
        <Text variant="caption" color="secondary">
          {quotePeriod(quote, language)}
        </Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingVertical: 12 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: spacing.sm },
  number: { fontWeight: '700' },
  amount: { fontWeight: '600' },
});
