/*
 * Searches a fixed list of places for what was typed and returns the best few, at most 20.
 */
import type { PlaceSuggestion } from '../../../src/core/api/records/rooms';
import { distanceKm } from '../../distance';
import { Refusal, type Service } from '../../service';
import { places as known } from './places.seed';

const MAX_PLACES = 20;

/**
 * NFD parts letters from their accents, which are then removed: "Évry" becomes "evry". Typed text
 * and names must both pass through here to match.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Every typed word begins a word of the place; the nearest come first where a position is known. */
function findPlaces(typed: string, near: { lat: number; lon: number } | null): PlaceSuggestion[] {
  const words = plain(typed)
    .split(/[\s,-]+/)
    .filter(Boolean);
  const found = known
    .filter(([name]) => {
      const parts = plain(name).split(/[\s,-]+/);
      // The order of words is free, and beginnings are enough: "ly gar" would match "Gare de
      // Lyon".
      return words.every((word) => parts.some((part) => part.startsWith(word)));
    })
    .map(([name, lat, lon]) => ({ name, lat, lon }));
  // sort works in place, but on an array made just above, so the known list keeps its order.
  return near
    ? found.sort(
        (one, other) =>
          distanceKm(near.lat, near.lon, one.lat, one.lon) - distanceKm(near.lat, near.lon, other.lat, other.lon),
      )
    : found;
}

export function places(service: Service): void {
  service.route('GET', '/transit/geocode', 'user', ({ query }) => {
    const typed = query.get('q')?.trim();
    if (!typed) throw new Refusal(400, 'Que cherches-tu ?');
    // A missing limit, a zero or text that is no number gives 5.
    const limit = Math.min(Number(query.get('limit')) || 5, MAX_PLACES);
    const near = query.has('nearLat') ? { lat: Number(query.get('nearLat')), lon: Number(query.get('nearLon')) } : null;
    return { places: findPlaces(typed, near).slice(0, limit) };
  });
}
