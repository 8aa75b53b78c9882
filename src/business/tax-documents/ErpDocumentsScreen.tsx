/*
 * Lists the tax documents of the business, filtered by type through a row of chips. The chosen
 * type is the screen's one piece of state: it goes into both the loading key and the request, so a
 * tap on a chip leads to a new load and then to new rows. Tapping a row opens the detail screen
 * with the document's id and title.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Forward } from '@/core/ui/Forward';
import { Text } from '@/core/ui/Text';
import { Pill } from '@/core/ui/Pill';
import { ProListPage } from '../shared/ProListPage';
import { FilterChips } from '../shared/FilterChips';
import { documentTitle, shekels, statusColor, typeLabel } from './taxDocuments';

/**
 * The key is what the request sends as the type, and the label is what the chip shows. typeLabel
 * knows further types, such as delivery_note, which have no chip of their own.
 */
const FILTERS = [
  { key: '', label: 'Tous' },
  { key: 'tax_invoice', label: 'Factures' },
  { key: 'receipt', label: 'Reçus' },
  { key: 'credit_note', label: 'Avoirs' },
  { key: 'proforma', label: 'Proforma' },
];

export function ErpDocumentsScreen({ navigation }: ScreenProps<'ErpDocuments'>) {
  const { colors } = useTheme();
  const [type, setType] = useState('');
  // Without the type in the key, the lists of two filters would be kept under one name. An answer
  // without documents becomes an empty list, which leaves undefined for data that has not arrived.
  const documents = useLoaded(
    ['tax documents', type],
    async (token) => (await businessApi.listErpDocuments(token, { type })).documents ?? [],
    { as: 'business' },
  );
  // In a row, the amount is tested for null before it is formatted, since shekels would print a
  // missing total as ₪0.00; here it becomes a dash, and a real 0 keeps its ₪0.00. An unknown
  // status takes the secondary text colour for its pill.
  return (
    <ProListPage
      loaded={documents}
      rows={documents.data}
      keyOf={({ id }) => id}
      failureText="Impossible de charger les documents."
      renderRow={(document) => (
        <Card
          style={styles.row}
          onPress={() =>
            navigation.navigate('ErpDocumentDetail', { docId: document.id, docNumber: documentTitle(document) })
          }
        >
          <View style={styles.texts}>
            <View style={styles.head}>
              <Text style={styles.bold}>{documentTitle(document)}</Text>
              <Pill
                text={document.status.toUpperCase()}
                color={statusColor(document.status, colors.textSecondary)}
              />
            </View>
            <Text style={styles.detail}>
              {typeLabel(document.type)} — {document.customer_name || '—'}
            </Text>
            {document.issued_at ? (
              <Text variant="caption" color="secondary">
                {document.issued_at.slice(0, 10)}
              </Text>
            ) : null}
          </View>
          <View style={styles.end}>
            <Text style={styles.bold}>{(document.total_ttc ?? null) === null ? '—' : shekels(document.total_ttc)}</Text>
            <Forward />
          </View>
        </Card>
      )}
      empty={{ icon: '📦', text: 'Aucun document.' }}
      above={<FilterChips choices={FILTERS} chosen={type} onChoose={setType} />}
    />
  );
}

/**
 * The text column takes the free width and, with minWidth 0, may become narrower than its content.
 * The head wraps, so a long title pushes the pill onto the next line instead of out of the card.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm, padding: 12 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  bold: { fontWeight: '700' },
  detail: { fontSize: 14 },
  end: { alignItems: 'flex-end', justifyContent: 'space-between' },
});
