/*
 * Runs the life of documents sent out for signature: a PDF is uploaded as a draft, sent, possibly
 * reminded, and completed once everyone has signed. The envelopes and the function that plays a
 * signing client sit in `envelopesOf`, shared per service, while `signatures` adds the admin
 * routes on top. Each step changes the stored envelope in place and appends to its events, and
 * `listed` derives the counts for the answers. Pending envelopes also feed the day view on the day
 * they run out.
 */
import type { SignEnvelopeDetail, SignEvent, SignRecipient } from '../../../src/business/signatures/records';
import { dayFrom } from '../../days';
import { choiceField, flagField, optional, trimmedField } from '../../fields';
import { uploadedFile } from '../../files';
import { OwnedRecords } from '../../ownedRecords';
import { perService } from '../../perService';
import { Refusal, type Call, type Service } from '../../service';
import { pushesOf } from '../notifications/pushes';

const DAY = 24 * 60 * 60 * 1000;
const PATH = '/admin/mini-apps/sign/envelopes';
/**
 * 20,971,520 bytes; a file of exactly this size is still accepted.
 */
const MAX_FILE = 20 * 1024 * 1024;
const MAX_RECIPIENTS = 3;
/**
 * Counted from sending. The first seed was sent this many days ago, so it runs out on the day it
 * is seeded and shows up in that day's items.
 */
const LIFETIME_DAYS = 14;
const REMINDER_PAUSE_MS = 60 * 60 * 1000;
/**
 * Delay per place in the recipient list: the first signature comes after 12 seconds, the second
 * after 24, the third after 36.
 */
const SIGNS_AFTER_MS = 12_000;

/**
 * The counts and `has_proof` are left out because `listed` works them out from the recipients and
 * the status, so they cannot drift apart.
 */
interface StoredEnvelope
  extends Omit<SignEnvelopeDetail, 'signed_count' | 'total_recipients' | 'declined_count' | 'has_proof'> {
  created_at: string;
  /**
   * Null until the first reminder. It serves the pause between reminders and is removed from
   * answers by `listed`.
   */
  reminded_at: string | null;
  recipients: SignRecipient[];
  events: SignEvent[];
}

type Signer = [name: string, email: string, phone: string, status: string];
/**
 * `sentDaysAgo` is null for a draft, which then gets neither a send date nor a sent event.
 */
type Seed = [title: string, status: string, sentDaysAgo: number | null, channel: string, signers: Signer[]];

const seeds: Seed[] = [
  [
    'Contrat de pose, hall',
    'pending',
    LIFETIME_DAYS,
    'orvane',
    [
      ['Noa Levi', 'noa@quais.example', '', 'signed'],
      ['Daniel Azoulay', 'daniel@quais.example', '', 'viewed'],
    ],
  ],
  ['Accord de confidentialité', 'draft', null, 'email', [['Sofia Blanc', 'sofia@cremerie.example', '', 'waiting']]],
  ['Bon de livraison', 'pending', 2, 'whatsapp', [['Paul Meynier', '', '+33 6 98 76 54 32', 'waiting']]],
  ['Procès-verbal de réception', 'completed', 20, 'orvane', [['Camille Roche', 'camille.roche@exemple.example', '', 'signed']]],
  ['Avenant n° 2', 'declined', 33, 'email', [['Oliver Hart', 'oliver@hart.example', '', 'declined']]],
  ['Conditions de vente', 'expired', 40, 'email', [['Édith Vasseur', 'edith@passages.example', '', 'waiting']]],
];

/** The sender hands this one on by hand. */
const handover = ({ name, phone }: SignRecipient, { title }: Pick<StoredEnvelope, 'title'>) =>
  phone ? `https://wa.me/${phone.replace(/\D/g, '')}?text=${encodeURIComponent(`${name}, à signer : ${title}`)}` : null;

/** Papers out for signature, and those who sign them. */
export const envelopesOf = perService((service) => {
  const { world } = service;
  // `at` defaults to the present; seeding passes earlier moments to build a believable past.
  const event = (event_type: string, actor_name: string, at = service.now()): SignEvent => ({
    id: world.nextId(),
    event_type,
    actor_name,
    created_at: new Date(at).toISOString(),
  });

  const stored = new OwnedRecords<StoredEnvelope>(service, (ownerId) =>
    seeds.map(([title, status, sentDaysAgo, channel, signers]) => {
      const sender_name = world.users.get(ownerId)!.display_name;
      const sentAt = sentDaysAgo === null ? null : service.now() - sentDaysAgo * DAY;
      // One minute before sending, so that creation precedes the sent event. A draft has no send
      // date and counts as created a day and a minute ago.
      const created = (sentAt ?? service.now() - DAY) - 60_000;
      const recipients = signers.map(([name, email, phone, state]): SignRecipient => ({
        id: world.nextId(),
        name,
        email,
        phone,
        status: state,
        signed_at: state === 'signed' && sentAt ? new Date(sentAt + DAY).toISOString() : null,
        decline_reason: state === 'declined' ? 'Le délai de paiement ne correspond pas à notre accord.' : null,
      }));
      // Recipients still waiting have produced no event. The others get one a day after sending,
      // such as `recipient_signed` or `recipient_viewed`. The `!` relies on the seeds: a draft may
      // list only waiting recipients, as there is no send date to count from.
      const outcomes = recipients
        .filter((one) => one.status !== 'waiting')
        .map((one) => event(`recipient_${one.status}`, one.name, sentAt! + DAY));
      // Mirrors what the send route does for this channel, so seeded and newly sent envelopes both
      // carry their links.
      for (const one of recipients) if (channel === 'whatsapp' && sentAt) one.wa_link = handover(one, { title });
      return {
        title,
        status,
        channel,
        sender_name,
        recipients,
        file_original_name: `${title.toLowerCase()}.pdf`,
        sent_at: sentAt && new Date(sentAt).toISOString(),
        signature_page: 1,
        signing_order: signers.length > 1 ? 'sequential' : 'parallel',
        created_at: new Date(created).toISOString(),
        reminded_at: null,
        events: [
          event('envelope_created', sender_name, created),
          ...(sentAt ? [event('envelope_sent', sender_name, sentAt)] : []),
          ...outcomes,
        ],
      } as Omit<StoredEnvelope, 'id'>;
    }),
  );

  return {
    stored,
    event,
    // Signs for one client, the first in list order who is waiting or has merely viewed the
    // document. A timer that fires after the envelope has left `pending`, or when nobody is left
    // to sign, changes nothing.
    signAsClient: (ownerId: number, envelope: StoredEnvelope): void => {
      const signer = envelope.recipients.find(({ status }) => status === 'waiting' || status === 'viewed');
      if (envelope.status !== 'pending' || !signer) return;
      Object.assign(signer, { status: 'signed', signed_at: new Date(service.now()).toISOString() });
      envelope.events.push(event('recipient_signed', signer.name));
      // Needs every recipient to have signed, so a single declined one keeps the envelope from
      // completing.
      if (envelope.recipients.every(({ status }) => status === 'signed')) {
        envelope.status = 'completed';
        envelope.events.push(event('envelope_completed', envelope.sender_name));
      }
      // Sent for each signature, including the one that completes the envelope. `void` marks that
      // nothing waits for the result.
      void pushesOf(service).send(ownerId, { type: 'sign_signed', adminNotif: true, refId: envelope.id }, envelope.title);
    },
  };
});

/**
 * Recipients and events are taken out because the detail route returns them beside the envelope.
 * With one of two recipients signed, the result has `signed_count` '1', `declined_count` '0',
 * `total_recipients` '2' and `has_proof` false.
 */
function listed(stored: StoredEnvelope): SignEnvelopeDetail {
  const { recipients, events: _, reminded_at: __, ...envelope } = stored;
  const count = (state: string) => recipients.filter(({ status }) => status === state).length;
  return {
    ...envelope,
    // Counted by the database, which writes them as text.
    signed_count: String(count('signed')),
    declined_count: String(count('declined')),
    total_recipients: String(recipients.length),
    has_proof: envelope.status === 'completed',
  };
}

/**
 * The recipients come as JSON text within a form field, since the same request carries the PDF.
 * `nextId` is called once per recipient.
 */
function readRecipients({ body }: Call, nextId: () => number): SignRecipient[] {
  let sent: unknown;
  try {
    // A missing field becomes the text "undefined", which is not JSON and so ends in the same 400
    // as broken input.
    sent = JSON.parse(String(body.recipients));
  } catch {
    throw new Refusal(400, 'Destinataires illisibles');
  }
  if (!Array.isArray(sent) || sent.length === 0 || sent.length > MAX_RECIPIENTS) {
    throw new Refusal(400, `Il faut entre un et ${MAX_RECIPIENTS} destinataires`);
  }
  // E-mail and phone may both be missing here; whether a recipient can be reached is decided when
  // the envelope is sent.
  return sent.map((one) => ({
    id: nextId(),
    name: trimmedField(one, 'name', 120),
    email: optional(trimmedField, one, 'email', 200),
    phone: optional(trimmedField, one, 'phone', 40),
    status: 'waiting',
  }));
}

export function signatures(service: Service): void {
  const { world } = service;
  const { stored, event, signAsClient } = envelopesOf(service);
  // Gives null for a draft, which therefore matches no day.
  const expiresOn = ({ sent_at }: StoredEnvelope) => sent_at && dayFrom(Date.parse(sent_at), LIFETIME_DAYS);
  // The `email` channel needs an e-mail address and `whatsapp` a phone number; for `orvane` either
  // will do.
  const canReach = (channel: string, { email, phone }: SignRecipient) =>
    Boolean(channel === 'email' ? email : channel === 'whatsapp' ? phone : email || phone);

  // Without a status, or with an empty one, all envelopes are listed. `filter` returns a new
  // array, so the sort leaves the stored order alone, and ISO timestamps in UTC sort by time when
  // compared as text.
  service.route('GET', PATH, 'admin', ({ userId, query }) => {
    const status = query.get('status');
    return {
      envelopes: stored
        .of(userId)
        .filter((envelope) => !status || envelope.status === status)
        .sort((one, other) => other.created_at.localeCompare(one.created_at))
        .map(listed),
    };
  });
  service.route('GET', `${PATH}/:id`, 'admin', ({ userId, params }) => {
    const envelope = stored.find(userId, params.id);
    return { envelope: listed(envelope), recipients: envelope.recipients, events: envelope.events };
  });
  service.route('POST', PATH, 'admin', (call) => {
    const { userId, body } = call;
    const file = uploadedFile(call, 'file', 'application');
    if (file.content.length > MAX_FILE) throw new Refusal(413, 'Le PDF dépasse 20 Mo');
    // Looks at the first five bytes of the content, so a PDF file name alone is not enough.
    if (!file.content.subarray(0, 5).equals(Buffer.from('%PDF-'))) throw new Refusal(415, "Ce fichier n'est pas un PDF");
    const sender_name = trimmedField(body, 'sender_name', 120);
    // This field and the next are read for their checks alone; the values are not kept.
    trimmedField(body, 'sender_email', 200);
    flagField(body, 'has_initials');
    // Comes after the file checks, so a refused upload leaves no draft behind.
    const envelope = stored.add(userId, {
      title: trimmedField(body, 'title', 200),
      file_original_name: file.name,
      status: 'draft',
      sent_at: null,
      channel: choiceField(body, 'channel', ['orvane', 'email', 'whatsapp']),
      sender_name,
      signature_page: String(body.signature_page ?? ''),
      signing_order: choiceField(body, 'signing_order', ['parallel', 'sequential']),
      created_at: new Date(service.now()).toISOString(),
      reminded_at: null,
      recipients: readRecipients(call, () => world.nextId()),
      events: [event('envelope_created', sender_name)],
    });
    return { envelope: listed(envelope) };
  });

  service.route('POST', `${PATH}/:id/send`, 'admin', ({ userId, params }) => {
    const envelope = stored.find(userId, params.id);
    if (envelope.status !== 'draft') throw new Refusal(409, 'Ce document est déjà parti');
    const { recipients, channel } = envelope;
    // One reachable recipient is enough. If there is none, the envelope stays a draft and can be
    // sent again later; with two recipients the refusal reports `refunded` as 2.
    if (!recipients.some((one) => canReach(channel, one))) {
      throw new Refusal(422, 'sign_not_delivered', 'sign_not_delivered', { refunded: recipients.length });
    }
    envelope.status = 'pending';
    envelope.sent_at = new Date(service.now()).toISOString();
    envelope.events.push(event('envelope_sent', envelope.sender_name));
    // A recipient without a phone number gets a null link.
    if (channel === 'whatsapp') for (const one of recipients) one.wa_link = handover(one, envelope);
    if (service.lively) {
      // The timers do not name a recipient: each signs for whoever is next when it fires. Three
      // recipients give signatures after 12, 24 and 36 seconds.
      recipients.forEach((_, index) => service.later(SIGNS_AFTER_MS * (index + 1), () => signAsClient(userId, envelope)));
    }
    return {};
  });
  service.route('POST', `${PATH}/:id/remind`, 'admin', ({ userId, params }) => {
    const envelope = stored.find(userId, params.id);
    if (envelope.status !== 'pending') throw new Refusal(409, "Ce document n'attend plus de signature");
    // A second reminder after 59 minutes is refused, one after exactly 60 goes through.
    if (envelope.reminded_at && service.now() - Date.parse(envelope.reminded_at) < REMINDER_PAUSE_MS) {
      throw new Refusal(429, 'Les signataires ont été relancés il y a moins d’une heure.');
    }
    envelope.reminded_at = new Date(service.now()).toISOString();
    envelope.events.push(event('reminder_sent', envelope.sender_name));
    return {};
  });

  // `pending_count` covers everyone who has not signed, including those who have viewed or
  // declined. The envelope seeded with one signed and one viewed recipient counts 1.
  world.daySources.push((ownerId, day) => ({
    envelopes: stored
      .of(ownerId)
      .filter((envelope) => envelope.status === 'pending' && expiresOn(envelope) === day)
      .map(({ id, title, recipients }) => ({
        id,
        title,
        pending_count: recipients.filter(({ status }) => status !== 'signed').length,
      })),
  }));
}
