/*
 * Turns the client seeds into contacts and deals kept per service and per owning company. Building
 * an owner's deals first reads that owner's contacts and team, since seed positions have to become
 * real record ids. After that, callers work with the ids: `contactOf` and `stageName` lead from a
 * deal back to its contact and stage, and `noteOn` extends its activity.
 */
import type { CrmContact } from '../../../../src/business/contacts/records';
import type { CrmActivityEntry, CrmDeal } from '../../../../src/business/deals/records';
import { dayFrom } from '../../../days';
import { OwnedRecords } from '../../../ownedRecords';
import { perService } from '../../../perService';
import type { Service } from '../../../service';
import { staffOf } from './staff';
import { contacts as contactSeeds, deals as dealSeeds, notes, stages } from './clients.seed';

const DAY = 24 * 60 * 60 * 1000;

/**
 * The stage and contact names are left out because they can be worked out from `stage_id` and
 * `contact_id`; a stored copy could go stale.
 */
export interface StoredDeal extends Omit<CrmDeal, 'stage_name' | 'contact_name'> {
  contact_id: number | null;
  /** Who follows it. */
  team_member_id: number | null;
  created_at: string;
  /** When it was won or lost. */
  closed_at: string | null;
  /** The latest first. */
  activity: CrmActivityEntry[];
}

/** Each company's clients, without what is counted for them. */
export const contactsOf = perService(
  (service) =>
    new OwnedRecords<CrmContact>(service, () =>
      contactSeeds.map(([display_name, first_name, last_name, company, email, phone, preferred_language]) => ({
        display_name,
        first_name,
        last_name,
        company,
        email,
        phone,
        preferred_language,
      })),
    ),
);

/**
 * Uses `||` rather than `??` because joining two missing names gives an empty string, which must
 * also fall through to the company. A contact with only a last name shows that name; one with
 * nothing at all gives null.
 */
export const nameOf = ({ display_name, first_name, last_name, company }: CrmContact): string | null =>
  display_name || [first_name, last_name].filter(Boolean).join(' ') || company;

/** Stages are numbered from 1, the same for every company. */
export const stageName = (stageId: number | null): string | null => (stageId ? (stages[stageId - 1]?.name ?? null) : null);

/** Each company's deals, the latest first. */
export const dealsOf = perService((service) => {
  const at = (daysAgo: number) => new Date(service.now() - daysAgo * DAY).toISOString();
  // Positions are compared with null, not tested for truth, because 0 is a valid one: stage 0
  // becomes `stage_id` 1. An open deal at stage 1 gets id 2 and probability 40, while a won deal
  // at stage 4 gets id 5 and probability 100. A position past the end of a list throws while
  // seeding.
  return new OwnedRecords<StoredDeal>(service, (ownerId) => {
    const contacts = contactsOf(service).of(ownerId);
    const team = staffOf(service).of(ownerId);
    return dealSeeds.map(({ title, contact, member, stage, amount, currency = 'EUR', createdDaysAgo, closesIn, closed }, index) => ({
      title,
      status: closed?.status ?? 'open',
      stage_id: stage === null ? null : stage + 1,
      amount,
      currency,
      contact_id: contact === null ? null : contacts[contact]!.id,
      team_member_id: member === null ? null : team[member]!.id,
      probability: closed ? (closed.status === 'won' ? 100 : 0) : stage === null ? null : stages[stage]!.probability,
      expected_close_date: closesIn === undefined ? null : dayFrom(service.now(), closesIn),
      created_at: at(createdDaysAgo),
      closed_at: closed ? at(closed.daysAgo) : null,
      activity: (index === 0 ? notes : []).map(([body, author, daysAgo]) => ({
        id: service.world.nextId(),
        body,
        author,
        created_at: at(daysAgo),
      })),
    }));
  });
});

/** Adds a line to what happened with a deal. */
export function noteOn(service: Service, deal: StoredDeal, body: string, author: string | null = null): void {
  const created_at = new Date(service.now()).toISOString();
  // Goes to the front, which keeps the activity latest first.
  deal.activity.unshift({ id: service.world.nextId(), body, author, created_at });
}

/**
 * The lookup runs among `ownerId`'s contacts, so pass the owner of the deal itself.
 */
export function contactOf(service: Service, ownerId: number, { contact_id }: StoredDeal): CrmContact | null {
  return contact_id === null ? null : contactsOf(service).find(ownerId, contact_id);
}
