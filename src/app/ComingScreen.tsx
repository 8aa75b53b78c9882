import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { routeTitle } from './routeTable';

/** Stands where a screen is still to come, and names it. */
export function ComingScreen({ route, navigation }: ScreenProps<RouteName>) {
  const texts = useTranslation();
  return (
    <Screen style={{ alignItems: 'center', justifyContent: 'center', padding: 24 }}>
      <Text variant="h2" style={{ textAlign: 'center' }}>
        {routeTitle(route, texts) || route.name}
      </Text>
      {navigation.canGoBack() && (
        <Button variant="ghost" label={texts.t('pro.back')} onPress={() => navigation.goBack()} />
      )}
    </Screen>
  );
}
