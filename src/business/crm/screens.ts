import type { ScreenTable } from '@/core/navigation/screenTable';
import { companyScreen } from '../shared/companyScreen';

export const crmScreens = {
  Conferences: companyScreen(async () => (await import('./conferences/ConferencesScreen')).ConferencesScreen),
  CrmList: companyScreen(async () => (await import('./deals/CrmScreen')).CrmScreen),
  CrmDealDetail: companyScreen(async () => (await import('./deals/CrmDealDetailScreen')).CrmDealDetailScreen),
  AnalyticsDashboard: companyScreen(
    async () => (await import('./analytics/AnalyticsDashboardScreen')).AnalyticsDashboardScreen,
  ),
  Sequences: companyScreen(async () => (await import('./sequences/SequencesScreen')).SequencesScreen),
  SequenceDetail: companyScreen(async () => (await import('./sequences/SequenceDetailScreen')).SequenceDetailScreen),
  ArticlesList: companyScreen(async () => (await import('./articles/ArticlesListScreen')).ArticlesListScreen),
  ArticleDetail: companyScreen(async () => (await import('./articles/ArticleDetailScreen')).ArticleDetailScreen),
  // Meetings, texts and envelopes can be prepared before the company's session stands.
  AgendaList: async () => (await import('./agenda/AgendaScreen')).AgendaScreen,
  CopywriterList: async () => (await import('./writing/CopywriterScreen')).CopywriterScreen,
  SignList: async () => (await import('./signatures/SignListScreen')).SignListScreen,
  SignCreate: async () => (await import('./signatures/SignCreateScreen')).SignCreateScreen,
  AiSettingsMobile: companyScreen(async () => (await import('./writing/AiSettingsMobileScreen')).AiSettingsMobileScreen),
  ChatbotSettings: companyScreen(async () => (await import('./chatbot/ChatbotSettingsScreen')).ChatbotSettingsScreen),
  ContactsList: companyScreen(async () => (await import('./contacts/ContactsListScreen')).ContactsListScreen),
  CrmContactDetail: companyScreen(async () => (await import('./contacts/CrmContactDetailScreen')).CrmContactDetailScreen),
  DevisList: companyScreen(async () => (await import('./quotes/DevisListScreen')).DevisListScreen),
  DevisDetail: companyScreen(async () => (await import('./quotes/DevisDetailScreen')).DevisDetailScreen),
  SignDetail: companyScreen(async () => (await import('./signatures/SignDetailScreen')).SignDetailScreen),
} satisfies ScreenTable;
