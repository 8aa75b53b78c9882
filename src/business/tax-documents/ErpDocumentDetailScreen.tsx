/*
 * Loads one tax document by the id in the route and lays it out as cards: heading, facts, lines
 * and totals. The screen settles the loading and not-found cases first, so Document can rely on
 * having a record. Titles, labels and amounts come from the helpers in taxDocuments, while the
 * small components below decide how a row looks. An issued document also gets a disabled PDF
 * button with a note on where to go instead.
 */
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { ErpDocument } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { EmptyState } from '@/core/ui/EmptyState';
import { FormPage } from '@/core/ui/FormPage';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { settings } from '@/platform/settings';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { documentTitle, lineTitle, shekels, totals, typeLabel } from './taxDocuments';

export function ErpDocumentDetailScreen({ route }: ScreenProps<'ErpDocumentDetail'>) {
  const { docId } = route.params;
  // The id is part of the key, so that two documents do not share one loaded result. A missing
  // document is turned into null, because undefined already means that there is no answer to show.
  const loaded = useLoaded(
    ['tax document', docId],
    async (token) => (await businessApi.getErpDocument(token, docId)).document ?? null,
    { as: 'business' },
  );
  // Must come before the null test: undefined goes to the placeholder, which receives the whole
  // loading state, while null is a real answer without a document.
  if (loaded.data === undefined) return <ProPlaceholder {...loaded} />;
  if (loaded.data === null) {
    return (
      <Screen>
        <EmptyState text="Document introuvable." />
      </Screen>
    );
  }
  return (
    <FormPage>
      <Document document={loaded.data} />
    </FormPage>
  );
}

function Document({ document }: { document: ErpDocument }) {
  // The rate can arrive as text, so it is converted before it is compared: '17.5' becomes 17.5 and
  // prints as "17.5%". A missing rate counts as 0 and gets no row.
  const rate = Number(document.tax_rate ?? 0);
  // The rows appear in this order, and one whose value is null or undefined is left out. The issue
  // date is cut to its first ten characters, which in an ISO date are the day.
  const facts: [string, string | null | undefined][] = [
    ['Statut', document.status],
    ["Date d'émission", document.issued_at?.slice(0, 10)],
    ['N° TVA client', document.customer_tax_id],
    ['N° allocation', document.allocation_number],
    ['Taux TVA', rate > 0 ? `${rate}%` : null],
  ];
  // A missing list counts as an empty one, and then the whole detail card is left out, heading
  // included.
  const lines = document.lines ?? [];
  // The last entry of totals is drawn as the sum, whether there are two entries or three, so the
  // full amount has to stay at the end of that list. Labels serve as keys there and among the
  // facts, and must therefore differ within a card.
  return (
    <>
      <Card>
        <Text variant="caption" color="secondary">
          {typeLabel(document.type).toUpperCase()}
        </Text>
        <Text variant="h2">{documentTitle(document)}</Text>
        <Text>{document.customer_name || '—'}</Text>
      </Card>
      <Card style={styles.rows}>
        {facts.map(([label, value]) => value && <InfoRow key={label} label={label} value={value} />)}
      </Card>
      {lines.length > 0 && (
        <Card style={styles.rows}>
          <Text variant="h4">Détail</Text>
          {lines.map((line, index) => (
            // The service gives a line no id, and no line ever moves.
            <Line key={index} title={lineTitle(line, index)} quantity={line.quantity} amount={line.total_ht} isFirst={index === 0} />
          ))}
        </Card>
      )}
      <Card style={styles.rows}>
        {totals(document).map(([label, amount], index, { length }) => (
          <InfoRow key={label} label={label} value={amount} isSum={index === length - 1} />
        ))}
      </Card>
      {document.status === 'issued' && <Pdf />}
    </>
  );
}

/**
 * Used for facts and totals alike. isSum changes three things together: a rule above the row, bold
 * text, and a label in the normal colour instead of the secondary one.
 */
function InfoRow({ label, value, isSum = false }: { label: string; value: string; isSum?: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.info, isSum && [styles.ruled, { borderColor: colors.border }]]}>
      <Text color={isSum ? undefined : 'secondary'} style={isSum && styles.bold}>
        {label}
      </Text>
      <Text style={[styles.value, isSum && styles.bold]}>{value}</Text>
    </View>
  );
}

interface LineProps {
  title: string;
  quantity: number | null;
  /**
   * Borrows the type of a document's total, so an amount may be a number, a text or null, and
   * shekels converts it.
   */
  amount: ErpDocument['total_ttc'];
  isFirst: boolean;
}

/**
 * The rule is drawn above a line, not below, so the first one goes without and none is left
 * hanging after the last. Quantity and amount are compared with null and undefined rather than
 * tested for truth, so a quantity of 0 still shows as ×0.
 */
function Line({ title, quantity, amount, isFirst }: LineProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.info, !isFirst && [styles.ruled, { borderColor: colors.border }]]}>
      <Text style={styles.title}>{title}</Text>
      {quantity === null || quantity === undefined ? null : <Text color="secondary">×{quantity}</Text>}
      {amount === null || amount === undefined ? null : <Text>{shekels(amount)}</Text>}
    </View>
  );
}

/**
 * A plain View that looks like a button and has no press handler. It is announced to screen
 * readers as a disabled button, and the caption names the host of the back office, taken from the
 * configured origin, which must be a full URL for that.
 */
function Pdf() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.pdf}>
      <View
        accessible
        accessibilityRole="button"
        accessibilityState={{ disabled: true }}
        aria-disabled
        style={[styles.inactive, { backgroundColor: colors.border }]}
      >
        <Text color="secondary">{t('pro.pdfOpen')}</Text>
      </View>
      <Text variant="caption" color="secondary" style={styles.centred}>
        {t('pro.pdfUnavailable', { host: new URL(settings.backOfficeOrigin).host })}
      </Text>
    </View>
  );
}

/**
 * ruled sets just the width and the space of the line; its colour depends on the theme and is
 * added where the style is used.
 */
const styles = StyleSheet.create({
  rows: { gap: spacing.sm },
  info: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.md },
  ruled: { paddingTop: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  value: { flexShrink: 1, textAlign: 'right' },
  bold: { fontWeight: '700' },
  title: { flex: 1 },
  pdf: { gap: spacing.sm },
  inactive: { minHeight: 52, alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  centred: { textAlign: 'center' },
});
