/*
 * Holds the rules and actions for chat messages: where a place is valid, who may see or write, and
 * what happens when a message is posted, copied, reacted to, read, deleted or, for a signal,
 * helped with and resolved. An action first finds its message or checks the place, then changes
 * the record in world.messages and finally sends the new state to the conversation. Refusals are
 * thrown before the first change, so a refused action leaves the records as they were. Each
 * service has one talk object, which keeps the list of listeners for new messages.
 */
import type { ChatMessage, ConversationType, MessageMetadata, MessageType } from '../../../src/core/api/records/chat';
import { missing } from '../../fields';
import { Refusal, type Service } from '../../service';
import type { World } from '../../world';

const MESSAGE_TYPES: MessageType[] = ['text', 'image', 'video', 'voice', 'location', 'file', 'signal'];
const MAX_TEXT = 5000;

export interface Place {
  type: ConversationType;
  id: number;
}

export interface NewMessage {
  type: MessageType;
  content?: string | null;
  metadata?: MessageMetadata | null;
}

export const placeOf = (message: ChatMessage): Place => ({ type: message.room_type, id: message.room_id });

/**
 * Accepts raw input from a query, a body or a socket payload. The id is converted first, so "12"
 * works, while "abc", 1.5, 0 and a missing value are refused.
 */
export function readPlace(fields: { roomType?: unknown; roomId?: unknown }): Place {
  const type = fields.roomType as ConversationType;
  const id = Number(fields.roomId);
  if (!['flight', 'dm', 'group'].includes(type)) throw missing('roomType');
  if (!Number.isInteger(id) || id <= 0) throw missing('roomId');
  return { type, id };
}

export function requireMember(world: World, userId: number, { type, id }: Place): void {
  if (!world.isMember(userId, type, id)) throw new Refusal(403, 'Tu ne fais pas partie de cette conversation');
}

/** A message that the user may see. */
export function messageFor(world: World, userId: number, messageId: unknown): ChatMessage {
  // Ids arrive as text from a URL and as numbers from a socket, so both forms are compared.
  const message = world.messages.find(({ id }) => id === messageId || String(id) === messageId);
  if (!message || !world.isMember(userId, message.room_type, message.room_id)) {
    // The answer is the same for an unknown id and for a conversation the user is not in, so it
    // does not tell which of the two applies.
    throw new Refusal(404, 'Message introuvable');
  }
  return message;
}

/**
 * Some rooms are for reading: a person's own feed, and a company's room unless it lets its clients write. Two people
 * of whom one blocked the other no longer write to each other.
 */
export function mayWrite(world: World, userId: number, { type, id }: Place): boolean {
  if (!world.isMember(userId, type, id)) return false;
  if (type === 'dm') return ![...world.membersOf(type, id)].some((other) => world.areApart(userId, other));
  const room = type === 'flight' ? world.rooms.get(id) : undefined;
  // Tested before the creator's exemption below, so an archived or paused room is closed to its
  // creator as well.
  if (room?.settings.archived_at || room?.settings.paused_at) return false;
  // Groups have no room record here, so any member may write in them.
  if (!room || room.created_by === userId) return true;
  if (room.context_type === 'personal') return false;
  // Clients write in a business room only when the setting is exactly true; an unset one keeps it
  // closed. Remaining kinds of room are open to their members.
  return room.context_type !== 'business' || room.settings.clients_can_post_in_main === true;
}

function checked(world: World, { type, content, metadata }: NewMessage): Required<NewMessage> {
  if (!MESSAGE_TYPES.includes(type)) throw new Refusal(400, 'Type de message inconnu');
  if (content !== undefined && content !== null && typeof content !== 'string') throw new Refusal(400, 'Contenu invalide');
  if (type === 'location') {
    const { latitude, longitude } = metadata ?? {};
    if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) throw new Refusal(400, 'Position invalide');
    // Only the two coordinates are kept; other metadata and any content are dropped. Returning
    // here also spares a location the check for empty text. Coordinates sent as strings have
    // already been refused, as Number.isFinite does not convert.
    return { type, content: null, metadata: { latitude, longitude } };
  }
  // Length is measured after trimming, so 5000 characters with spaces around them still pass.
  // Images, files and voice messages need content too, not only text.
  const text = (content ?? '').trim();
  if (!text) throw new Refusal(400, 'Le message est vide');
  if (text.length > MAX_TEXT) throw new Refusal(400, 'Le message est trop long');
  if (type !== 'signal') return { type, content: text, metadata: metadata ?? null };
  const category = world.signalCategories.get(Number(metadata?.vignetteCategoryId));
  if (!category) throw new Refusal(400, 'Catégorie de signal inconnue');
  // The category is spread last, so its stored fields replace any of the same name sent by the
  // client.
  return { type, content: text, metadata: { ...metadata, ...category } };
}

/** Keeps a message without checks and tells nobody: for the seed. */
export function store(world: World, { type, id }: Place, senderId: number, said: NewMessage, at: number): ChatMessage {
  const message: ChatMessage = {
    id: world.nextId(),
    room_id: id,
    room_type: type,
    sender_id: senderId,
    type: said.type,
    content: said.content ?? null,
    metadata: said.metadata ?? null,
    deleted_at: null,
    created_at: new Date(at).toISOString(),
    reactions: [],
    comment_count: 0,
    read_by: [],
    ...(said.type === 'signal' ? { helpers: [], resolved_at: null } : {}),
  };
  // Appending keeps the array in the order of storing, which the paging in messages.ts relies on
  // when it slices by position.
  world.messages.push(message);
  return message;
}

export type Talk = ReturnType<typeof createTalk>;

/**
 * Ties one talk to each service, so modules that call talkOf share the same listeners. The weak
 * keys let a talk disappear together with its service.
 */
const talks = new WeakMap<Service, Talk>();

/** Everything that happens to messages, whoever starts it; those who joined the conversation hear of it. */
export function talkOf(service: Service): Talk {
  const talk = talks.get(service) ?? createTalk(service);
  talks.set(service, talk);
  return talk;
}

function createTalk(service: Service) {
  const { world } = service;
  const listeners: ((message: ChatMessage) => void)[] = [];

  const tell = (message: ChatMessage, event: string, payload: unknown) =>
    service.toConversation(message.room_type, message.room_id, event, payload);

  return {
    /** Called with each message that is written. */
    onMessage: (listener: (message: ChatMessage) => void) => void listeners.push(listener),

    mayWrite: (userId: number, place: Place) => mayWrite(world, userId, place),

    post(place: Place, senderId: number, said: NewMessage): ChatMessage {
      requireMember(world, senderId, place);
      if (!mayWrite(world, senderId, place)) throw new Refusal(403, 'Tu ne peux pas écrire dans ce salon');
      // The content is checked before store runs, so an invalid message is neither kept nor
      // announced. The stored message carries the cleaned content, not the raw input.
      const message = store(world, place, senderId, checked(world, said), service.now());
      tell(message, 'message:new', message);
      // Listeners run in the order they were added, after the conversation has heard of the
      // message. They belong to post alone: copies and seeded messages do not reach them.
      for (const listener of listeners) listener(message);
      return message;
    },

    /** A copy of what somebody has written or of a contact card, checked when it was made. */
    postCopy(place: Place, senderId: number, said: NewMessage): ChatMessage {
      // Neither membership nor the right to write is tested here, so the caller has to settle both
      // first.
      const message = store(world, place, senderId, said, service.now());
      tell(message, 'message:new', message);
      return message;
    },

    react(userId: number, messageId: unknown, emoji: unknown): void {
      const message = messageFor(world, userId, messageId);
      if (message.deleted_at) throw new Refusal(409, 'Ce message a été supprimé');
      message.reactions = toggleReaction(message.reactions, userId, emoji);
      tell(message, 'message:reaction_update', { messageId: message.id, reactions: message.reactions });
    },

    remove(userId: number, messageId: unknown): void {
      const message = messageFor(world, userId, messageId);
      if (message.sender_id !== userId) throw new Refusal(403, 'Ce message n’est pas le tien');
      // The record stays in the list as an empty shell, so its id and place in the conversation
      // survive while its words and metadata are gone.
      Object.assign(message, { deleted_at: new Date(service.now()).toISOString(), content: null, metadata: null });
      tell(message, 'message:deleted', { messageId: message.id });
    },

    read(userId: number, place: Place): void {
      requireMember(world, userId, place);
      const { display_name, avatar_url = null } = world.users.get(userId)!;
      for (const message of world.messages) {
        // Senders are not listed as readers of their own messages.
        if (message.room_id !== place.id || message.room_type !== place.type || message.sender_id === userId) continue;
        message.read_by ??= [];
        // Keeps one entry per reader however often the conversation is opened.
        if (message.read_by.some((reader) => reader.user_id === userId)) continue;
        message.read_by.push({ user_id: userId, display_name, avatar_url });
      }
      // Sent even when no message was newly marked, since it also carries the time of this visit.
      service.toConversation(place.type, place.id, 'message:read_update', {
        roomId: place.id,
        roomType: place.type,
        userId,
        displayName: display_name,
        avatarUrl: avatar_url,
        lastReadAt: new Date(service.now()).toISOString(),
      });
    },

    /** Offers help, or takes the offer back. */
    help(userId: number, messageId: unknown): void {
      const signal = openSignal(world, userId, messageId);
      if (signal.sender_id === userId) throw new Refusal(409, 'C’est ton propre signal');
      // A shorter list shows that the user was already helping, which makes this call a
      // withdrawal. With helpers 4 and 9, a call by 9 leaves 4, and a call by 5 gives 4, 9, 5.
      const others = signal.helpers!.filter((helper) => helper.user_id !== userId);
      signal.helpers =
        others.length < signal.helpers!.length
          ? others
          : [...others, { user_id: userId, display_name: world.users.get(userId)!.display_name }];
      tell(signal, 'signal:helpers_update', { messageId: signal.id, helpers: signal.helpers });
    },

    resolve(userId: number, messageId: unknown, helperUserIds: unknown): void {
      const signal = openSignal(world, userId, messageId);
      if (signal.sender_id !== userId) throw new Refusal(403, 'Ce signal n’est pas le tien');
      const chosen = Array.isArray(helperUserIds) ? helperUserIds : [];
      // Starting from the helpers means that only people who offered can be rewarded, and each
      // just once: with helpers 4 and 9, a choice of 9, 9, 12 rewards 9 alone. Anything other than
      // an array rewards nobody.
      const awardedTo = signal.helpers!.map((helper) => helper.user_id).filter((id) => chosen.includes(id));
      for (const id of awardedTo) {
        const helper = world.users.get(id)!;
        helper.croquettes_count = (helper.croquettes_count ?? 0) + 1;
      }
      // From now on openSignal refuses this signal, so the reward cannot be given a second time.
      signal.resolved_at = new Date(service.now()).toISOString();
      // A helper learns of the reward wherever in the app.
      service.realtime
        .to([`${signal.room_type}:${signal.room_id}`, ...awardedTo.map((id) => `user:${id}`)])
        .emit('signal:resolved', { messageId: signal.id, resolvedAt: signal.resolved_at, awardedTo });
    },
  };
}

/**
 * Shared gate for help and resolve. Past it, helpers is certain to be present, because store gives
 * that list to every signal, and this is what the non-null assertions in both methods rest on.
 */
function openSignal(world: World, userId: number, messageId: unknown): ChatMessage {
  const signal = messageFor(world, userId, messageId);
  if (signal.type !== 'signal' || signal.deleted_at) throw new Refusal(404, 'Signal introuvable');
  if (signal.resolved_at) throw new Refusal(409, 'Ce signal est déjà résolu');
  return signal;
}

/** Who has reacted with that emoji already takes the reaction back. */
export function toggleReaction(reactions: ChatMessage['reactions'], userId: number, emoji: unknown): ChatMessage['reactions'] {
  // The length counts UTF-16 units, not visible signs, so the limit of 16 leaves room for emoji
  // joined from several parts.
  if (typeof emoji !== 'string' || !emoji || emoji.length > 16) throw new Refusal(400, 'Réaction inconnue');
  const present = reactions.find((reaction) => reaction.emoji === emoji)?.user_ids ?? [];
  const user_ids = present.includes(userId) ? present.filter((id) => id !== userId) : [...present, userId];
  const others = reactions.filter((reaction) => reaction.emoji !== emoji);
  // Builds a new array and leaves the old one alone. If users 1 and 2 gave 👍, a call by 2 leaves a
  // count of 1, and a further call by 1 removes the entry. An emoji that changes moves to the end
  // of the list.
  return user_ids.length > 0 ? [...others, { emoji, count: user_ids.length, user_ids }] : others;
}
