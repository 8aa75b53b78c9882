/*
 * Merges what the company's other domains report into two admin answers. Domains add functions to
 * `world.daySources` and `world.noticeSources`, as signatures.ts does for envelopes, and the
 * routes call them on every request, so the order of registration decides no more than the order
 * of items.
 */
import type { DayItems } from '../../../../src/business/analytics/records';
import { dayField, idField, listField, optional } from '../../../fields';
import type { Service } from '../../../service';

/**
 * A list that a source returns under a name not given here is dropped from the answer.
 */
const LISTS = ['meetings', 'tasks', 'deals_closing', 'tickets', 'envelopes'] as const;

/** What a company's domains have to say about a day, and how many of their notices are unread. */
export function today(service: Service): void {
  const { world } = service;

  service.route('GET', '/admin/mini-apps/analytics/day-items', 'admin', ({ userId, query }) => {
    const day = dayField(query, 'date');
    // The wrapper is needed because `listField` also takes the reader for its items. Without the
    // parameter, the sources receive an empty list.
    const team = optional((fields, name) => listField(fields, name, idField), query, 'teamMemberIds') ?? [];
    const found = world.daySources.map((source) => source(userId, day, team));
    // A list that no source fills still appears, as an empty array.
    const lists = LISTS.map((name) => [name, found.flatMap((items): unknown[] => items[name] ?? [])]);
    return { currency: 'EUR', ...(Object.fromEntries(lists) as DayItems) };
  });

  service.route('GET', '/admin/notifications/counts-by-type', 'admin', ({ userId }) => {
    const counts: Record<string, number> = {};
    for (const source of world.noticeSources) {
      // Sources may report the same type, and their counts add up: 2 from one and 3 from another
      // give 5.
      for (const [type, count] of Object.entries(source(userId))) counts[type] = (counts[type] ?? 0) + count;
    }
    return { counts };
  });
}
