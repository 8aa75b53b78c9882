/*
 * Keeps each company's team and links user accounts to its members. An owner's team starts with
 * the owner's own row, followed by the seeded colleagues, who have no account yet. `newCode`
 * issues a code for one member, `redeem` exchanges it for a link between that member and an
 * account, and from then on `memberOf` finds the account's company.
 */
import { randomInt } from 'node:crypto';
import type { TeamMember } from '../../../../src/business/team/records';
import { OwnedRecords } from '../../../ownedRecords';
import { Refusal, type Service } from '../../../service';

/**
 * Leaves out I, O, 0 and 1, which are easily confused when a code is read aloud or typed. The
 * remaining 32 characters give 32^6, about 1.07 billion, codes of six.
 */
const CODE_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/**
 * Leaving out the third value means active.
 */
const seeds: [name: string, department: string | null, active?: false][] = [
  ['Inès Carrel', 'Atelier'],
  ['Bastien Morel', 'Atelier'],
  ['Salomé Girard', 'Ventes'],
  ['Youssef Amrani', 'Pose'],
  ['Jeanne Duval', 'Ventes', false],
];

type Staff = ReturnType<typeof createStaff>;

/**
 * One staff object per service: the codes live inside it, so a second object would not know the
 * codes issued by the first. Weak keys let a discarded service be freed along with its staff.
 */
const staffs = new WeakMap<Service, Staff>();

/** Who works where: each company's people, and the accounts that have become theirs. */
export function staffOf(service: Service): Staff {
  const staff = staffs.get(service) ?? createStaff(service);
  staffs.set(service, staff);
  return staff;
}

function createStaff(service: Service) {
  const { world } = service;
  const codes = new Map<string, { ownerId: number; memberId: number }>();
  // The owner comes first and is already linked, so `memberOf` also works for owners, and seeded
  // deals and tasks can count on position 0.
  const members = new OwnedRecords<TeamMember>(service, (ownerId) => [
    { name: world.users.get(ownerId)!.display_name, department: 'Direction', active: true, user_id: ownerId },
    ...seeds.map(([name, department, active = true]) => ({ name, department, active, user_id: null })),
  ]);

  return {
    of: (ownerId: number) => members.of(ownerId),
    find: (ownerId: number, id: unknown) => members.find(ownerId, id),

    /** The member that an account stands for, with the company; refused for everybody else. */
    memberOf(userId: number): { ownerId: number; member: TeamMember } {
      // Goes through the companies one by one and stops at the first member linked to the account.
      for (const ownerId of world.admins.keys()) {
        const member = members.of(ownerId).find(({ user_id }) => user_id === userId);
        if (member) return { ownerId, member };
      }
      throw new Refusal(403, "Ton compte n'est lié à aucune équipe. Demande un code d'activation à ton employeur.");
    },

    newCode(ownerId: number, memberId: number): string {
      const code = Array.from({ length: 6 }, () => CODE_LETTERS[randomInt(CODE_LETTERS.length)]).join('');
      // Issuing another code for a member leaves the earlier one in the map.
      codes.set(code, { ownerId, memberId });
      return code;
    },
    redeem(userId: number, code: string): TeamMember {
      const invited = codes.get(code);
      if (!invited) throw new Refusal(404, "Ce code n'est pas valide");
      const member = members.find(invited.ownerId, invited.memberId);
      // Reached when the member was linked through another code. A code that was itself redeemed
      // has been deleted, so trying it again ends in the 404 above.
      if (member.user_id) throw new Refusal(409, 'Ce code a déjà servi');
      codes.delete(code);
      member.user_id = userId;
      return member;
    },
  };
}
