import { useState } from 'react';
import { isEqual } from './keepEqual';
import { useKept } from './useKept';

/** By field, what the service held when it was changed, and what it was changed to. */
type Edits<Form> = { [Name in keyof Form]?: { from: Form[Name]; to: Form[Name] } };

const namesIn = <Form extends object>(form: Form) => Object.keys(form) as (keyof Form)[];

/**
 * A form over a record that the service holds. What was changed waits for whoever leaves before saving, also after the
 * app has ended; a field that was changed elsewhere in the meantime shows what the service holds.
 * `isRead` is false as long as `stored` only stands in for the record.
 */
export function useEdits<Form extends object>(place: string, stored: Form, isRead = true) {
  const [edits, setEdits] = useKept<Edits<Form>>(place, {});
  // What was typed on this screen stays, whatever is loaded while it is open.
  const [opened, setOpened] = useState(isRead ? stored : null);
  if (isRead && !opened) setOpened(stored);

  const counting = (held: Edits<Form>) =>
    namesIn(held).flatMap((name) => {
      const { from, to } = held[name]!;
      return [stored, opened].some((record) => record && isEqual(from, record[name])) ? { name, to } : [];
    });
  const form = { ...stored };
  for (const { name, to } of counting(edits)) form[name] = to;

  return {
    form,
    change: (changes: Partial<Form>): void =>
      setEdits((now) => {
        const next = { ...now };
        for (const name of namesIn(changes)) {
          const to = changes[name]!;
          if (isEqual(to, stored[name])) delete next[name];
          else next[name] = { from: stored[name], to };
        }
        return next;
      }),
    /** The service holds `held` now that `sent` was saved; what was changed meanwhile is still to be saved. */
    saved: (sent: Form, held: Form): void =>
      setEdits((now) => {
        const next: Edits<Form> = {};
        for (const { name, to } of counting(now)) {
          if (!isEqual(to, sent[name])) next[name] = { from: held[name], to };
        }
        return next;
      }),
  };
}
