/*
 * Turns a spoken or typed sentence into a command: send a message, search invoices or search
 * rooms. `understand` only proposes: it returns candidates, invoices, rooms or a question to
 * confirm, and changes nothing. A room search that names a person is finished by the confirm
 * route, and a message leaves only through the send route, once the app has chosen a contact. The
 * user's rooms and contacts are read from the world at each call.
 */
import type { ZindoCommandResult, ZindoRoomHit } from '../../../src/miniapps/assistant/records';
import type { UserSearchResult } from '../../../src/core/api/records/people';
import { idField, textField, trimmedField } from '../../fields';
import { inLanguage, phrase } from '../../language';
import { acquaintance, directConversation } from '../../membership';
import { Refusal, type Service } from '../../service';
import type { UserRecord } from '../../world';
import { talkOf } from '../chat/talk';
import { invoicesOf } from '../business/invoices';
import { chatRequestsOf } from '../people/privateChats';
import { takeTime } from '../nutrition/records/thinking';

const THINKING_MS = 900;
const MOST_HITS = 10;

/** "Send Emma a message saying I'm on my way", as people say it in each language: who, then what. */
const sending = [
  /(?:envoie|écris|ecris)(?: un message)? [àa] (.+?) (?:pour (?:lui )?dire (?:que |qu['’])?|disant (?:que )?|: ?)(.+)/i,
  /(?:dis|demande) [àa] (.+?) (?:que |qu['’]|: ?)(.+)/i,
  /send (?:a message to )?(.+?) (?:a message )?(?:saying|that|: ?)(.+)/i,
  /tell (.+?) (?:that |: ?)(.+)/i,
  /(?:envía|envia|escribe)(?: un mensaje)? a (.+?) (?:diciendo (?:que )?|: ?)(.+)/i,
  /(?:отправь|напиши)(?: сообщение)? (.+?) (?:,? что |: ?)(.+)/i,
  /(?:שלח|תשלח|שלחי)(?: הודעה)? ל(.+?) (?:ש|: ?)(.+)/,
  /(?:أرسل|اكتب)(?: رسالة)? (?:إلى|ل)(.+?) (?:أن |بأن |: ?)(.+)/,
];
/**
 * Looked for anywhere in the sentence, even inside a word, so "room" also catches "rooms" and
 * "sala" catches "salas".
 */
const aboutRooms = /salon|room|sala|комнат|чат|חדר|غرف/i;
const aboutInvoices = /facture|invoice|factura|сч[её]т|חשבוני|فاتور|فواتير/i;

/** Nobody listens to a recording: everybody is heard to say this. */
const spoken = phrase('Montre-moi mes salons', 'Show me my rooms', 'Muéstrame mis salas', 'Покажи мои комнаты', 'תראה לי את החדרים שלי', 'أرني غرفي');
const preview = phrase('Chercher les salons de', 'Look for the rooms of', 'Buscar las salas de', 'Найти комнаты, где есть', 'לחפש את החדרים של', 'البحث عن غرف');

/**
 * Makes names comparable whatever their accents and case: "Élodie" becomes "elodie". Both sides of
 * a comparison must go through it.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
const nameOf = ({ display_name }: UserRecord) => plain((display_name ?? '').replace(/^@/, ''));

/** Understands a few commands in each language, well enough to try out what the app makes of the answers. */
export function assistant(service: Service): void {
  const { world } = service;

  function peopleCalled(name: string, userId: number): UserRecord[] {
    const wanted = plain(name.trim().replace(/^@/, ''));
    // Matches on the beginning of a name, so "em" finds Emma. The test of `wanted` matters: a name
    // of just "@" is stripped to nothing, and every name starts with nothing.
    return [...world.users.values()].filter(
      (user) => user.id !== userId && !world.areApart(userId, user.id) && wanted && nameOf(user).startsWith(wanted),
    );
  }

  // The spread brings in `has_dm` and `shares_room`, the facts by which the send route later
  // decides how to reach the person.
  const candidateOf = (userId: number, { id, display_name, avatar_url }: UserRecord): UserSearchResult => ({
    id,
    display_name,
    avatar_url: avatar_url ?? null,
    ...acquaintance(service, userId, id),
  });

  /** The user's rooms, or those among them that somebody else is in. */
  function roomsOf(userId: number, withId: number | null): ZindoRoomHit[] {
    // The caller must be a member in both cases; `withId` only narrows the list further. The first
    // ten rooms in the map's order are kept.
    return [...world.rooms.values()]
      .filter(({ members }) => members.has(userId) && (withId === null || members.has(withId)))
      .slice(0, MOST_HITS)
      .map((room) => ({
        id: room.id,
        flight_number: room.title,
        flight_date: room.date,
        end_date: room.end_date,
        context_type: room.context_type,
        creator_name: room.created_by === null ? null : (world.users.get(room.created_by)?.display_name ?? null),
      }));
  }

  function understand(userId: number, transcript: string): ZindoCommandResult {
    // Sending is tried first, because a message may itself speak of rooms or invoices: "Dis à Emma
    // que la facture est prête" must give the name "Emma" and the text "la facture est prête", not
    // an invoice search. The first pattern that yields both parts wins, even when nobody bears
    // that name and the candidates are empty.
    for (const pattern of sending) {
      const [, name, messageText] = pattern.exec(transcript) ?? [];
      if (!name || !messageText) continue;
      const people = peopleCalled(name, userId).slice(0, MOST_HITS);
      return { action: 'send_message', transcript, messageText: messageText.trim(), candidates: people.map((user) => candidateOf(userId, user)) };
    }
    if (aboutInvoices.test(transcript)) {
      // Comes back as a normal result with an error code, not as a refusal, so the app still
      // learns which action was understood.
      if (world.users.get(userId)?.account_kind !== 'pro') return { action: 'search_invoices', transcript, error: 'pro_only' };
      return { action: 'search_invoices', transcript, invoices: [...invoicesOf(service).of(userId)].slice(0, MOST_HITS) };
    }
    if (!aboutRooms.test(transcript)) return { action: 'unknown', transcript };
    // Compares whole words: "Show me Emma's rooms" splits into show, me, emma, s and rooms, which
    // finds Emma.
    const words = plain(transcript).split(/[^\p{L}\p{N}]+/u);
    const person = [...world.users.values()].find((user) => user.id !== userId && words.includes(nameOf(user)));
    if (!person) return { action: 'search_rooms', transcript, rooms: roomsOf(userId, null) };
    const { preferred_language } = world.users.get(userId)!;
    // A person named in the sentence is only a guess, so no rooms are returned yet.
    // `pendingIntent` has the fields that the confirm route reads: the action, the person's id and
    // the transcript.
    return {
      action: 'search_rooms',
      transcript,
      pendingIntent: { action: 'search_rooms', person: { id: person.id }, transcript },
      needsConfirmation: true,
      previewText: `${inLanguage(preview, preferred_language)} ${person.display_name}`,
      alternatives: [{ description: inLanguage(spoken, preferred_language) }],
    };
  }

  service.route('POST', '/zindo/command', 'user', async ({ userId, body }) => {
    await takeTime(service, THINKING_MS);
    if (body.audioUrl === undefined) return understand(userId, trimmedField(body, 'transcript', 500));
    // The recording only has to exist, looked up by the last part of its address. What is then
    // understood is the fixed phrase, which contains a word for rooms in each language and so
    // leads to the room search.
    if (!service.files.find(textField(body, 'audioUrl').split('/').at(-1)!)) throw new Refusal(404, 'Enregistrement introuvable');
    return understand(userId, inLanguage(spoken, world.users.get(userId)!.preferred_language));
  });

  service.route('POST', '/zindo/command/confirm', 'user', async ({ userId, body }) => {
    await takeTime(service, THINKING_MS);
    // A room search is the one action that `understand` leaves open for confirmation.
    if (body.action !== 'search_rooms') throw new Refusal(400, 'Rien à confirmer');
    // The person's id comes from the request, but `roomsOf` still asks for the caller's own
    // membership, so only rooms that both are in can appear.
    return {
      action: 'search_rooms',
      transcript: trimmedField(body, 'transcript', 500),
      rooms: roomsOf(userId, idField(body.person ?? {}, 'id')),
    };
  });

  service.route('POST', '/zindo/send', 'user', ({ userId, body }) => {
    const contactId = idField(body, 'contactUserId');
    const content = trimmedField(body, 'messageText');
    const { has_dm, shares_room } = acquaintance(service, userId, contactId);
    // Someone must share a conversation or a room with the caller. Otherwise, or when the two are
    // kept apart, the answer is an error code and nothing is sent.
    if (world.areApart(userId, contactId) || !(has_dm || shares_room)) return { error: 'not_reachable' };
    if (has_dm) {
      const { id } = directConversation(service, userId, contactId);
      talkOf(service).post({ type: 'dm', id }, userId, { type: 'text', content });
      return { delivered: true, dmRoomId: id };
    }
    // The two share a room but have no conversation yet, so the text goes out as a chat request
    // and `delivered` is false.
    chatRequestsOf(service).ask(userId, contactId, content);
    return { delivered: false };
  });
}
