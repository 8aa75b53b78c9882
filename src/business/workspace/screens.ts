import type { ScreenTable } from '@/core/navigation/screenTable';

export const workspaceScreens: ScreenTable = {
  BusinessApps: async () => (await import('./BusinessAppsScreen')).BusinessAppsScreen,
  BusinessUnlock: async () => (await import('./BusinessUnlockScreen')).BusinessUnlockScreen,
  BusinessCreatePro: async () => (await import('./BusinessCreateProScreen')).BusinessCreateProScreen,
  BusinessReconnectPro: async () => (await import('./BusinessReconnectProScreen')).BusinessReconnectProScreen,
  BusinessSetPassword: async () => (await import('./BusinessSetPasswordScreen')).BusinessSetPasswordScreen,
  BusinessCabinetHome: async () => (await import('./BusinessCabinetHomeScreen')).BusinessCabinetHomeScreen,
  BackofficeWebView: async () => (await import('./back-office/screens')).BackofficeWebViewScreen,
  ErpWebView: async () => (await import('./back-office/screens')).ErpWebViewScreen,
  CeeWebView: async () => (await import('./back-office/screens')).CeeWebViewScreen,
  MprWebView: async () => (await import('./back-office/screens')).MprWebViewScreen,
  TradingWebView: async () => (await import('./back-office/screens')).TradingWebViewScreen,
};
