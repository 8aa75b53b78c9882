import type { RunningService } from '../dev-server';
import type { Routes } from '../src/core/navigation/routes';

type Stops = { [Name in keyof Routes]?: (service: RunningService, userId: number) => Routes[Name] };

const nothing = () => undefined;

function firstRoom({ world }: Pick<RunningService, 'world'>, userId: number) {
  const room = [...world.rooms.values()].find(({ members }) => members.has(userId));
  if (!room) throw new Error('This person is in no room');
  return { roomId: room.id, flightNumber: room.title, flightDate: room.date, contextType: room.context_type };
}

export const signedOutStops = [
  'Welcome',
  'Welcome > welcome.start',
  'Welcome > welcome.alreadyHaveAccount',
  'Welcome > welcome.alreadyHaveAccount > loginOtherDevice.forgotPassword',
];

/** What the tour opens each screen with. */
export const tourStops: Stops = {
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
  Profile: nothing,
  AppsHub: nothing,
  BusinessApps: nothing,
  BusinessCreatePro: nothing,
  BusinessReconnectPro: nothing,
  BusinessSetPassword: nothing,
  BusinessCabinetHome: nothing,
};
