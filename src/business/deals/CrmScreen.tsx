import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CrmDeal } from './records';
import { isolated } from '@/core/format/direction';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { HeaderButton } from '@/core/ui/HeaderButton';
import { ListRow } from '@/core/ui/ListRow';
import { Pill } from '@/core/ui/Pill';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FilterChips } from '../shared/FilterChips';
import { ProListPage } from '../shared/ProListPage';
import { dealAmount, dealStatusColor, dealTitle, statusSuffix } from './dealRows';
import { NewDeal } from './NewDeal';

const FILTERS = ['all', 'open', 'won', 'lost'] as const;

function Details({ deal }: { deal: CrmDeal }) {
  const { t, language } = useTranslation();
  const stage = deal.stage_name || (deal.stage_id ? t('crmList.stageNumber', { id: deal.stage_id }) : null);
  const client = deal.contact_name && `👤 ${isolated(deal.contact_name)}`;
  return (
    <View style={styles.details}>
      {[stage, dealAmount(deal, language), client].map((detail) =>
        detail ? (
          <Text key={detail} color="secondary" style={styles.detail}>
            {detail}
          </Text>
        ) : null,
      )}
    </View>
  );
}

export function CrmScreen({ navigation }: ScreenProps<'CrmList'>) {
  const { t, tAny } = useTranslation();
  const [status, setStatus] = useState<(typeof FILTERS)[number]>('all');
  const [isCreating, setIsCreating] = useState(false);
  const deals = useLoaded(
    ['deals', status],
    async (token) => (await businessApi.listCrmDeals(token, status === 'all' ? undefined : { status })).deals ?? [],
    { as: 'business' },
  );
  const open = (deal: Pick<CrmDeal, 'id' | 'title'>) =>
    navigation.navigate('CrmDealDetail', { dealId: deal.id, dealTitle: dealTitle(deal) });

  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => <HeaderButton icon="+" label={t('crmList.newDeal')} onPress={() => setIsCreating(true)} />,
    });
  }, [navigation, t]);

  return (
    <>
      <ProListPage
        loaded={deals}
        rows={deals.data}
        keyOf={({ id }) => id}
        renderRow={(deal) => (
          <ListRow
            title={dealTitle(deal)}
            titleLines={1}
            end={
              deal.status ? (
                <Pill
                  solid
                  text={tAny(`crmList.status${statusSuffix(deal.status)}`, { defaultValue: deal.status })}
                  color={dealStatusColor(deal.status)}
                />
              ) : null
            }
            onPress={() => open(deal)}
          >
            <Details deal={deal} />
          </ListRow>
        )}
        empty={{ icon: '🤝', text: t('crmList.emptyDeals') }}
        above={
          <FilterChips
            choices={[
              { key: 'all', label: t('crmList.filterAll') },
              { key: 'open', label: t('crmList.statusOpen') },
              { key: 'won', label: t('crmList.statusWon') },
              { key: 'lost', label: t('crmList.statusLost') },
            ]}
            chosen={status}
            onChoose={setStatus}
          />
        }
      />
      <NewDeal
        visible={isCreating}
        onClose={() => setIsCreating(false)}
        onCreated={(deal) => {
          void deals.reload();
          if (deal && navigation.isFocused()) open(deal);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  detail: { fontSize: 14 },
});
