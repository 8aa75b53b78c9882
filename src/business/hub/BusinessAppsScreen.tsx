import { CommonActions } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { BusinessRoom } from '@/core/api/records/businessRoom';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Forward } from '@/core/ui/Forward';
import { ListRow } from '@/core/ui/ListRow';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { GroupTitle } from '../shared/GroupTitle';
import { DayPanel } from '../shared/DayPanel';
import { ModuleCard, SalonCard } from './HubTiles';
import {
  ACCOUNTANT_NOTIFICATION_TYPES,
  BUSINESS_MODULE_SECTIONS,
  BUSINESS_MODULES,
  type BusinessModuleKey,
  isModuleEnabled,
  moduleBadge,
  moduleTarget,
  sumCounts,
} from './modules';
import { useBusinessHub } from './useBusinessHub';

type Props = ScreenProps<'BusinessApps'>;

const sections = Object.entries(BUSINESS_MODULE_SECTIONS) as [
  keyof typeof BUSINESS_MODULE_SECTIONS,
  readonly BusinessModuleKey[],
][];

const roomParams = ({ id, flightNumber, flightDate, contextType }: BusinessRoom) => ({
  roomId: id,
  flightNumber,
  flightDate,
  contextType,
});

export function BusinessAppsScreen({ navigation }: Props) {
  const { user, businessUnlocked } = useAuth();
  const locked = user?.account_kind === 'pro' && !businessUnlocked;
  // The guard around all business screens puts the lock here; meanwhile there is nothing to see.
  return locked ? <Screen /> : <BusinessHub navigation={navigation} />;
}

function BusinessHub({ navigation }: Pick<Props, 'navigation'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { businessAdminToken, businessSessionError, refreshBusinessSession } = useAuth();
  const hub = useBusinessHub();
  const { isPro, hasPro, counts, enabledModules, roomStatus } = hub;

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Text variant="h2">{t('business.hubTitle')}</Text>
        <Text color="secondary">{t(hasPro ? 'business.hubIntroPro' : 'business.hubIntroPersonal')}</Text>
        {isPro && !businessAdminToken && businessSessionError ? (
          <LoadFailure compact message={businessSessionError} onRetry={refreshBusinessSession} />
        ) : null}
        {hasPro ? (
          <>
            <Text variant="caption" color="secondary">
              {t('business.hubExplainerBanner')}
            </Text>
            <View style={styles.row}>
              <BusinessRoomCard navigation={navigation} hub={hub} />
              <SalonCard
                icon="🧮"
                label={t('business.modules.my_accountant')}
                badge={sumCounts(counts, ACCOUNTANT_NOTIFICATION_TYPES)}
                onPress={() => navigation.navigate('BusinessAccountant')}
              />
            </View>
          </>
        ) : (
          <View style={[styles.onboarding, { backgroundColor: colors.surface, borderColor: colors.border }]}>
            <Text variant="h3">{t('business.onboarding.title')}</Text>
            <Text color="secondary">{t('business.onboarding.body')}</Text>
            <Button
              label={t('business.onboarding.createButton')}
              onPress={() => navigation.navigate('BusinessCreatePro')}
            />
            <Button
              variant="outline"
              style={[styles.outlined, { borderColor: colors.primary }]}
              label={t('business.onboarding.reconnectButton')}
              onPress={() => navigation.navigate('BusinessReconnectPro')}
            />
          </View>
        )}
        {isPro && businessAdminToken ? (
          <View style={styles.section}>
            <GroupTitle>{t('business.sections.today')}</GroupTitle>
            <DayPanel teamMemberIds={null} />
          </View>
        ) : null}
        <View style={styles.row}>
          <ModuleCard
            icon="🔐"
            label={t('business.modules.backoffice')}
            enabled
            onPress={() => navigation.navigate('BackofficeWebView')}
          />
        </View>
        {sections.map(([section, keys]) => (
          <View key={section} style={styles.section}>
            <GroupTitle>{t(`business.sections.${section}`)}</GroupTitle>
            <View style={[styles.row, styles.wrap]}>
              {keys.map((key) => (
                <ModuleCard
                  key={key}
                  icon={BUSINESS_MODULES[key].icon}
                  label={t(`business.modules.${key}`)}
                  enabled={isModuleEnabled(key, enabledModules)}
                  badge={moduleBadge(key, counts)}
                  onPress={() => {
                    const { name, params } = moduleTarget(key, isPro, enabledModules);
                    navigation.dispatch(CommonActions.navigate(name, params));
                  }}
                />
              ))}
            </View>
          </View>
        ))}
        {roomStatus && roomStatus.memberOf.length > 0 && (
          <View style={styles.section}>
            <GroupTitle>{t('business.memberOfSectionTitle')}</GroupTitle>
            {roomStatus.memberOf.map((room) => (
              <ListRow
                key={room.id}
                icon="💼"
                title={t('business.businessOfLabel', { name: room.flightNumber })}
                end={<Forward />}
                onPress={() => navigation.navigate('Room', roomParams(room))}
              />
            ))}
          </View>
        )}
        {hasPro && (
          <View style={styles.section}>
            <ListRow
              icon="🏢"
              title="Profil entreprise"
              accessibilityLabel="Profil entreprise"
              detail="Logo, coordonnées, apparence sur les documents"
              end={<Forward />}
              onPress={() => navigation.navigate('BusinessCompanyProfile')}
            />
            <Text
              color="link"
              accessibilityRole="link"
              style={styles.link}
              onPress={() => navigation.navigate('BusinessSetPassword')}
            >
              {t('business.manageSecurityLink')}
            </Text>
          </View>
        )}
      </ScrollView>
    </Screen>
  );
}

function BusinessRoomCard({ navigation, hub }: Pick<Props, 'navigation'> & { hub: ReturnType<typeof useBusinessHub> }) {
  const { t } = useTranslation();
  const { switchAccount } = useAuth();
  const { busy, send } = useSend(() => {}, { as: 'anyone' });
  const { isPro, savedPro, roomStatus, loadingRooms, switching } = hub;
  const hasNoRoom = isPro && !loadingRooms && !roomStatus?.own;

  function open(room: BusinessRoom | null | undefined): void {
    if (room) navigation.navigate('Room', roomParams(room));
    else navigation.navigate('BusinessCabinetHome');
  }

  function onPress(): void {
    if (isPro) return open(roomStatus?.own);
    if (!savedPro) return navigation.navigate('BusinessCreatePro');
    send(async () => {
      await switchAccount(savedPro.id);
      return (await businessApi.roomStatus(savedPro.token)).own;
    }, open);
  }

  return (
    <SalonCard
      icon="💼"
      label={t(hasNoRoom ? 'business.createRoomButton' : 'business.modules.business_room')}
      busy={busy || switching || loadingRooms}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  page: { padding: spacing.md, gap: spacing.md },
  row: { flexDirection: 'row', gap: spacing.sm },
  wrap: { flexWrap: 'wrap' },
  onboarding: { gap: spacing.md, padding: spacing.md, borderWidth: 1, borderRadius: radius.lg },
  outlined: { borderWidth: 1 },
  section: { gap: spacing.sm },
  link: { textAlign: 'center', padding: spacing.sm },
});
