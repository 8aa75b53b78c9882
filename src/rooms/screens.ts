import type { ScreenTable } from '@/core/navigation/screenTable';

export const roomScreens = {
  Rooms: async () => (await import('./RoomsScreen')).RoomsScreen,
  AddTicket: async () => (await import('./entry/AddTicketScreen')).AddTicketScreen,
  FlightBrowser: async () => (await import('./entry/FlightBrowserScreen')).FlightBrowserScreen,
  Invite: async () => (await import('./entry/InviteScreen')).InviteScreen,
  JoinByCode: async () => (await import('./entry/JoinByCodeScreen')).JoinByCodeScreen,
  GroupsList: async () => (await import('./GroupsListScreen')).GroupsListScreen,
  CreateGroup: async () => (await import('./entry/CreateGroupScreen')).CreateGroupScreen,
  GroupChat: async () => (await import('./GroupChatScreen')).GroupChatScreen,
  RoomSettings: async () => (await import('./settings/RoomSettingsScreen')).RoomSettingsScreen,
  NearbyRooms: async () => (await import('./nearby/NearbyRoomsScreen')).NearbyRoomsScreen,
  PeopleNearby: async () => (await import('./nearby/PeopleNearbyScreen')).PeopleNearbyScreen,
  RoomJoinRequests: async () => (await import('./nearby/RoomJoinRequestsScreen')).RoomJoinRequestsScreen,
  KnownRoomMembers: async () => (await import('./members/KnownRoomMembersScreen')).KnownRoomMembersScreen,
  RoomAllMembers: async () => (await import('./members/RoomAllMembersScreen')).RoomAllMembersScreen,
  ActiveSignals: async () => (await import('./signals/ActiveSignalsScreen')).ActiveSignalsScreen,
  FlightAssistant: async () => (await import('./assistant/FlightAssistantScreen')).FlightAssistantScreen,
  Photos: async () => (await import('./gallery/PhotosScreen')).PhotosScreen,
  CreateAlbum: async () => (await import('./albums/CreateAlbumScreen')).CreateAlbumScreen,
  AlbumViewer: async () => (await import('./albums/AlbumViewerScreen')).AlbumViewerScreen,
} satisfies ScreenTable;
