import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { EdgeDrawer } from '@/chat/drawer/EdgeDrawer';
import { EdgeDrawerCard } from '@/chat/drawer/EdgeDrawerCard';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Screen } from '@/core/ui/Screen';
import { type TextKey, useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { GeneralTab } from './GeneralTab';
import { PlaceTab, usePlaceForms } from './PlaceTab';
import { SignalCategoriesTab } from './SignalCategoriesTab';
import { TravelSection } from './TravelSection';
import { useCoverCaption } from './useCoverCaption';
import { useRoomSettings } from './useRoomSettings';
import { useSignalCategories } from './useSignalCategories';

const tabs = [
  { key: 'general', icon: '🎫', label: 'roomSettings.tabGeneral' },
  { key: 'vignettes', icon: '🏷️', label: 'roomSettings.tabVignettes' },
  { key: 'location', icon: '📍', label: 'roomSettings.tabLocation' },
  { key: 'travel', icon: '🚗', label: 'roomTravel.vignetteLabel' },
] as const satisfies readonly { key: string; icon: string; label: TextKey }[];

type RoomSettingsTab = (typeof tabs)[number]['key'];

export function RoomSettingsScreen({ route }: ScreenProps<'RoomSettings'>) {
  const { roomId, initialTab } = route.params;
  const { t } = useTranslation();
  const [tab, setTab] = useState<RoomSettingsTab>(tabs.find(({ key }) => key === initialTab)?.key ?? 'general');
  const [isDrawerOpen, setIsDrawerOpen] = useState(false);
  const settings = useRoomSettings(roomId);
  const caption = useCoverCaption(settings);
  const categories = useSignalCategories(roomId);
  const placeForms = usePlaceForms();
  const { latitude = null, longitude = null } = settings.room;

  return (
    <Screen>
      <FormScrollView contentContainerStyle={styles.page}>
        {settings.failure ? <LoadFailure compact failure={settings.failure} onRetry={settings.reload} /> : null}
        {tab === 'general' ? <GeneralTab settings={settings} caption={caption} /> : null}
        {tab === 'vignettes' ? <SignalCategoriesTab categories={categories} /> : null}
        {tab === 'location' ? <PlaceTab settings={settings} forms={placeForms} /> : null}
        {tab === 'travel' ? <TravelSection roomId={roomId} latitude={latitude} longitude={longitude} /> : null}
      </FormScrollView>
      <EdgeDrawer visible={isDrawerOpen} onOpen={() => setIsDrawerOpen(true)} onClose={() => setIsDrawerOpen(false)}>
        {tabs.map(({ key, icon, label }) => (
          <EdgeDrawerCard
            key={key}
            icon={icon}
            label={t(label)}
            active={key === tab}
            onPress={() => {
              setTab(key);
              setIsDrawerOpen(false);
            }}
          />
        ))}
      </EdgeDrawer>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { padding: spacing.md, paddingBottom: spacing.xl, gap: spacing.md } });
