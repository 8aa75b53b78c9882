/*
 * Creates small groups inside a room, lists the caller's own and names their members. They are
 * kept in world.conversations among the other conversations and belong to their room through
 * parent_room_id alone. Creating and listing check membership of the parent room, while the member
 * list checks membership of the group itself.
 */
import type { RoomGroup } from '../../../src/core/api/records/rooms';
import { trimmedField } from '../../fields';
import { memberRoom } from '../../membership';
import { Refusal, type Service } from '../../service';
import type { SmallConversation } from '../../world';
import { publicUser } from '../accounts/accounts';

const NAME_LENGTH = 60;

/** The sub-groups of a room: some of its members among themselves. */
export function groups(service: Service): void {
  const { world } = service;

  service.route('POST', '/room-groups', 'user', (call) => {
    const { parentRoomId, memberIds } = call.body;
    const name = trimmedField(call.body, 'name', NAME_LENGTH);
    const room = memberRoom(service, call, parentRoomId);
    if (!Array.isArray(memberIds) || memberIds.length === 0)
      throw new Refusal(400, 'Un sous-groupe a au moins un autre membre');
    // Ids are compared with the map's keys without conversion, so the text "12" does not count as
    // member 12. One stranger in the list refuses the whole group.
    if (memberIds.some((id) => !room.members.has(id)))
      throw new Refusal(400, 'Un sous-groupe réunit des membres du salon');
    // The caller is added whether listed or not, and the set drops doubles: caller 4 with the list
    // 7, 7, 4 makes a group of 4 and 7.
    const group: SmallConversation = {
      id: world.nextId(),
      type: 'group',
      members: new Set([call.userId, ...memberIds]),
      name,
      parent_room_id: room.id,
      created_by: call.userId,
      created_at: new Date(service.now()).toISOString(),
    };
    world.conversations.set(group.id, group);
    return { group: { id: group.id, name } };
  });

  service.route('GET', '/room-groups/parent/:id', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    // Being in the room is not enough to see a group: those the caller does not belong to are left
    // out.
    const rows: RoomGroup[] = [...world.conversations.values()]
      .filter(
        ({ type, parent_room_id, members }) =>
          type === 'group' && parent_room_id === room.id && members.has(call.userId),
      )
      .map(({ id, name }) => ({
        id,
        name,
        unread_count: world.unreadCount(call.userId, 'group', id),
        muted: world.muted.has(world.placeOf(call.userId, 'group', id)),
      }));
    return { groups: rows };
  });

  service.route('GET', '/room-groups/:id/members', 'user', ({ userId, params }) => {
    const id = Number(params.id);
    if (!world.isMember(userId, 'group', id)) throw new Refusal(403, 'Tu ne fais pas partie de ce groupe');
    // Ids that no longer lead to a user are dropped, so the list can be shorter than the
    // membership.
    const members = [...world.membersOf('group', id)]
      .map((one) => world.users.get(one))
      .filter((user) => user !== undefined);
    return { members: members.map(publicUser) };
  });
}
