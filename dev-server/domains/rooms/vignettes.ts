/*
 * Serves the message categories that a room offers: the shared ones it has not switched off,
 * followed by its own. Icons and labels of both sorts sit in world.signalCategories, while two
 * local collections record which room owns a category and what is switched off. Members may read;
 * changes go through ownedRoom.
 */
import type { CustomVignette, VignetteCategory } from '../../../src/core/api/records/rooms';
import { missing, textField, trimmedField } from '../../fields';
import { memberRoom, ownedRoom } from '../../membership';
import { Refusal, type Service } from '../../service';
import { categories } from './vignettes.seed';

const LABEL_LENGTH = 24;

export function vignettes(service: Service): void {
  const { world } = service;
  /** A room's own categories, and the shared ones that it does without. */
  const ownCategories = new Map<number, number>();
  // Entries look like '12:3', room then category. Only what is off is stored, so a new room starts
  // with all shared categories.
  const switchedOff = new Set<string>();

  // Ids start at 1, hence the index plus one. The prefill is not copied, so it is read from the
  // seed list later.
  categories.forEach(({ icon, color, label }, index) => world.signalCategories.set(index + 1, { icon, color, label }));

  const languageOf = (userId: number) => world.users.get(userId)?.preferred_language ?? 'fr';
  // The id must be registered, which holds for the shared and own ids passed in here. A room's own
  // label exists in French and English only, so a Spanish reader sees the French entry.
  function shown(id: number, language: string): CustomVignette {
    const { icon, color, label } = world.signalCategories.get(id)!;
    return { id, icon, color, label: label[language] ?? label.fr! };
  }
  const isOn = (roomId: number, id: number) => !switchedOff.has(`${roomId}:${id}`);
  const sharedIds = categories.map((_, index) => index + 1);
  const ownIds = (roomId: number) => [...ownCategories].filter(([, owner]) => owner === roomId).map(([id]) => id);

  service.route('GET', '/vignettes', 'user', (call) => {
    const room = memberRoom(service, call, call.query.get('roomId'));
    const language = languageOf(call.userId);
    // The prefill is found by position, so category 2 reads entry 1. An id past the end of the
    // seed list gets null.
    const offered: VignetteCategory[] = [...sharedIds.filter((id) => isOn(room.id, id)), ...ownIds(room.id)].map(
      (id) => ({
        ...shown(id, language),
        prefill: categories[id - 1]?.prefill?.[language] ?? null,
      }),
    );
    return { vignettes: offered };
  });

  service.route('GET', '/vignettes/manage', 'user', (call) => {
    const room = memberRoom(service, call, call.query.get('roomId'));
    const language = languageOf(call.userId);
    return {
      catalog: sharedIds.map((id) => ({ ...shown(id, language), enabled: isOn(room.id, id) })),
      custom: ownIds(room.id).map((id) => shown(id, language)),
    };
  });

  service.route('PATCH', '/vignettes/room-toggle', 'user', (call) => {
    const { roomId, vignetteCategoryId: id, enabled } = call.body;
    const room = ownedRoom(service, call, roomId);
    // Only shared categories can be switched; a room's own ones are deleted instead.
    if (!sharedIds.includes(id)) throw new Refusal(404, "Cette catégorie n'existe pas");
    // Only a real true or false counts, so a missing flag is refused and not taken as off.
    if (enabled === true) switchedOff.delete(`${room.id}:${id}`);
    else if (enabled === false) switchedOff.add(`${room.id}:${id}`);
    else throw missing('enabled');
    return {};
  });

  service.route('POST', '/vignettes', 'user', (call) => {
    const room = ownedRoom(service, call, call.body.roomId);
    const icon = textField(call.body, 'icon');
    const color = textField(call.body, 'color');
    const text = trimmedField(call.body, 'label', LABEL_LENGTH);
    // Needs a hash and six hex digits: '#27AE60' passes, '#fff' does not. It runs before an id is
    // taken, so a refusal stores nothing.
    if (!/^#[0-9a-f]{6}$/i.test(color)) throw new Refusal(400, 'Couleur invalide');
    const id = world.nextId();
    world.signalCategories.set(id, { icon, color, label: { fr: text, en: text } });
    ownCategories.set(id, room.id);
    return { vignette: { id, icon, color, label: text } };
  });

  service.route('DELETE', '/vignettes/:id', 'user', (call) => {
    const id = Number(call.params.id);
    // Shared categories are not in this map, so trying to delete one ends in 404.
    const roomId = ownCategories.get(id);
    if (roomId === undefined) throw new Refusal(404, "Cette catégorie n'existe pas");
    // Ownership is checked on the room the category belongs to, not on one named by the caller.
    ownedRoom(service, call, roomId);
    // The icon and label stay in world.signalCategories, so a lookup by this id still finds them.
    ownCategories.delete(id);
    return {};
  });
}
