import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import type { ChatMessage, ConversationType, MessageQuote } from '@/core/api/records/chat';
import type { PickedFile } from '@/platform/files/formFile.types';

type None = undefined;

export interface RoomRouteParams {
  roomId: number;
  /**
   * The room's title, also of an event or a group, under the name that the service, its notifications and the places
   * kept on phones have for it. Whoever reads it calls it `title`.
   */
  flightNumber: string;
  flightDate: string;
  endDate?: string | null;
  contextType?: string;
  /** A trading salon, which looks like a group of friends and is none. */
  isSalon?: boolean;
}

export interface CallRouteParams {
  role: 'caller' | 'callee';
  otherUserId: number;
  otherDisplayName: string | null;
  dmRoomId?: number;
  callId?: number;
  autoAccept?: boolean;
}

/** What each signed-in screen is opened with: the contract between screens that never import each other. */
export type SignedInRoutes = {
  Rooms: None;
  OnboardingProfile: None;
  AddTicket: { friendGroupId?: number; selectedFlightNumber?: string } | None;
  FlightBrowser: { date: string };
  Room: RoomRouteParams;
  Profile: None;
  UserProfile: {
    userId: number;
    displayName?: string | null;
    avatarUrl?: string | null;
    role?: string;
    roomId?: number;
    initialQuote?: MessageQuote;
  };
  Wallet: None;
  Discussions: None;
  DmChat: {
    dmRoomId: number;
    otherUserId: number;
    otherDisplayName: string | null;
    otherPreferredLanguage?: string | null;
    otherBubbleColor?: string | null;
    initialQuote?: MessageQuote;
  };
  GroupsList: { roomId: number; flightNumber: string };
  CreateGroup: { roomId: number };
  GroupChat: { groupId: number; groupName: string };
  CreateFriendGroup: None;
  FriendGroupSettings: { roomId: number };
  Invite: {
    roomId: number;
    roomLabel?: string;
    autoGeneratePublic?: boolean;
    continueTo?: Omit<RoomRouteParams, 'roomId'>;
    mode?: string;
  };
  RoomSettings: { roomId: number; initialTab?: string };
  CommentThread: { message: ChatMessage };
  FollowMe: None;
  UserSearch: None;
  ForwardMessage: {
    messageId?: number;
    /** The conversation that the message stands in. */
    place?: { roomType: ConversationType; roomId: number };
    shareContact?: { userId: number; displayName: string | null; avatarUrl: string | null };
    shareText?: string;
  };
  KnownRoomMembers: { roomId: number };
  RoomAllMembers: { roomId: number; title: string };
  DatingProfile: None;
  DatingProfileView: { userId: number };
  DatingDiscover: None;
  DatingRequests: None;
  NearbyRooms: None;
  PeopleNearby: None;
  Shabbat: None;
  RoomJoinRequests: None;
  Call: CallRouteParams;
  CallContacts: None;
  Zindo: None;
  InvoiceDetail: { invoice: unknown };
  BusinessUnlock: None;
  BusinessApps: None;
  BusinessModuleLanding: { moduleKey: string };
  BusinessCreatePro: None;
  BusinessReconnectPro: None;
  BusinessCabinetHome: None;
  BusinessSetPassword: { unlockAfter?: boolean } | None;
  BusinessAccountant: None;
  BusinessCompanyProfile: None;
  InvoicesList: { openGallery?: boolean; capturedPhoto?: PickedFile } | None;
  InvoiceDetailPro: { invoiceId: number };
  InvoicesCamera: None;
  HelpdeskList: None;
  HelpdeskTicket: { ticketId: number; subject: string };
  CrmList: None;
  CopywriterList: None;
  AiSettingsMobile: None;
  ChatbotSettings: None;
  AgendaList: None;
  Conferences: None;
  SignList: None;
  SignCreate: None;
  SignDetail: { envelopeId: number; title: string };
  Attendance: None;
  AttendanceLeaves: None;
  AttendanceAbsences: None;
  Tasks: None;
  TeamGroups: None;
  AnalyticsDashboard: None;
  CrmDealDetail: { dealId: number; dealTitle: string };
  ContactsList: None;
  JoinTeam: None;
  ContactPlatform: None;
  DevisList: None;
  DevisDetail: { quoteId: number; quoteNumber: string };
  ErpWebView: None;
  CeeWebView: None;
  MprWebView: None;
  TradingWebView: None;
  TradingSalons: None;
  BackofficeWebView: { path?: string } | None;
  ErpDocuments: None;
  ErpDocumentDetail: { docId: number; docNumber: string };
  Sequences: None;
  SequenceDetail: { seqId: number; seqName: string };
  ArticlesList: None;
  ArticleDetail: { articleId: number; articleName: string };
  CrmContactDetail: { contactId: number; contactName: string };
  AccountRecovery: None;
  JoinByCode: None;
  ActiveSignals: { roomId: number; flightNumber: string };
  FlightAssistant: { flightNumber: string; flightDate: string; roomId: number };
  LiveTranslate: None;
  LiveTranslateHistory: None;
  LiveTranslateDetail: { conversationId: number };
  Transit: None;
  Photos: {
    roomId: number;
    roomType: ConversationType;
    otherUserId?: number;
    otherDisplayName?: string | null;
    title: string;
  };
  CreateAlbum: { roomId: number; flightNumber: string };
  AlbumViewer: { albumId: number; title: string };
  AppCamera: { cameraType?: 'front' | 'back' } | None;
  AppsHub: None;
  NutritionHome: None;
  NutritionChat: None;
  NutritionMealLog: None;
  NutritionBloodAnalysis: None;
  NutritionBodyPhoto: None;
  NutritionDrinks: None;
  NutritionSupplements: None;
  NutritionDietPlan: None;
  NutritionFoodDatabase: None;
  NutritionBoussoleSante: None;
  NutritionDoctor: None;
  NutritionProfile: None;
  NutritionCheckIn: None;
  NutritionStats: None;
  NutritionCoachNotes: None;
  /** The screen is the dashboard, whatever the programme. */
  NutritionProgram: { programId: number } | None;
  NutritionSessions: None;
  NutritionCoachFormation: None;
  NutritionCoachSelection: None;
  NutritionCoachProfile: { coachUserId: number };
  NutritionCoachRating: { coachUserId: number; coachName: string };
  NutritionCoachBioEdit: None;
  NutritionCoachApplication: None;
  NutritionCoachApplicationStatus: None;
};

export type SignedOutRoutes = {
  Welcome: None;
  Login: None;
  LoginOtherDevice: None;
  ForgotPassword: None;
};

export type Routes = SignedInRoutes & SignedOutRoutes;

export type RouteName = keyof Routes;

/** What a screen receives: its navigation handle and its parameters. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<Routes, Name>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Routes {}
  }
}
