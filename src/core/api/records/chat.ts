/*
 * Declares what a chat exchanges: messages with their quotes, reactions, readers and helpers, and
 * the files and videos picked for sending. Each record is a runtime value from which the type of
 * the same name is derived, so one edit changes both. Smaller records come first because
 * `MessageMetadata` and `ChatMessage` use them while the module loads, and a `const` cannot be
 * read above its declaration.
 */
import {
  byName,
  count,
  id,
  list,
  maybe,
  needed,
  number,
  optional,
  orNull,
  otherId,
  otherwise,
  readBy,
  record,
  text,
  textId,
  word,
  type Of,
} from '../shapes';

export type ConversationType = 'flight' | 'dm' | 'group';

/**
 * This union exists only at compile time: `word<MessageType>()` is given no list of the words, so
 * a string outside the union cannot be told apart when the program runs.
 */
export type MessageType = 'text' | 'image' | 'video' | 'voice' | 'location' | 'file' | 'contact' | 'signal';

export type MessageQuote = Of<typeof MessageQuote>;
export const MessageQuote = record({
  senderName: text,
  content: text,
  type: otherwise(text, 'text'),
});

export type MessageReaction = Of<typeof MessageReaction>;
export const MessageReaction = record({
  emoji: needed(text),
  count,
  user_ids: list(number),
});

export type MessageReader = Of<typeof MessageReader>;
export const MessageReader = record({
  user_id: id,
  display_name: orNull(text),
  avatar_url: orNull(text),
});

export type SignalHelper = Of<typeof SignalHelper>;
export const SignalHelper = record({
  user_id: id,
  display_name: orNull(text),
});

/** "#" and six hexadecimal digits: others are added behind them. */
export const Colour = readBy((value) => (typeof value === 'string' && /^#[\da-f]{6}$/i.test(value) ? value : undefined));

/** What each type of message carries beside its content; written by other people's phones, so nothing is certain. */
export type MessageMetadata = Of<typeof MessageMetadata>;
/**
 * One record serves all the message types, so a given message fills only some of the fields. A
 * length has two possible names, `durationSec` and `durationSeconds`, so a reader has to look for
 * both.
 */
export const MessageMetadata = record({
  quote: optional(MessageQuote),
  caption: optional(text),
  width: optional(number),
  height: optional(number),
  receiptTag: optional(text),
  albumId: optional(textId),
  albumIndex: optional(number),
  albumTotal: optional(number),
  posterUrl: maybe(text),
  durationSec: optional(number),
  durationSeconds: optional(number),
  transcript: optional(text),
  latitude: optional(number),
  longitude: optional(number),
  contactUserId: optional(id),
  displayName: maybe(text),
  avatarUrl: maybe(text),
  vignetteCategoryId: optional(id),
  icon: optional(text),
  color: optional(Colour),
  label: optional(byName(text)),
});

export type ChatMessage = Of<typeof ChatMessage>;
/**
 * Sorting by id alone puts entries still being sent before the service's messages, for example -1
 * before 120, so showing them last needs more than the id.
 */
export const ChatMessage = record({
  /** Positive and rising for the service's messages, negative for entries that this phone is still sending. */
  id,
  room_id: otherId,
  room_type: word<ConversationType>(),
  sender_id: otherId,
  type: word<MessageType>(),
  content: orNull(text),
  metadata: orNull(MessageMetadata),
  deleted_at: orNull(text),
  created_at: text,
  reactions: list(MessageReaction),
  comment_count: count,
  read_by: optional(list(MessageReader)),
  helpers: optional(list(SignalHelper)),
  resolved_at: maybe(text),
  local_status: optional(word<'sending' | 'sent' | 'failed'>()),
});

export type PickedFile = Of<typeof PickedFile>;
export const PickedFile = record({
  uri: needed(text),
  name: needed(text),
  mimeType: needed(text),
});

export type PendingVideo = Of<typeof PendingVideo>;
export const PendingVideo = record({
  url: needed(text),
  posterUrl: orNull(text),
  durationSec: count,
  width: count,
  height: count,
});
