import type { ScreenTable } from '@/core/navigation/screenTable';

export const miniappScreens = {
  AppsHub: async () => (await import('./AppsHubScreen')).AppsHubScreen,
  Transit: async () => (await import('./transit/TransitScreen')).TransitScreen,
  Zindo: async () => (await import('./assistant/ZindoScreen')).ZindoScreen,
  InvoiceDetail: async () => (await import('./assistant/InvoiceDetailScreen')).InvoiceDetailScreen,
  LiveTranslate: async () => (await import('./translate/LiveTranslateScreen')).LiveTranslateScreen,
  LiveTranslateHistory: async () => (await import('./translate/LiveTranslateHistoryScreen')).LiveTranslateHistoryScreen,
  LiveTranslateDetail: async () => (await import('./translate/LiveTranslateDetailScreen')).LiveTranslateDetailScreen,
  Shabbat: async () => (await import('./shabbat/ShabbatScreen')).ShabbatScreen,
} satisfies ScreenTable;
