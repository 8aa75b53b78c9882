/*
 * Runs a company's deals and the tasks tied to them, and feeds both into the day view through
 * world.daySources. Deals live in the shared client store, while tasks are kept here and point to
 * a deal by id. Changes to a deal's status leave a note in its activity, which only the route for
 * a single deal returns. Deals are sent out through shown, which adds the names that the stored
 * record lacks.
 */
import type { CrmContact } from '../../../../src/business/contacts/records';
import type { CrmDeal, CrmTask } from '../../../../src/business/deals/records';
import { dayFrom } from '../../../days';
import { choiceField, flagField, idField, optional, trimmedField } from '../../../fields';
import { OwnedRecords } from '../../../ownedRecords';
import { Refusal, type Service } from '../../../service';
import { staffOf } from '../shared/staff';
import { contactOf, contactsOf, dealsOf, nameOf, noteOn, stageName, type StoredDeal } from '../shared/clients';
import { stages, tasks as taskSeeds } from '../shared/clients.seed';

const CRM = '/admin/mini-apps/crm';

/**
 * What is stored beyond the shared task type: the deal it belongs to and whether it is done, both
 * needed for filtering.
 */
interface StoredTask extends CrmTask {
  deal_id: number;
  completed: boolean;
}

export function deals(service: Service): void {
  const { world } = service;
  const stored = dealsOf(service);
  const staff = staffOf(service);
  // The third value of a seed is a position in the owner's list of deals, not an id, so the seeded
  // deals must keep their order. Due times are set to 10:30 local time on a day counted from the
  // service's clock; a null dueIn leaves the task without a date.
  const tasks = new OwnedRecords<StoredTask>(service, (ownerId) =>
    taskSeeds.map(([type, title, deal, dueIn]) => ({
      type,
      title,
      deal_id: stored.of(ownerId)[deal]!.id,
      due_at: dueIn === null ? null : new Date(`${dayFrom(service.now(), dueIn)}T10:30:00`).toISOString(),
      completed: false,
    })),
  );

  // Takes the activity out of the answer, so lists do not carry the history of each deal. A deal
  // without a contact passes that empty value on as its contact_name.
  function shown(ownerId: number, deal: StoredDeal): CrmDeal {
    const { activity: _, ...record } = deal;
    const contact = contactOf(service, ownerId, deal);
    return { ...record, stage_name: stageName(deal.stage_id), contact_name: contact && nameOf(contact) };
  }

  /** Somebody who is known already by their address or number stays one contact. */
  function contactFrom(ownerId: number, body: Record<string, unknown>): CrmContact {
    const email = optional(trimmedField, body, 'contactEmail', 200);
    const phone = optional(trimmedField, body, 'contactPhone', 40);
    // One of the two is required because they are the only means of recognising a contact.
    if (!email && !phone) throw new Refusal(400, 'Indiquez un téléphone ou un e-mail pour le contact.');
    const contacts = contactsOf(service);
    // Either match is enough. Addresses are compared without regard to case, numbers exactly as
    // written. The checks for a value come first, so a missing number never matches a contact that
    // has none either.
    const known = contacts
      .of(ownerId)
      .find((one) => (email && one.email?.toLowerCase() === email.toLowerCase()) || (phone && one.phone === phone));
    const nobody = { first_name: null, last_name: null, company: null, preferred_language: null };
    const display_name = optional(trimmedField, body, 'contactDisplayName', 120);
    // A known contact comes back unchanged, so a new name or number sent with the deal is not
    // written to it.
    return known ?? contacts.add(ownerId, { ...nobody, display_name, email, phone });
  }

  service.route('GET', `${CRM}/deals`, 'admin', ({ userId, query }) => {
    const contactId = optional(idField, query, 'contactId');
    const status = query.get('status');
    return {
      deals: stored
        .of(userId)
        .filter((deal) => (!status || deal.status === status) && (!contactId || deal.contact_id === contactId))
        .sort((one, other) => other.created_at.localeCompare(one.created_at))
        .map((deal) => shown(userId, deal)),
    };
  });
  service.route('POST', `${CRM}/deals`, 'admin', ({ userId, body }) => {
    // The title is read before contactFrom runs, so a refused title does not leave a new contact
    // behind. The starting probability comes from the first entry in stages, which has to stay in
    // step with the stage_id of 1.
    const deal = stored.add(userId, {
      title: trimmedField(body, 'title', 200),
      status: 'open',
      stage_id: 1,
      amount: null,
      currency: null,
      contact_id: contactFrom(userId, body).id,
      team_member_id: null,
      probability: stages[0]!.probability,
      expected_close_date: null,
      created_at: new Date(service.now()).toISOString(),
      closed_at: null,
      activity: [],
    });
    // Comes before shown and after the add, since the note is written on the stored deal.
    noteOn(service, deal, 'Dossier créé', world.users.get(userId)?.display_name);
    return { deal: shown(userId, deal) };
  });
  service.route('GET', `${CRM}/deals/:id`, 'admin', ({ userId, params }) => {
    const deal = stored.find(userId, params.id);
    return { deal: shown(userId, deal), contact: contactOf(service, userId, deal), activity: deal.activity };
  });
  service.route('PATCH', `${CRM}/deals/:id`, 'admin', ({ userId, params, body }) => {
    const deal = stored.find(userId, params.id);
    deal.status = choiceField(body, 'status', ['open', 'won', 'lost']);
    // Reopening clears the closing time, which takes the deal out of the monthly results in the
    // analytics. Any decision sets it to now, also when the deal was closed before.
    deal.closed_at = deal.status === 'open' ? null : new Date(service.now()).toISOString();
    // A decided deal is certain: 100 when won, 0 when lost.
    if (deal.status !== 'open') deal.probability = deal.status === 'won' ? 100 : 0;
    noteOn(service, deal, { open: 'Rouvert', won: 'Gagné', lost: 'Perdu' }[deal.status]!, world.users.get(userId)?.display_name);
    return { deal: shown(userId, deal) };
  });
  service.route('POST', `${CRM}/deals/:id/notes`, 'admin', ({ userId, params, body }) => {
    noteOn(service, stored.find(userId, params.id), trimmedField(body, 'body'), world.users.get(userId)?.display_name);
    return {};
  });

  service.route('GET', `${CRM}/tasks`, 'admin', ({ userId, query }) => {
    const dealId = optional(idField, query, 'dealId');
    // Null means that no filter was sent. It is compared explicitly below because false is a real
    // choice, asking for unfinished tasks.
    const completed = optional(flagField, query, 'completed');
    return {
      tasks: tasks
        .of(userId)
        .filter((task) => (!dealId || task.deal_id === dealId) && (completed === null || task.completed === completed)),
    };
  });
  // The deal is looked up among the owner's own, so a task takes its id from a deal found there
  // and not straight from the request. New tasks have no due time and so stay out of the day view.
  service.route('POST', `${CRM}/tasks`, 'admin', ({ userId, body }) => ({
    task: tasks.add(userId, {
      type: choiceField(body, 'type', ['todo', 'call', 'email', 'meeting']),
      title: trimmedField(body, 'title', 200),
      deal_id: stored.find(userId, body.dealId).id,
      due_at: null,
      completed: false,
    }),
  }));
  service.route('PATCH', `${CRM}/tasks/:id`, 'admin', ({ userId, params, body }) => {
    const task = tasks.find(userId, params.id);
    task.completed = flagField(body, 'completed');
    return { task };
  });

  // Adds a source that, for an owner, a day and a team, returns the tasks due and the open deals
  // expected to close.
  world.daySources.push((ownerId, day, team) => {
    // An empty team lets all deals through; otherwise unassigned deals are left out, by the same
    // rule as in the analytics.
    const isTheirs = (deal: StoredDeal) => team.length === 0 || (deal.team_member_id !== null && team.includes(deal.team_member_id));
    const assignee = ({ team_member_id }: StoredDeal) => (team_member_id ? staff.find(ownerId, team_member_id).name : null);
    return {
      tasks: tasks.of(ownerId).flatMap(({ id, type, title, due_at, deal_id, completed }) => {
        // A task has no assignee of its own, so the team filter and the name shown both come from
        // its deal.
        const deal = stored.find(ownerId, deal_id);
        // The due instant is turned into a day before comparing, so a task due at 10:30 matches
        // its whole day. Returning an empty list makes flatMap drop the task.
        if (completed || !due_at || dayFrom(Date.parse(due_at)) !== day || !isTheirs(deal)) return [];
        return [{ id, type, title, due_at, deal_title: deal.title, assignee: assignee(deal) }];
      }),
      deals_closing: stored
        .of(ownerId)
        .filter((deal) => deal.status === 'open' && deal.expected_close_date === day && isTheirs(deal))
        .map((deal) => ({
          id: deal.id,
          title: deal.title,
          stage_name: stageName(deal.stage_id),
          assignee: assignee(deal),
          amount: deal.amount,
          currency: deal.currency,
        })),
    };
  });
}
