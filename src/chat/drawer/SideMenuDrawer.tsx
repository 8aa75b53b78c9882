import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { EdgeDrawer } from './EdgeDrawer';
import { EdgeDrawerCard, type EdgeDrawerCardProps } from './EdgeDrawerCard';

interface DrawerSection {
  title?: string;
  actions: EdgeDrawerCardProps[];
}

interface SideMenuDrawerProps {
  visible: boolean;
  onOpen: () => void;
  onClose: () => void;
  footHeight?: number;
  onFollowMe: () => void;
  onDating: () => void;
  onNearbyRooms: () => void;
  onPeopleNearby: () => void;
  sections?: DrawerSection[];
  /** The signed-in account's kind. */
  accountKind?: string;
  onSwitchAccount?: () => void;
}

/** The main menu: the cards that every host has, then the host's own sections. */
export function SideMenuDrawer({
  visible,
  onOpen,
  onClose,
  footHeight,
  onFollowMe,
  onDating,
  onNearbyRooms,
  onPeopleNearby,
  sections = [],
  accountKind,
  onSwitchAccount,
}: SideMenuDrawerProps) {
  const { t } = useTranslation();
  const isPro = accountKind === 'pro';
  return (
    <EdgeDrawer {...{ visible, onOpen, onClose, footHeight }}>
      {onSwitchAccount ? (
        <EdgeDrawerCard
          icon={isPro ? '👤' : '💼'}
          label={isPro ? t('business.modePersonal') : 'Pro'}
          onPress={onSwitchAccount}
        />
      ) : null}
      {isPro ? null : (
        <>
          <EdgeDrawerCard icon="🌟" label={t('nav.followMe')} onPress={onFollowMe} />
          <EdgeDrawerCard icon="💕" label={t('nav.datingDiscover')} onPress={onDating} />
        </>
      )}
      <EdgeDrawerCard icon="📡" label={t('nav.nearbyRooms')} onPress={onNearbyRooms} />
      <EdgeDrawerCard icon="👥" label={t('nav.peopleNearby')} onPress={onPeopleNearby} />
      {sections.map(({ title, actions }, index) => (
        <View key={index} style={styles.section}>
          {title ? (
            <Text color="secondary" accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          ) : null}
          {actions.map((action) => (
            <EdgeDrawerCard key={action.label} {...action} />
          ))}
        </View>
      ))}
    </EdgeDrawer>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: spacing.md },
  title: { marginBottom: spacing.sm, fontSize: 10, textAlign: 'center', textTransform: 'uppercase' },
});
