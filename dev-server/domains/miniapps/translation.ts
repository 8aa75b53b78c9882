/*
 * Plays the part of a live translator and keeps the conversations a user chooses to save. The live
 * route checks the recording and both languages, then returns the next turn of a fixed script in
 * each language; the audio itself is not read. Saving passes every entry through readTurn before
 * storing the conversation under its owner, and the two GET routes read that same store. The
 * script counters are separate, so saving does not restart the script.
 */
import type { LiveConversation, TranslatedTurn } from '../../../src/miniapps/translate/records';
import { choiceField, listField, textField, trimmedField } from '../../fields';
import { inLanguage, LANGUAGES } from '../../language';
import { OwnedRecords } from '../../ownedRecords';
import { Refusal, type Service } from '../../service';
import { takeTime } from '../nutrition/records/thinking';
import { spokenTurns } from './spokenTurns.seed';

interface StoredConversation extends LiveConversation {
  id: number;
  my_language: string;
  their_language: string;
}

/**
 * Called by listField with the container and a key, not with the turn itself. typeof null is
 * 'object', hence the separate null test.
 */
function readTurn(fields: Parameters<typeof textField>[0], name: string): TranslatedTurn {
  const turn = (fields as Record<string, unknown>)[name];
  if (typeof turn !== 'object' || turn === null) throw new Refusal(400, 'Tour de parole invalide');
  const texts = turn as Record<string, unknown>;
  return {
    speaker: choiceField(texts, 'speaker', ['me', 'them']),
    originalText: trimmedField(texts, 'originalText'),
    translatedText: trimmedField(texts, 'translatedText'),
    targetLanguage: choiceField(texts, 'targetLanguage', LANGUAGES),
  };
}

/** Two people beside one phone, and the conversations that they kept. */
export function translation(service: Service): void {
  const conversations = new OwnedRecords<StoredConversation>(service);
  const turns = new Map<number, number>();

  service.route('POST', '/translate/live', 'user', async ({ userId, body }) => {
    // The last path segment is the key: '/files/a.m4a' looks up 'a.m4a'.
    if (!service.files.find(textField(body, 'audioUrl').split('/').at(-1)!)) throw new Refusal(404, 'Enregistrement introuvable');
    const source = choiceField(body, 'sourceLanguage', LANGUAGES);
    const target = choiceField(body, 'targetLanguage', LANGUAGES);
    // The counter moves before the wait, so overlapping requests from one user get different
    // turns. With 4 scripted turns, the fifth request has turn 4, and 4 % 4 starts again at 0.
    const turn = turns.get(userId) ?? 0;
    turns.set(userId, turn + 1);
    await takeTime(service, 1200);
    const words = spokenTurns[turn % spokenTurns.length]!;
    return { transcript: inLanguage(words, source), translatedText: inLanguage(words, target) };
  });

  service.route('POST', '/translate/conversations', 'user', ({ userId, body }) => {
    const entries = listField(body, 'entries', readTurn);
    if (entries.length === 0) throw new Refusal(400, 'Il n’y a rien à garder');
    const { id } = conversations.add(userId, {
      my_language: choiceField(body, 'myLanguage', LANGUAGES),
      their_language: choiceField(body, 'theirLanguage', LANGUAGES),
      created_at: new Date(service.now()).toISOString(),
      entries,
    });
    return { id };
  });

  // The list leaves out the entries and sends a preview instead. Reading entries[0] relies on the
  // POST route refusing an empty list.
  service.route('GET', '/translate/conversations', 'user', ({ userId }) => ({
    conversations: conversations.of(userId).toReversed().map(({ entries, ...conversation }) => ({
      ...conversation,
      preview: entries[0]!.originalText,
      entry_count: entries.length,
    })),
  }));
  service.route('GET', '/translate/conversations/:id', 'user', ({ userId, params }) => ({
    conversation: conversations.find(userId, params.id),
  }));
}
