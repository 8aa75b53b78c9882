import type { ScreenTable } from '@/core/navigation/screenTable';
import { companyScreen } from '../shared/companyScreen';

export const workspaceScreens = {
  BusinessApps: async () => (await import('./BusinessAppsScreen')).BusinessAppsScreen,
  BusinessUnlock: async () => (await import('./BusinessUnlockScreen')).BusinessUnlockScreen,
  BusinessCreatePro: async () => (await import('./BusinessCreateProScreen')).BusinessCreateProScreen,
  BusinessReconnectPro: async () => (await import('./BusinessReconnectProScreen')).BusinessReconnectProScreen,
  BusinessSetPassword: async () => (await import('./BusinessSetPasswordScreen')).BusinessSetPasswordScreen,
  BusinessCabinetHome: async () => (await import('./BusinessCabinetHomeScreen')).BusinessCabinetHomeScreen,
  BusinessModuleLanding: async () =>
    (await import('./landing/BusinessModuleLandingScreen')).BusinessModuleLandingScreen,

  BusinessAccountant: companyScreen(async () => (await import('./company/BusinessAccountantScreen')).BusinessAccountantScreen),
  BusinessCompanyProfile: companyScreen(
    async () => (await import('./company/BusinessCompanyProfileScreen')).BusinessCompanyProfileScreen,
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
} satisfies ScreenTable;
