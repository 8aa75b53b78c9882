/** How a careless service answers: every list as null, or nothing in its records but their ids. */
export type Spoiling = 'lists' | 'ids';

const ID = /^(id|key|slug)$|(_id|_pk|_type|[a-z]Id)$/;

export function spoiled(value: unknown, how: Spoiling): unknown {
  if (Array.isArray(value)) return how === 'lists' ? null : value.map((entry) => spoiled(entry, how));
  if (typeof value !== 'object' || value === null) return value;
  const read = JSON.parse(JSON.stringify(value)) as Record<string, unknown>;
  return Object.fromEntries(
    Object.entries(read).map(([name, field]) => {
      const isKept = how === 'lists' || ID.test(name) || typeof field === 'object';
      return [name, isKept ? spoiled(field, how) : null];
    }),
  );
}
