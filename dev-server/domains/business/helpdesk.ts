/*
 * Serves a company's support tickets: listing them, opening one, changing its status and adding
 * internal notes. Tickets are held per owner and begin as sample rows whose ages in hours become
 * dates on the service's clock. Listings leave out the activity, which comes beside the ticket
 * when one is opened. The same records also feed the day view with unfinished tickets and the
 * notices with the number of new ones.
 */
import type { HelpdeskActivity, HelpdeskTicketRecord } from '../../../src/business/helpdesk/records';
import { dayFrom } from '../../days';
import { choiceField, trimmedField } from '../../fields';
import { OwnedRecords } from '../../ownedRecords';
import type { Service } from '../../service';

const HOUR = 60 * 60 * 1000;
const PATH = '/admin/mini-apps/helpdesk/tickets';
const STATUSES = ['new', 'triaging', 'assigned', 'in_progress', 'waiting_contact', 'resolved', 'closed', 'reopened'];
/**
 * A reopened ticket is not in here, so it counts as unfinished again in the day's list.
 */
const DONE = ['resolved', 'closed'];

interface Ticket extends HelpdeskTicketRecord {
  contact_name: string;
  activity: HelpdeskActivity[];
}

/**
 * Positional, so a new row must keep this order: the first four are plain strings, and the
 * compiler would not notice two of them swapped.
 */
type Seed = [subject: string, contact: string, status: string, priority: string, hoursAgo: number, description: string];

const seeds: Seed[] = [
  ['Le spot de l’entrée clignote', 'Mairie de Givors', 'new', 'urgent', 3, 'Depuis hier soir, toutes les dix secondes.'],
  ['Facture en double', 'Camille Roche', 'in_progress', 'high', 20, 'J’ai reçu deux fois la facture de mars.'],
  ['Changer la date de pose', 'Hôtel des Quais', 'waiting_contact', 'normal', 44, 'Serait-il possible de venir le jeudi ?'],
  ['Teinte du vernis', 'Paul Meynier', 'assigned', 'low', 70, 'Je préfère finalement le chêne clair.'],
  ['Télécommande perdue', 'Librairie Passages', 'resolved', 'normal', 160, 'Nous en voudrions une deuxième.'],
  ['Devis introuvable', 'Sofia Blanc', 'closed', 'low', 400, 'Le lien du message ne s’ouvre plus.'],
];

export function helpdesk(service: Service): void {
  // A sample with status 'new' starts with its description as the one email entry; the others also
  // get an internal note with the same time.
  const tickets = new OwnedRecords<Ticket>(service, () =>
    seeds.map(([subject, contact_name, status, priority, hoursAgo, description]) => {
      const created_at = new Date(service.now() - hoursAgo * HOUR).toISOString();
      return {
        subject,
        contact_name,
        status,
        priority,
        description,
        created_at,
        activity: [
          { id: service.world.nextId(), channel: 'email', body: description, created_at },
          ...(status === 'new'
            ? []
            : [{ id: service.world.nextId(), channel: 'internal_note', body: 'Rappelé par téléphone.', created_at }]),
        ],
      };
    }),
  );
  // Blanks the activity on a copy, so the stored ticket keeps its own.
  const shown = (ticket: Ticket): HelpdeskTicketRecord => ({ ...ticket, activity: undefined }) as HelpdeskTicketRecord;

  service.route('GET', PATH, 'admin', ({ userId, query }) => {
    const status = query.get('status');
    return {
      tickets: tickets
        .of(userId)
        .filter((ticket) => !status || ticket.status === status)
        .map(shown),
    };
  });
  service.route('GET', `${PATH}/:id`, 'admin', ({ userId, params }) => {
    const ticket = tickets.find(userId, params.id);
    return { ticket: shown(ticket), activity: ticket.activity };
  });
  service.route('PATCH', `${PATH}/:id`, 'admin', ({ userId, params, body }) => {
    const ticket = tickets.find(userId, params.id);
    // Any listed status may follow any other; there is no order to keep.
    ticket.status = choiceField(body, 'status', STATUSES);
    return { ticket: shown(ticket) };
  });
  service.route('POST', `${PATH}/:id/notes`, 'admin', ({ userId, params, body }) => {
    const entry = {
      id: service.world.nextId(),
      channel: 'internal_note',
      body: trimmedField(body, 'body'),
      created_at: new Date(service.now()).toISOString(),
    };
    tickets.find(userId, params.id).activity.push(entry);
    return { activity: entry };
  });

  // Unfinished tickets belong to today alone, whatever day they were created; other days get an
  // empty list. Of the six samples, four are listed: the resolved and the closed one drop out.
  service.world.daySources.push((ownerId, day) => ({
    tickets:
      day === dayFrom(service.now())
        ? tickets
            .of(ownerId)
            .filter(({ status }) => !DONE.includes(status))
            .map(({ id, subject, contact_name, priority }) => ({ id, subject: subject ?? '', contact_name, priority }))
        : [],
  }));
  service.world.noticeSources.push((ownerId) => ({
    helpdesk_ticket: tickets.of(ownerId).filter(({ status }) => status === 'new').length,
  }));
}
