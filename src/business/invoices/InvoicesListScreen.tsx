import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { InvoiceDocument } from '@/core/api/records/invoices';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Forward } from '@/core/ui/Forward';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ProListPage } from '../shared/ProListPage';
import { Tabs } from '../shared/Tabs';
import { AWAITING_REVIEW, INVOICE_TABS, invoiceDetail, invoiceTitle, type InvoiceTab } from './invoiceRows';
import { ReceiptSheets } from './ReceiptSheets';
import { useReceipt } from './useReceipt';

const AWAITING_COLOR = '#F59E0B';

async function loadTab(adminToken: string, tab: InvoiceTab): Promise<InvoiceDocument[]> {
  const filters = tab === 'integrated' ? [AWAITING_REVIEW, INVOICE_TABS[tab].status] : [INVOICE_TABS[tab].status];
  const answers = await Promise.all(filters.map((status) => businessApi.listInvoicesFiltered(adminToken, status)));
  return answers.flatMap(({ documents = [] }) => documents);
}

export function InvoicesListScreen({ navigation, route }: ScreenProps<'InvoicesList'>) {
  const { t } = useTranslation();
  const [tab, setTab] = useState<InvoiceTab>('integrated');
  const invoices = useLoaded(['invoices', tab], (token) => loadTab(token, tab), { as: 'business' });
  const receipt = useReceipt(navigation, route.params, () => {
    if (tab === 'integrated') void invoices.reload();
    else setTab('integrated');
  });

  return (
    <>
      <ProListPage
        loaded={invoices}
        rows={invoices.data}
        keyOf={({ id }) => id}
        renderRow={(invoice) => (
          <ListRow
            title={invoiceTitle(invoice)}
            titleLines={1}
            detail={invoiceDetail(invoice)}
            start={
              <Dot color={invoice.status === AWAITING_REVIEW ? AWAITING_COLOR : INVOICE_TABS[tab].color} />
            }
            end={<Forward />}
            onPress={() => navigation.navigate('InvoiceDetailPro', { invoiceId: invoice.id })}
          />
        )}
        empty={{ icon: '🧾', text: t('invoicesList.empty') }}
        above={
          <View style={styles.above}>
            <Tabs
              tabs={Object.entries(INVOICE_TABS).map(([key, { label }]) => ({ key: key as InvoiceTab, label: t(label) }))}
              shown={tab}
              onShow={setTab}
            />
            <AddButton busy={receipt.isUploading} onPress={receipt.begin} />
          </View>
        }
      />
      <ReceiptSheets receipt={receipt} />
    </>
  );
}

const Dot = ({ color }: { color: string }) => <View style={[styles.dot, { backgroundColor: color }]} />;

function AddButton({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('invoicesList.addReceiptTitle')}
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      onPress={onPress}
      style={[styles.add, { backgroundColor: colors.primary, opacity: busy ? 0.5 : 1 }]}
    >
      {busy ? (
        <ActivityIndicator color={colors.primaryText} />
      ) : (
        <Text color="inverted" style={styles.plus}>
          +
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  above: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.md, paddingBottom: 0 },
  add: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  plus: { fontSize: 24, lineHeight: 28 },
  dot: { width: 10, height: 10, borderRadius: radius.pill },
});
