import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { isolated } from '@/core/format/direction';
import type { RouteName, SignedInRoutes, SignedOutRoutes } from '@/core/navigation/routes';
import type { useTranslation } from '@/i18n';

type Texts = ReturnType<typeof useTranslation>;

export interface RouteOptions<Parameters> extends Omit<NativeStackNavigationOptions, 'title'> {
  /** Looked up at every drawing, so that titles follow the language. */
  title?: (texts: Texts, parameters: NonNullable<Parameters>) => string;
  /** Stays shut while the business area of a pro account is locked. */
  behindBusinessLock?: boolean | ((parameters: Parameters) => boolean);
  /** Opened while it lies in the stack already, it comes to the top as it is; a function tells one from the other. */
  onlyOne?: true | ((parameters: Parameters) => number);
}

type RouteTable<Routes> = { [Name in keyof Routes]: RouteOptions<Routes[Name]> };

/** A browser's header reads only the second of the three. */
const withoutWayBack = { headerBackVisible: false, headerLeft: () => null, gestureEnabled: false };

/** The signed-in routes in their order; the first is where a user arrives. */
export const signedInRoutes: RouteTable<SignedInRoutes> = {
  Rooms: { title: () => 'Orvane' },
  OnboardingProfile: { title: ({ t }) => t('nav.onboardingProfile'), ...withoutWayBack },
  AddTicket: { title: ({ t }) => t('nav.addTicket') },
  FlightBrowser: { title: ({ t }) => t('nav.flightBrowser') },
  Room: { title: ({ t }, { flightNumber: title }) => title || t('nav.room'), onlyOne: ({ roomId }) => roomId },
  Profile: { title: ({ t }) => t('nav.profile') },
  UserProfile: { title: ({ t }) => t('nav.userProfile') },
  Wallet: { title: ({ t }) => t('nav.wallet') },
  Discussions: { title: ({ t }) => t('nav.discussions') },
  DmChat: {
    title: ({ t }, { otherDisplayName }) => otherDisplayName || t('nav.dmChat'),
    onlyOne: ({ dmRoomId }) => dmRoomId,
  },
  GroupsList: { title: ({ t }) => t('nav.groupsList') },
  CreateGroup: { title: ({ t }) => t('nav.createGroup') },
  GroupChat: {
    title: ({ t }, { groupName }) => (groupName ? `👥 ${groupName}` : t('nav.groupChat')),
    onlyOne: ({ groupId }) => groupId,
  },
  CreateFriendGroup: { title: ({ t }) => t('nav.createFriendGroup') },
  FriendGroupSettings: { title: ({ t }) => t('nav.friendGroupSettings') },
  Invite: { title: ({ t }) => t('nav.invite') },
  RoomSettings: { title: ({ t }) => t('nav.roomSettings') },
  CommentThread: { title: ({ t }) => t('comments.title', { count: 0 }) },
  FollowMe: { title: ({ t }) => t('nav.followMe') },
  UserSearch: { title: ({ t }) => t('nav.userSearch') },
  ForwardMessage: { title: ({ t }) => t('nav.forwardMessage') },
  KnownRoomMembers: { title: ({ t }) => t('nav.knownRoomMembers') },
  RoomAllMembers: { title: (_, { title }) => title },
  DatingProfile: { title: ({ t }) => t('nav.datingProfile') },
  DatingProfileView: { title: ({ t }) => t('nav.datingProfile') },
  DatingDiscover: { title: ({ t }) => t('nav.datingDiscover') },
  DatingRequests: { title: ({ t }) => t('nav.datingRequests') },
  NearbyRooms: { title: ({ t }) => t('nav.nearbyRooms') },
  PeopleNearby: { title: ({ t }) => t('nav.peopleNearby') },
  Shabbat: { title: ({ t }) => t('nav.shabbat') },
  RoomJoinRequests: { title: ({ t }) => t('nav.roomJoinRequests') },
  Call: { onlyOne: true, headerShown: false, gestureEnabled: false },
  CallContacts: { title: ({ t }) => t('nav.call') },
  Zindo: { title: ({ t }) => t('nav.zindo') },
  InvoiceDetail: { title: ({ t }) => t('nav.invoiceDetail') },
  BusinessUnlock: { title: ({ t }) => t('business.unlockTitle'), ...withoutWayBack },
  BusinessApps: { title: ({ t }) => t('business.hubTitle'), behindBusinessLock: true },
  BusinessModuleLanding: { title: () => '', behindBusinessLock: true },
  BusinessCreatePro: { title: ({ t }) => t('business.createProTitle') },
  BusinessReconnectPro: { title: ({ t }) => t('business.reconnectPro.screenTitle') },
  BusinessCabinetHome: { title: ({ t }) => t('business.hubTitle'), behindBusinessLock: true },
  BusinessSetPassword: {
    title: ({ t }) => t('business.setPasswordTitle'),
    // From the lock itself, a first password is a way in.
    behindBusinessLock: (parameters) => parameters?.unlockAfter !== true,
  },
  BusinessAccountant: { title: ({ t }) => t('business.modules.my_accountant'), behindBusinessLock: true },
  BusinessCompanyProfile: { title: () => 'Profil entreprise', behindBusinessLock: true },
  InvoicesList: { title: ({ t }) => t('business.modules.invoices'), behindBusinessLock: true },
  InvoiceDetailPro: { title: ({ t }) => t('invoicesList.detailTitle'), behindBusinessLock: true },
  InvoicesCamera: {
    title: ({ t }) => t('invoicesList.cameraTitle'),
    headerTransparent: true,
    headerTintColor: '#fff',
    behindBusinessLock: true,
  },
  HelpdeskList: { title: ({ t }) => t('business.modules.helpdesk'), behindBusinessLock: true },
  HelpdeskTicket: { title: ({ t }, { subject }) => subject || t('helpdeskList.ticket'), behindBusinessLock: true },
  CrmList: { title: ({ t }) => t('business.modules.crm'), behindBusinessLock: true },
  CopywriterList: { title: ({ t }) => t('business.modules.copywriter'), behindBusinessLock: true },
  AiSettingsMobile: { title: ({ t }) => t('aiSettings.title'), behindBusinessLock: true },
  ChatbotSettings: { title: ({ t }) => t('chatbot.title'), behindBusinessLock: true },
  AgendaList: { title: ({ t }) => t('agenda.title'), behindBusinessLock: true },
  Conferences: { title: ({ t }) => t('conf.title'), behindBusinessLock: true },
  SignList: { title: ({ t }) => t('sign.title'), behindBusinessLock: true },
  SignCreate: { title: ({ t }) => t('sign.newEnvelope'), behindBusinessLock: true },
  SignDetail: { title: (_, { title }) => title, behindBusinessLock: true },
  Attendance: { title: ({ t }) => t('attendance.title') },
  AttendanceLeaves: { title: ({ t }) => t('attendance.myLeaves') },
  AttendanceAbsences: { title: ({ t }) => t('attendance.absentDaysTitle') },
  Tasks: { title: ({ t }) => t('tasks.title') },
  TeamGroups: { title: ({ t }) => t('teamGroups.title'), behindBusinessLock: true },
  AnalyticsDashboard: { title: () => 'Tableau de bord', behindBusinessLock: true },
  CrmDealDetail: { title: (_, { dealTitle }) => dealTitle || 'Dossier', behindBusinessLock: true },
  ContactsList: { title: () => 'Contacts', behindBusinessLock: true },
  JoinTeam: { title: ({ t }) => t('joinTeam.title') },
  ContactPlatform: { title: ({ t }) => t('contactPlatform.title') },
  DevisList: { title: ({ t }) => t('devisList.title'), behindBusinessLock: true },
  DevisDetail: { title: ({ t }, { quoteNumber }) => quoteNumber || t('devisDetail.title'), behindBusinessLock: true },
  ErpWebView: { title: () => 'ERP', headerShown: false, behindBusinessLock: true },
  CeeWebView: { title: () => 'CEE', headerShown: false, behindBusinessLock: true },
  MprWebView: { title: () => "MaPrimeRénov'", headerShown: false, behindBusinessLock: true },
  TradingWebView: { title: () => 'Trading IA', headerShown: false, behindBusinessLock: true },
  TradingSalons: { title: () => 'Trading' },
  BackofficeWebView: { title: () => 'Back-office', behindBusinessLock: true },
  ErpDocuments: { title: () => 'Documents ERP', behindBusinessLock: true },
  ErpDocumentDetail: { title: (_, { docNumber }) => docNumber, behindBusinessLock: true },
  Sequences: { title: () => 'Séquences email', behindBusinessLock: true },
  SequenceDetail: { title: (_, { seqName }) => seqName, behindBusinessLock: true },
  ArticlesList: { title: () => 'Articles', behindBusinessLock: true },
  ArticleDetail: { title: (_, { articleName }) => articleName, behindBusinessLock: true },
  CrmContactDetail: { title: (_, { contactName }) => contactName || 'Contact', behindBusinessLock: true },
  AccountRecovery: { title: ({ t }) => t('accountRecovery.title'), ...withoutWayBack },
  JoinByCode: { title: ({ t }) => t('nav.joinByCode') },
  ActiveSignals: { title: ({ t }) => t('nav.activeSignals') },
  FlightAssistant: { title: ({ t }) => t('nav.flightAssistant') },
  LiveTranslate: { title: ({ t }) => t('nav.liveTranslate') },
  LiveTranslateHistory: { title: ({ t }) => t('nav.liveTranslateHistory') },
  LiveTranslateDetail: { title: ({ t }) => t('nav.liveTranslateHistory') },
  Transit: { title: ({ t }) => t('nav.transit') },
  Photos: { title: ({ t }, { title }) => `${t('nav.photos')} — ${isolated(title)}` },
  CreateAlbum: { title: ({ t }) => t('nav.createAlbum') },
  AlbumViewer: { title: (_, { title }) => title },
  AppCamera: { headerShown: false },
  AppsHub: { title: ({ t }) => t('appsHub.title') },
  NutritionHome: { title: () => 'Nutrition & Santé' },
  NutritionChat: { title: () => 'Coach IA' },
  NutritionMealLog: { title: () => 'Journal alimentaire' },
  NutritionBloodAnalysis: { title: () => 'Analyses de sang' },
  NutritionBodyPhoto: { title: () => 'Photos corporelles' },
  NutritionDrinks: { title: () => 'Boissons naturelles', headerShown: false },
  NutritionSupplements: { title: () => 'Suppléments & Vitamines' },
  NutritionDietPlan: { title: () => 'Plan de régime' },
  NutritionFoodDatabase: { headerShown: false },
  NutritionBoussoleSante: { headerShown: false },
  NutritionDoctor: { headerShown: false },
  NutritionProfile: { title: () => 'Mon profil nutritionnel' },
  NutritionCheckIn: { title: () => 'Check-in quotidien' },
  NutritionStats: { title: () => 'Mes statistiques' },
  NutritionCoachNotes: { title: ({ t }) => t('nutrition.coachNavNotes'), headerShown: false },
  NutritionProgram: { title: () => 'Mon programme' },
  NutritionSessions: { title: () => 'Mes sessions' },
  NutritionCoachFormation: { title: ({ t }) => t('nutrition.coachNavFormation') },
  NutritionCoachSelection: { title: ({ t }) => t('nutrition.coachNavSelection') },
  NutritionCoachProfile: { title: ({ t }) => t('nutrition.coachNavProfile') },
  NutritionCoachRating: { title: ({ t }) => t('nutrition.coachRatingTitleNew') },
  NutritionCoachBioEdit: { title: ({ t }) => t('nutrition.coachNavBio') },
  NutritionCoachApplication: { title: ({ t }) => t('nutrition.coachNavApply') },
  NutritionCoachApplicationStatus: { title: ({ t }) => t('nutrition.coachNavStatus') },
};

export const signedOutRoutes: RouteTable<SignedOutRoutes> = {
  Welcome: {},
  Login: {},
  LoginOtherDevice: { title: ({ t }) => t('nav.loginOtherDevice'), headerShown: true },
  ForgotPassword: { title: ({ t }) => t('nav.forgotPassword'), headerShown: true },
};

export function routeTitle({ name, params }: { name: RouteName; params?: object }, texts: Texts): string | undefined {
  const { title } = { ...signedInRoutes, ...signedOutRoutes }[name] as RouteOptions<object>;
  return title?.(texts, params ?? {});
}

export function isBehindBusinessLock({ name, params }: { name: string; params?: object }): boolean {
  if (!Object.hasOwn(signedInRoutes, name)) return false;
  const { behindBusinessLock } = (signedInRoutes as Record<string, RouteOptions<object | undefined>>)[name]!;
  return typeof behindBusinessLock === 'function' ? behindBusinessLock(params) : behindBusinessLock === true;
}
