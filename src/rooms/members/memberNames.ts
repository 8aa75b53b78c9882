import type { RoomMember } from '@/core/api/records/rooms';

type Person = Pick<RoomMember, 'id' | 'display_name' | 'avatar_url'>;

/** In lists of people, whose pictures already tell that these are people. */
export const nameOrId = ({ id, display_name }: Pick<Person, 'id' | 'display_name'>): string => display_name || `#${id}`;

/** What the profile of somebody met in this room opens with. */
export const profileOf = ({ id, display_name, avatar_url }: Person, roomId: number) => ({
  userId: id,
  displayName: display_name,
  avatarUrl: avatar_url,
  roomId,
});
