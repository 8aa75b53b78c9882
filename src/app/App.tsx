import { StatusBar } from 'expo-status-bar';
import { lazy, type ReactNode, Suspense, useEffect, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { AuthProvider } from '@/core/auth/AuthProvider';
import { recoverInterruptedPhoto } from '@/core/media/interruptedPhoto';
import { followNotifications } from '@/core/notifications/appNotifications';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { useTheme } from '@/core/theme/useTheme';
import { AppColumn } from '@/core/ui/AppColumn';
import { DialogHost } from '@/core/ui/over/DialogHost';
import i18n, { languageDefinition, useTranslation } from '@/i18n';
import { DirectionRoot } from '@/platform/layout/DirectionRoot';
import { TouchRoot } from '@/platform/layout/TouchRoot';
import { updates } from '@/platform/phone/updates';
import { CallCover } from './CallCover';
import { RootNavigator } from './RootNavigator';

const AppUpdateBanner = lazy(async () => ({ default: (await import('./AppUpdateBanner')).AppUpdateBanner }));

export function App() {
  return (
    <TouchRoot>
      <SafeAreaProvider>
        <ThemeProvider>
          <AuthProvider>
            <Worded>
              <AppContent />
            </Worded>
          </AuthProvider>
        </ThemeProvider>
      </SafeAreaProvider>
    </TouchRoot>
  );
}

/**
 * Nothing until the texts are there; the session is read meanwhile, so neither waits for the other. React's own way of
 * waiting would draw the app a third of a second after they have come.
 */
function Worded({ children }: { children: ReactNode }) {
  const [hasTexts, setHasTexts] = useState(false);
  useEffect(() => void i18n.ready.then(() => setHasTexts(true)), []);
  return hasTexts ? children : null;
}

function AppContent() {
  const { isDark } = useTheme();
  const { language } = useTranslation();
  useEffect(followNotifications, []);
  useEffect(() => void recoverInterruptedPhoto(), []);
  return (
    <DirectionRoot rightToLeft={languageDefinition(language).isRTL === true}>
      <AppColumn>
        <RootNavigator />
        {updates.isSupported ? (
          <Suspense fallback={null}>
            <AppUpdateBanner />
          </Suspense>
        ) : null}
      </AppColumn>
      <DialogHost />
      <CallCover />
      <StatusBar style={isDark ? 'light' : 'dark'} />
    </DirectionRoot>
  );
}
