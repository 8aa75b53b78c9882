/*
 * Gives an admin the staff list, invitation codes and groups, and lets a signed-in user redeem a
 * code. A group stores no members: its count is worked out from the staff records whenever it is
 * shown, so the two cannot drift apart. Staff and codes live in the object from staffOf, which
 * both the invite and the redeem routes use.
 */
import type { TeamGroup } from '../../../src/business/team/records';
import { optional, trimmedField } from '../../fields';
import { addRecordRoutes, OwnedRecords } from '../../ownedRecords';
import type { Service } from '../../service';
import { staffOf } from './shared/staff';

const CONTACTS = '/admin/mini-apps/contacts';

/** The people of a company, their groups and the codes that link them to their accounts. */
export function team(service: Service): void {
  const staff = staffOf(service);
  const groups = new OwnedRecords<Omit<TeamGroup, 'member_count'>>(service, () => [
    { name: 'Toute l’équipe', sync_department: null },
    { name: 'Atelier', sync_department: 'Atelier' },
  ]);

  service.route('GET', `${CONTACTS}/team-members`, 'admin', ({ userId }) => ({ teamMembers: staff.of(userId) }));
  // The code is made for the id of the record found for this owner, not for the raw text of the
  // path.
  service.route('POST', `${CONTACTS}/team-members/:id/invite`, 'admin', ({ userId, params }) => ({
    code: staff.newCode(userId, staff.find(userId, params.id).id),
  }));
  addRecordRoutes(service, `${CONTACTS}/team-groups`, groups, {
    needs: 'admin',
    one: 'teamGroup',
    many: 'teamGroups',
    // Inactive people are left out. A group whose department is null counts everyone active, while
    // the one for Atelier counts the active people of that department.
    show: (group, { userId }) => ({
      ...group,
      member_count: staff
        .of(userId)
        .filter(({ active, department }) => active && (!group.sync_department || department === group.sync_department))
        .length,
    }),
    create: ({ body }) => ({
      name: trimmedField(body, 'name', 80),
      sync_department: optional(trimmedField, body, 'syncDepartment'),
    }),
    canDelete: true,
  });

  // Upper-casing comes before the lookup, so the case in which the code was typed makes no
  // difference.
  service.route('POST', '/team-activation/redeem', 'user', ({ userId, body }) => ({
    teamMemberName: staff.redeem(userId, trimmedField(body, 'code').toUpperCase()).name,
  }));
}
