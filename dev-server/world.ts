import type { AuthUser, BusinessAdmin } from '../src/core/api/records/account';
import type { DayItems } from '../src/business/analytics/records';
import type { ChatMessage, ConversationType } from '../src/core/api/records/chat';

export interface UserRecord extends AuthUser {
  date_of_birth: string | null;
  password_hash: string | null;
  push_token: string | null;
  /** Seeded people can write and answer by themselves. */
  seeded: boolean;
}

/** A company in the back office; the app sees it without the password. */
export interface AdminRecord extends BusinessAdmin {
  modules: string[];
  email: string | null;
  company_name: string;
  tax_id: string | null;
  entity_type: string | null;
  city: string | null;
  password_hash: string | null;
}

export interface RoomRecord {
  id: number;
  title: string;
  date: string;
  end_date: string | null;
  context_type: string;
  created_by: number | null;
  created_at: string;
  /** Member id to the role in the room: "passenger", "guest", "owner" … */
  members: Map<number, string>;
  /** The owner settings, in the service's own field names. */
  settings: Record<string, unknown>;
}

/** A conversation outside the home list: two people, or some of a room's members. */
export interface SmallConversation {
  id: number;
  type: 'dm' | 'group';
  members: Set<number>;
  name: string;
  parent_room_id: number | null;
  created_by: number;
  created_at: string;
}

/** What a signal is about: the composer offers it, and each signal message carries its looks. */
interface SignalCategory {
  icon: string;
  color: string;
  /** By language code. */
  label: Record<string, string>;
}

/** Somebody who waits to be let into another user's personal room. */
export interface FollowRequestRecord {
  id: number;
  follower_id: number;
  owner_id: number;
  room_id: number;
}

/** The records that more than one domain reads; each domain keeps the rest to itself. */
export class World {
  readonly users = new Map<number, UserRecord>();
  /** User id to the reason, which may be null. */
  readonly bans = new Map<number, string | null>();
  /** The back-office account of a pro user, by user id. */
  readonly admins = new Map<number, AdminRecord>();
  readonly rooms = new Map<number, RoomRecord>();
  readonly conversations = new Map<number, SmallConversation>();
  readonly messages: ChatMessage[] = [];
  /** The shared ones and those that rooms have made for themselves, by id. */
  readonly signalCategories = new Map<number, SignalCategory>();
  /** What a user silenced or put away, and when they came in, by `placeOf`. */
  readonly muted = new Set<string>();
  readonly archived = new Set<string>();
  readonly joinedAt = new Map<string, string>();

  readonly followRequests: FollowRequestRecord[] = [];
  /** Who blocked whom. */
  readonly blocks = new Map<number, Set<number>>();

  /** Users whose next profile answer brings a new token. */
  readonly rotating = new Set<number>();
  /** What other domains add to the number on the app icon. */
  readonly unreadSources: ((userId: number) => number)[] = [];
  /** What other domains know of a company's day; no team members stand for everybody. */
  readonly daySources: ((ownerId: number, day: string, teamMemberIds: number[]) => DayItems)[] = [];
  /** Unread notifications of a company, by type. */
  readonly noticeSources: ((ownerId: number) => Record<string, number>)[] = [];

  private lastId = 1000;

  /** Ids rise through all records, so the order of messages is the order of their ids. */
  nextId(): number {
    this.lastId += 1;
    return this.lastId;
  }

  membersOf(type: ConversationType, id: number): Iterable<number> {
    if (type === 'flight') return this.rooms.get(id)?.members.keys() ?? [];
    const conversation = this.conversations.get(id);
    return conversation?.type === type ? conversation.members : [];
  }

  isMember(userId: number, type: ConversationType, id: number): boolean {
    if (type === 'flight') return this.rooms.get(id)?.members.has(userId) ?? false;
    const conversation = this.conversations.get(id);
    return conversation?.type === type && conversation.members.has(userId);
  }

  /** Whether one of the two blocked the other. */
  areApart(one: number, other: number): boolean {
    return Boolean(this.blocks.get(one)?.has(other) || this.blocks.get(other)?.has(one));
  }

  /** One user's place in one conversation. */
  placeOf(userId: number, type: ConversationType, id: number): string {
    return `${userId}:${type}:${id}`;
  }

  /** What others wrote since the user came in and the user has not read. */
  unreadCount(userId: number, type: ConversationType, id: number): number {
    const since = this.joinedAt.get(this.placeOf(userId, type, id)) ?? '';
    return this.messages.filter(
      (message) =>
        message.room_id === id &&
        message.room_type === type &&
        message.sender_id !== userId &&
        !message.deleted_at &&
        message.created_at >= since &&
        !message.read_by?.some((reader) => reader.user_id === userId),
    ).length;
  }
}
