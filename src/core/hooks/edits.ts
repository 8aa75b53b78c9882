import { isEqual } from './keepEqual';

interface Edit<Value> {
  from: Value;
  to: Value;
  /** What a save has sent whose answer got lost: the service may have that in place of `from`. */
  sent?: Value;
}

/** By field, what the service had stored when it was changed, and what it was changed to. */
export type Edits<Form> = { [Name in keyof Form]?: Edit<Form[Name]> };

export const namesIn = <Form extends object>(form: Form) => Object.keys(form) as (keyof Form)[];

/** A change to a value that may be another one by now. Of a list, only what was added and taken out is changed. */
function changed<Value>(now: Value, { from, to }: Edit<Value>): Value {
  if (isEqual(from, to)) return now;
  if (!Array.isArray(to) || isEqual(now, from)) return to;
  const before: unknown[] = Array.isArray(from) ? from : [];
  const current: unknown[] = Array.isArray(now) ? now : [];
  const left = current.filter((item) => to.includes(item) || !before.includes(item));
  return [...left, ...to.filter((item) => !before.includes(item) && !current.includes(item))] as Value;
}

/** The record as it is now with what was changed here laid over it. */
export function withEdits<Form extends object>(now: Form, edits: Edits<Form>): Form {
  const form = { ...now };
  for (const name of namesIn(edits)) {
    const { from, to, sent = from } = edits[name]!;
    form[name] = changed(changed(now[name], { from, to: sent }), { from: sent, to });
  }
  return form;
}

/** What is still to be saved of `edits` now that `sent` was, and the service has stored `stored`. */
export function editsSince<Form extends object>(edits: Edits<Form>, sent: Edits<Form>, stored: Form): Edits<Form> {
  const left: Edits<Form> = {};
  for (const name of namesIn(edits)) {
    const { from, to } = edits[name]!;
    const before = sent[name] ? sent[name].to : from;
    const wanted = changed(stored[name], { from: before, to });
    if (!isEqual(wanted, stored[name])) left[name] = { from: stored[name], to: wanted };
  }
  return left;
}

/** What becomes of `edits` when `saved` was laid over `stored` and sent, and nobody knows whether it has arrived. */
export function editsInDoubt<Form extends object>(edits: Edits<Form>, saved: Edits<Form>, stored: Form): Edits<Form> {
  const sent = withEdits(stored, saved);
  const left = { ...edits };
  for (const name of namesIn(saved).filter((one) => edits[one])) {
    const to = changed(sent[name], { from: saved[name]!.to, to: edits[name]!.to });
    left[name] = { from: stored[name], to, sent: sent[name] };
  }
  return left;
}
