import type { ScreenTable } from '@/core/navigation/screenTable';
import { companyScreen } from './shared/companyScreen';

export const businessScreens = {
  BusinessApps: async () => (await import('./hub/BusinessAppsScreen')).BusinessAppsScreen,
  BusinessUnlock: async () => (await import('./access/BusinessUnlockScreen')).BusinessUnlockScreen,
  BusinessCreatePro: async () => (await import('./access/BusinessCreateProScreen')).BusinessCreateProScreen,
  BusinessReconnectPro: async () => (await import('./access/BusinessReconnectProScreen')).BusinessReconnectProScreen,
  BusinessSetPassword: async () => (await import('./access/BusinessSetPasswordScreen')).BusinessSetPasswordScreen,
  BusinessCabinetHome: async () => (await import('./hub/BusinessCabinetHomeScreen')).BusinessCabinetHomeScreen,
  BusinessModuleLanding: async () =>
    (await import('./hub/BusinessModuleLandingScreen')).BusinessModuleLandingScreen,

  BusinessAccountant: companyScreen(async () => (await import('./accountant/BusinessAccountantScreen')).BusinessAccountantScreen),
  BusinessCompanyProfile: companyScreen(
    async () => (await import('./company-profile/BusinessCompanyProfileScreen')).BusinessCompanyProfileScreen,
  ),
  InvoicesList: companyScreen(async () => (await import('./invoices/InvoicesListScreen')).InvoicesListScreen),
  InvoiceDetailPro: companyScreen(async () => (await import('./invoices/InvoiceDetailProScreen')).InvoiceDetailProScreen),
  InvoicesCamera: async () => (await import('./invoices/InvoicesCameraScreen')).InvoicesCameraScreen,
  HelpdeskList: companyScreen(async () => (await import('./helpdesk/HelpdeskListScreen')).HelpdeskListScreen),
  HelpdeskTicket: companyScreen(async () => (await import('./helpdesk/HelpdeskTicketScreen')).HelpdeskTicketScreen),
  ErpDocuments: companyScreen(async () => (await import('./tax-documents/ErpDocumentsScreen')).ErpDocumentsScreen),
  ErpDocumentDetail: companyScreen(
    async () => (await import('./tax-documents/ErpDocumentDetailScreen')).ErpDocumentDetailScreen,
  ),
  TeamGroups: companyScreen(async () => (await import('./team/TeamGroupsScreen')).TeamGroupsScreen),

  JoinTeam: async () => (await import('./team/JoinTeamScreen')).JoinTeamScreen,
  Attendance: async () => (await import('./attendance/AttendanceScreen')).AttendanceScreen,
  AttendanceLeaves: async () => (await import('./attendance/AttendanceLeavesScreen')).AttendanceLeavesScreen,
  AttendanceAbsences: async () => (await import('./attendance/AttendanceAbsencesScreen')).AttendanceAbsencesScreen,
  Tasks: async () => (await import('./tasks/TasksScreen')).TasksScreen,
  TradingSalons: async () => (await import('./trading/TradingSalonsScreen')).TradingSalonsScreen,

  BackofficeWebView: async () => (await import('./back-office/screens')).BackofficeWebViewScreen,
  ErpWebView: async () => (await import('./back-office/screens')).ErpWebViewScreen,
  CeeWebView: async () => (await import('./back-office/screens')).CeeWebViewScreen,
  MprWebView: async () => (await import('./back-office/screens')).MprWebViewScreen,
  TradingWebView: async () => (await import('./back-office/screens')).TradingWebViewScreen,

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
