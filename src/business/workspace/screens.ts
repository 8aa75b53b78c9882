import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import type { ScreenTable } from '@/core/navigation/screenTable';
import { withProSession } from '../shared/withProSession';

/** A screen that shows the company's own records. */
const company =
  <Name extends RouteName>(load: () => Promise<ComponentType<ScreenProps<Name>>>) =>
  async () =>
    withProSession(await load());

export const workspaceScreens: ScreenTable = {
  BusinessApps: async () => (await import('./BusinessAppsScreen')).BusinessAppsScreen,
  BusinessUnlock: async () => (await import('./BusinessUnlockScreen')).BusinessUnlockScreen,
  BusinessCreatePro: async () => (await import('./BusinessCreateProScreen')).BusinessCreateProScreen,
  BusinessReconnectPro: async () => (await import('./BusinessReconnectProScreen')).BusinessReconnectProScreen,
  BusinessSetPassword: async () => (await import('./BusinessSetPasswordScreen')).BusinessSetPasswordScreen,
  BusinessCabinetHome: async () => (await import('./BusinessCabinetHomeScreen')).BusinessCabinetHomeScreen,
  BusinessModuleLanding: async () =>
    (await import('./landing/BusinessModuleLandingScreen')).BusinessModuleLandingScreen,

  BusinessAccountant: company(async () => (await import('./company/BusinessAccountantScreen')).BusinessAccountantScreen),
  BusinessCompanyProfile: company(
    async () => (await import('./company/BusinessCompanyProfileScreen')).BusinessCompanyProfileScreen,
  ),
  InvoicesList: company(async () => (await import('./invoices/InvoicesListScreen')).InvoicesListScreen),
  InvoiceDetailPro: company(async () => (await import('./invoices/InvoiceDetailProScreen')).InvoiceDetailProScreen),
  InvoicesCamera: async () => (await import('./invoices/InvoicesCameraScreen')).InvoicesCameraScreen,
  HelpdeskList: company(async () => (await import('./helpdesk/HelpdeskListScreen')).HelpdeskListScreen),
  HelpdeskTicket: company(async () => (await import('./helpdesk/HelpdeskTicketScreen')).HelpdeskTicketScreen),
  ErpDocuments: company(async () => (await import('./tax-documents/ErpDocumentsScreen')).ErpDocumentsScreen),
  ErpDocumentDetail: company(
    async () => (await import('./tax-documents/ErpDocumentDetailScreen')).ErpDocumentDetailScreen,
  ),
  TeamGroups: company(async () => (await import('./team/TeamGroupsScreen')).TeamGroupsScreen),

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
};
