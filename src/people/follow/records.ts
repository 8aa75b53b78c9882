import { count, flag, id, maybe, type Of, orNull, otherId, record, text } from '@/core/api/shapes';

/** The personal feed room of a user, as others follow it. */
type FollowRoom = Of<typeof FollowRoom>;
const FollowRoom = record({
  id,
  flightNumber: text,
  flightDate: text,
});

/** How the user stands to another user's personal feed. */
export type FollowRelation = Of<typeof FollowRelation>;
export const FollowRelation = record({
  isFollowing: flag,
  isPending: flag,
  room: maybe(FollowRoom),
});

/** The user's own personal feed. */
export type FollowLounge = Of<typeof FollowLounge>;
export const FollowLounge = record({
  room: record({ ...FollowRoom.fields, pausedAt: orNull(text) }),
  followersCount: count,
  pendingCount: count,
});

export type FollowRequest = Of<typeof FollowRequest>;
export const FollowRequest = record({
  id,
  follower_id: otherId,
  follower_name: orNull(text),
  follower_avatar_url: orNull(text),
});
