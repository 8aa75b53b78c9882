import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { datingApi } from '@/core/api/datingApi';
import { apiErrorStatus } from '@/core/api/errorTexts';
import type { DatingCard, DatingFilters } from '@/core/api/records/dating';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { CheckRow } from '@/core/ui/fields/CheckRow';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { EmptyState } from '@/core/ui/EmptyState';
import { HeaderButton } from '@/core/ui/HeaderButton';
import { Labelled } from '@/core/ui/fields/LabelledField';
import { ListPage } from '@/core/ui/ListPage';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { toggled } from '@/core/ui/fields/toggled';
import { choicesOf, DATING_INTENTS, DATING_RELIGIONS, datingIntentLabel, datingReligionLabel } from './datingOptions';
import { PersonFacts, personName, personPicture } from './PersonFacts';

/** How the service says that somebody who looks for others has no profile yet. */
const PROFILE_MISSING = 400;

type Filters = Pick<DatingFilters, 'religions' | 'intents' | 'smokerOk'>;

/** Nothing chosen is no filter. */
const filterWith = (values: readonly string[] = [], value: string) => {
  const next = toggled(values, value);
  return next.length > 0 ? next : undefined;
};

export function DatingDiscoverScreen({ navigation }: ScreenProps<'DatingDiscover'>) {
  const { t } = useTranslation();
  const [filters, setFilters] = useState<Filters>({});
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  const loaded = useLoaded(['dating-discover', filters], async (access) => {
    return (await datingApi.discover(access, filters)).profiles;
  });
  const { busy, send } = useSend(t('dating.errorSendRequest'));
  const [askedId, setAskedId] = useState<number | null>(null);

  useEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <HeaderButton icon="💌" label={t('nav.datingRequests')} onPress={() => navigation.navigate('DatingRequests')} />
      ),
    });
  }, [navigation, t]);

  const showInterest = ({ user_id }: DatingCard) =>
    send(
      (token) => {
        setAskedId(user_id);
        return datingApi.sendRequest(token, user_id);
      },
      () =>
        loaded.change((people) =>
          people.map((one) => (one.user_id === user_id ? { ...one, request_status: 'request_sent' } : one)),
        ),
    );

  if (apiErrorStatus(loaded.failure) === PROFILE_MISSING) {
    return (
      <Screen>
        <EmptyState icon="💕" text={t('dating.needProfileCta')}>
          <Button label={t('dating.createProfileButton')} onPress={() => navigation.navigate('DatingProfile')} />
        </EmptyState>
      </Screen>
    );
  }
  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data}
      keyOf={({ user_id }) => `dating-${user_id}`}
      renderRow={(person) => (
        <PersonCard
          person={person}
          isAsked={busy && askedId === person.user_id}
          onInterest={() => showInterest(person)}
          onAnswer={() => navigation.navigate('DatingRequests')}
        />
      )}
      extraData={busy && askedId}
      empty={{ icon: '💕', text: t('dating.discoverEmpty') }}
      above={
        <View style={styles.filters}>
          <TextLink expanded={isPanelOpen} onPress={() => setIsPanelOpen((isOpen) => !isOpen)}>
            {t(isPanelOpen ? 'dating.hideFilters' : 'dating.showFilters')}
          </TextLink>
          {isPanelOpen ? (
            <FilterPanel filters={filters} onChange={setFilters} onApply={() => void loaded.reload()} />
          ) : null}
        </View>
      }
    />
  );
}

interface FilterPanelProps {
  filters: Filters;
  onChange: (filters: Filters) => void;
  onApply: () => void;
}

function FilterPanel({ filters, onChange, onApply }: FilterPanelProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.panel}>
      <Labelled label={t('dating.religionLabel')}>
        <ChoiceChips
          label={t('dating.religionLabel')}
          choices={choicesOf(t, DATING_RELIGIONS, datingReligionLabel)}
          chosen={filters.religions ?? []}
          onChoose={(religion) => onChange({ ...filters, religions: filterWith(filters.religions, religion) })}
        />
      </Labelled>
      <Labelled label={t('dating.intentLabel')}>
        <ChoiceChips
          label={t('dating.intentLabel')}
          choices={choicesOf(t, DATING_INTENTS, datingIntentLabel)}
          chosen={filters.intents ?? []}
          onChoose={(intent) => onChange({ ...filters, intents: filterWith(filters.intents, intent) })}
        />
      </Labelled>
      <CheckRow
        label={t('dating.filterNonSmokerOnly')}
        checked={filters.smokerOk === false}
        onPress={() => onChange({ ...filters, smokerOk: filters.smokerOk === false ? undefined : false })}
      />
      <TextLink onPress={onApply}>{t('dating.applyFilters')}</TextLink>
    </View>
  );
}

interface PersonCardProps {
  person: DatingCard;
  isAsked: boolean;
  onInterest: () => void;
  onAnswer: () => void;
}

function PersonCard({ person, isAsked, onInterest, onAnswer }: PersonCardProps) {
  const { t } = useTranslation();
  return (
    <Card style={styles.card}>
      <Avatar
        userId={person.user_id}
        displayName={person.display_name}
        avatarUrl={personPicture(person)}
        size={64}
      />
      <View style={styles.facts}>
        <Text style={styles.name}>{personName(person)}</Text>
        <PersonFacts person={person} bioLines={3} />
        {person.request_status === 'request_sent' ? (
          <Text color="secondary" style={styles.sent}>
            {t('dating.requestSentLabel')}
          </Text>
        ) : person.request_status === 'request_received' ? (
          <TextLink onPress={onAnswer}>{t('dating.respondToRequest')}</TextLink>
        ) : (
          <TextLink
            accessibilityLabel={`${t('dating.interested')} ${personName(person)}`}
            disabled={isAsked}
            onPress={onInterest}
          >
            {isAsked ? '...' : t('dating.interested')}
          </TextLink>
        )}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  filters: { paddingHorizontal: spacing.md },
  panel: { gap: spacing.md },
  card: { flexDirection: 'row', gap: 12 },
  facts: { flex: 1, minWidth: 0, gap: spacing.xs },
  name: { fontWeight: '700' },
  sent: { paddingVertical: 10, fontSize: 15 },
});
