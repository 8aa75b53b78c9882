import type { RunningService } from '../dev-server';
import { contactsOf, dealsOf } from '../dev-server/domains/business/shared/clients';
import { envelopesOf } from '../dev-server/domains/business/signatures';
import { quotesOf } from '../dev-server/domains/business/quotes';
import { applicationsOf } from '../dev-server/domains/nutrition/coaching/applications';
import { reportsOf } from '../dev-server/domains/nutrition/coaching/followUp';
import type { Routes } from '../src/core/navigation/routes';

type Stops = { [Name in keyof Routes]?: (service: RunningService, userId: number) => Routes[Name] };

const nothing = () => undefined;

function firstRoom({ world }: Pick<RunningService, 'world'>, userId: number) {
  const room = [...world.rooms.values()].find(({ members }) => members.has(userId));
  if (!room) throw new Error('This person is in no room');
  return { roomId: room.id, flightNumber: room.title, flightDate: room.date, contextType: room.context_type };
}

/** The welcome party's room is full of photos, and everybody may be a guest there. */
const party = ({ world }: RunningService) => {
  const room = [...world.rooms.values()].find(({ settings }) => settings.join_code === 'BIENVENUE')!;
  for (const id of world.users.keys()) if (!room.members.has(id)) room.members.set(id, 'guest');
  return room;
};

export const signedOutStops = [
  'Welcome',
  'Welcome > welcome.start',
  'Welcome > welcome.alreadyHaveAccount',
  'Welcome > welcome.alreadyHaveAccount > loginOtherDevice.forgotPassword',
];

const personStops = {
  OnboardingProfile: nothing,
  AccountRecovery: nothing,
  Rooms: nothing,
  AddTicket: nothing,
  FlightBrowser: (service, userId) => ({ date: firstRoom(service, userId).flightDate }),
  Invite: firstRoom,
  JoinByCode: nothing,
  Room: firstRoom,
  RoomSettings: ({ world }, userId) => {
    const event = [...world.rooms.values()].find(
      ({ context_type, members }) => context_type === 'other' && members.has(userId),
    );
    return { roomId: event?.id ?? firstRoom({ world }, userId).roomId };
  },
  NearbyRooms: nothing,
  PeopleNearby: nothing,
  RoomJoinRequests: nothing,
  CommentThread: ({ world }, userId) => {
    const message = world.messages.find(({ comment_count, sender_id }) => comment_count && sender_id !== userId);
    return { message: message! };
  },
  ForwardMessage: () => ({ shareText: 'Bonjour' }),
  GroupsList: firstRoom,
  CreateGroup: firstRoom,
  GroupChat: ({ world }, userId) => {
    const id = world.nextId();
    const [room] = [...world.rooms.values()].filter(({ members }) => members.has(userId));
    const group = { id, type: 'group' as const, members: new Set(room!.members.keys()), name: 'Taxi vers Paris' };
    const created_at = new Date().toISOString();
    world.conversations.set(id, { ...group, parent_room_id: room!.id, created_by: userId, created_at });
    return { groupId: id, groupName: group.name };
  },
  KnownRoomMembers: firstRoom,
  RoomAllMembers: (service, userId) => {
    const { roomId, flightNumber } = firstRoom(service, userId);
    return { roomId, title: flightNumber };
  },
  ActiveSignals: firstRoom,
  FlightAssistant: firstRoom,
  CreateAlbum: (service) => ({ roomId: party(service).id, flightNumber: party(service).title }),
  Photos: (service) => ({ roomId: party(service).id, roomType: 'flight', title: party(service).title }),
  Profile: nothing,
  Wallet: nothing,
  CallContacts: nothing,
  Call: () => ({ role: 'callee', callId: 1, otherUserId: 2, otherDisplayName: 'Léa' }),
  DatingProfile: nothing,
  DatingProfileView: () => ({ userId: 4 }),
  DatingDiscover: nothing,
  DatingRequests: nothing,
  UserProfile: ({ world }) => ({ userId: 9, displayName: world.users.get(9)!.display_name, avatarUrl: null, role: 'passenger' }),
  Discussions: nothing,
  CreateFriendGroup: nothing,
  FriendGroupSettings: ({ world }, userId) => {
    const group = [...world.rooms.values()].find((room) => room.settings.family_mode_enabled && room.members.has(userId));
    return { roomId: group!.id };
  },
  FollowMe: nothing,
  UserSearch: nothing,
  ContactPlatform: nothing,
  DmChat: ({ world }, userId) => {
    const chat = [...world.conversations.values()].find(({ type, members }) => type === 'dm' && members.has(userId))!;
    const other = world.users.get([...chat.members].find((id) => id !== userId)!)!;
    const { id: otherUserId, display_name, bubble_color, preferred_language } = other;
    return {
      dmRoomId: chat.id,
      otherUserId,
      otherDisplayName: display_name,
      otherBubbleColor: bubble_color,
      otherPreferredLanguage: preferred_language,
    };
  },
  AppsHub: nothing,
  Transit: nothing,
  Zindo: nothing,
  LiveTranslate: nothing,
  LiveTranslateHistory: nothing,
  Shabbat: nothing,
} satisfies Stops;

/** Screens of a company, which its owner opens. */
export const companyStops = {
  BusinessApps: nothing,
  BusinessCreatePro: nothing,
  BusinessReconnectPro: nothing,
  BusinessSetPassword: nothing,
  BusinessCabinetHome: nothing,
  BusinessAccountant: nothing,
  BusinessCompanyProfile: nothing,
  BusinessModuleLanding: () => ({ moduleKey: 'crm' }),
  InvoicesList: nothing,
  HelpdeskList: nothing,
  ErpDocuments: nothing,
  TeamGroups: nothing,
  AgendaList: nothing,
  Conferences: nothing,
  CopywriterList: nothing,
  AiSettingsMobile: nothing,
  ChatbotSettings: nothing,
  AnalyticsDashboard: nothing,
  Sequences: nothing,
  ArticlesList: nothing,
  JoinTeam: nothing,
  Attendance: nothing,
  AttendanceLeaves: nothing,
  AttendanceAbsences: nothing,
  Tasks: nothing,
  TradingSalons: nothing,
  BackofficeWebView: nothing,
  CrmList: nothing,
  CrmDealDetail: ({ service }, userId) => {
    const { id, title } = dealsOf(service).of(userId)[0]!;
    return { dealId: id, dealTitle: title };
  },
  ContactsList: nothing,
  CrmContactDetail: ({ service }, userId) => ({ contactId: contactsOf(service).of(userId)[2]!.id, contactName: 'Noa Levi' }),
  DevisList: nothing,
  DevisDetail: ({ service }, userId) => {
    const { id, quote_number } = quotesOf(service).stored.of(userId)[0]!;
    return { quoteId: id, quoteNumber: quote_number };
  },
  SignList: nothing,
  SignCreate: nothing,
  SignDetail: ({ service }, userId) => {
    const { id, title } = envelopesOf(service).stored.of(userId)[0]!;
    return { envelopeId: id, title };
  },
} satisfies Stops;

const nutritionStops = {
  NutritionHome: nothing,
  NutritionMealLog: nothing,
  NutritionCheckIn: nothing,
  NutritionStats: nothing,
  NutritionSessions: nothing,
  NutritionProfile: nothing,
  NutritionBloodAnalysis: nothing,
  NutritionBodyPhoto: nothing,
  NutritionDoctor: nothing,
  NutritionSupplements: nothing,
  NutritionDrinks: nothing,
  NutritionDietPlan: nothing,
  NutritionFoodDatabase: nothing,
  NutritionBoussoleSante: nothing,
  NutritionChat: nothing,
  NutritionCoachNotes: ({ service }, userId) => {
    reportsOf(service).add(userId, {
      period_start: '2026-06-01',
      period_end: '2026-06-07',
      coach_name: 'Mehdi Benali',
      notes: 'Belle semaine. Garde le petit-déjeuner salé.',
      report_data: {
        summary: { avg_calories: 1840, avg_protein: 92, total_meals: 19 },
        check_ins: [{ check_in_date: '2026-06-03', weight_kg: 79.5 }],
        activities: [{ activity_type: 'sport_collectif', total_minutes: 95, sessions: 2 }],
      },
    });
  },
  NutritionCoachSelection: nothing,
  NutritionCoachProfile: () => ({ coachUserId: 18 }),
  NutritionCoachRating: () => ({ coachUserId: 18, coachName: 'Mehdi Benali' }),
  NutritionCoachFormation: nothing,
  NutritionCoachApplication: nothing,
  NutritionCoachApplicationStatus: ({ service }, userId) => {
    applicationsOf(service).set(userId, {
      status: 'rejected',
      review_note: 'La photo de votre carte est illisible.',
      first_name: 'Marie',
      last_name: 'Dupont',
      professional_email: 'marie.dupont@exemple.fr',
      phone: '+33612345678',
      applied_at: '2026-06-01T08:00:00Z',
      reviewed_at: '2026-06-02T15:30:00Z',
      qualification_types: ['dieteticien', 'coach_sportif'],
      has_id_card: false,
      has_electricity_bill: true,
      has_diploma: true,
    });
  },
  NutritionCoachBioEdit: nothing,
} satisfies Stops;

const allStops = { ...personStops, ...companyStops, ...nutritionStops };

export type TourStop = keyof typeof allStops;

/** What the tour opens each screen with. */
export const tourStops: Stops = allStops;
