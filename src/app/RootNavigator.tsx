import {
  CommonActions,
  DarkTheme,
  DefaultTheme,
  type InitialState,
  type NavigationState,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { navigationRef } from '@/core/navigation/navigationRef';
import { saveNavState, TRANSIENT_ROUTES } from '@/core/navigation/navStateStore';
import { fromOwnPlace } from '@/core/navigation/ownPlace';
import type { RouteName, Routes } from '@/core/navigation/routes';
import { consumePendingIncomingCall, flushPendingNotification } from '@/core/notifications/appNotifications';
import { BannedScreen } from '@/core/sign-in/BannedScreen';
import { StorageErrorScreen } from '@/core/sign-in/StorageErrorScreen';
import { useTheme } from '@/core/theme/useTheme';
import { Screen } from '@/core/ui/Screen';
import { languageDefinition, useTranslation } from '@/i18n';
import { followBrowserHistory } from '@/platform/layout/browserHistory';
import { headerLayout } from '@/platform/layout/headerEdge';
import { layoutDirection } from '@/platform/layout/layoutDirection';
import { navigationFonts } from '@/platform/text/navigationFonts';
import { lazyScreen, prepareScreen } from './lazyScreen';
import { type RouteOptions, routeTitle, signedInRoutes, signedOutRoutes } from './routeTable';
import { useBusinessGuard } from './useBusinessGuard';
import { useUserPlace } from './useUserPlace';

const Stack = createNativeStackNavigator<Routes>();

/** By then home stands, and most users are still looking for their room. */
const PREPARE_AFTER_MS = 1000;

const depthNow = () => navigationRef.getRootState()?.routes.length ?? 0;

const browserStack = {
  depth: (state: NavigationState) => state.routes.length,
  back(screens: number) {
    if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
    const depth = depthNow();
    navigationRef.dispatch(StackActions.pop(screens));
    // A screen may take the step back for itself.
    return depthNow() < depth;
  },
  restore(state: NavigationState) {
    const current = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
    if (!current || current.routes[0]?.key !== state.routes[0]?.key) return false;
    const isOpen = (key: string) => current.routes.some((route) => route.key === key);
    // Forward would call the same person again.
    if (state.routes.some(({ name, key }) => TRANSIENT_ROUTES.has(name) && !isOpen(key))) return false;
    navigationRef.dispatch(CommonActions.reset(state));
    return true;
  },
};

export function RootNavigator() {
  const { isLoading, storageReadFailed, banInfo } = useAuth();
  const place = useUserPlace();
  const { colors } = useTheme();

  if (!isLoading && storageReadFailed) return <StorageErrorScreen />;
  if (!place) {
    return (
      <Screen style={{ alignItems: 'center', justifyContent: 'center' }}>
        <ActivityIndicator size="large" color={colors.primary} />
      </Screen>
    );
  }
  if (banInfo) return <BannedScreen />;
  return <Navigation recoveryDue={place.recoveryDue} savedState={place.savedState as InitialState | undefined} />;
}

function Navigation({ recoveryDue, savedState }: { recoveryDue: boolean; savedState: InitialState | undefined }) {
  const { token, user, isLocked, justCreatedAccount } = useAuth();
  const { colors, isDark } = useTheme();
  const texts = useTranslation();
  const checkBusinessLock = useBusinessGuard();
  const [browserHistory] = useState(() => followBrowserHistory(browserStack));
  useEffect(() => browserHistory.follow(), [browserHistory]);
  // Forward would open the screens of the account before.
  useEffect(() => () => browserHistory.forget(), [browserHistory, user?.id]);

  const isSignedIn = token !== null;
  useEffect(() => {
    if (!isSignedIn) return;
    const timer = setTimeout(() => prepareScreen('Room'), PREPARE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isSignedIn]);

  const theme = isDark ? DarkTheme : DefaultTheme;
  const arrival = justCreatedAccount ? 'OnboardingProfile' : recoveryDue ? 'AccountRecovery' : undefined;

  function onReady(): void {
    const state = navigationRef.getRootState();
    if (state) browserHistory.changed(state);
    checkBusinessLock();
    flushPendingNotification();
    if (user) void consumePendingIncomingCall();
  }

  function onStateChange(state: NavigationState | undefined): void {
    if (!state) return;
    browserHistory.changed(state);
    if (user) void saveNavState(state, user.id);
    checkBusinessLock();
  }

  const screensOf = (table: object) =>
    (Object.keys(table) as RouteName[]).map((name) => {
      const { title: _, behindBusinessLock: __, onlyOne, ...options } = (table as Record<RouteName, RouteOptions<object>>)[name];
      return (
        <Stack.Screen
          key={name}
          name={name}
          getId={onlyOne && (({ params }) => (onlyOne === true ? name : String(onlyOne(params ?? {}))))}
          component={lazyScreen(name)}
          options={({ route }) => ({ ...options, title: routeTitle(route, texts) })}
        />
      );
    });

  return (
    <NavigationContainer
      ref={navigationRef}
      direction={layoutDirection.shown(languageDefinition(texts.language).isRTL === true) ? 'rtl' : 'ltr'}
      initialState={recoveryDue ? undefined : savedState}
      onReady={onReady}
      onStateChange={onStateChange}
      documentTitle={{ formatter: (options) => options?.title || 'Orvane' }}
      theme={{
        ...theme,
        fonts: navigationFonts,
        colors: {
          ...theme.colors,
          primary: colors.primary,
          background: colors.background,
          card: colors.surface,
          text: colors.text,
          border: colors.border,
        },
      }}
    >
      {token ? (
        <Stack.Navigator
          key="signed-in"
          initialRouteName={arrival}
          screenOptions={headerLayout(texts.t('common.back'))}
          UNSTABLE_router={fromOwnPlace}
        >
          {screensOf(signedInRoutes)}
        </Stack.Navigator>
      ) : (
        <Stack.Navigator
          key="signed-out"
          initialRouteName={isLocked ? 'Login' : 'Welcome'}
          screenOptions={{ ...headerLayout(texts.t('common.back')), headerShown: false }}
        >
          {screensOf(signedOutRoutes)}
        </Stack.Navigator>
      )}
    </NavigationContainer>
  );
}
