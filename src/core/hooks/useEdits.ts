import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { wasUnanswered } from '@/core/api/unanswered';
import { type Edits, editsInDoubt, editsSince, namesIn, withEdits } from './edits';
import { isEqual } from './keepEqual';
import { useKept } from './useKept';
import type { Loaded } from './useLoaded';

interface EditedRecord<Stored, Form extends object> {
  loaded: Pick<Loaded<Stored>, 'data' | 'read' | 'change' | 'reload'>;
  /** The fields as the record fills them, and as they begin without one. */
  formOf: (stored: Stored | undefined) => Form;
  /** Sends the whole form and answers what has become of the record; undefined where the service has to be asked. */
  write: (token: string, form: Form, stored: Stored) => Promise<((stored: Stored) => Stored) | undefined>;
  /** What nobody may take for saved when they come back: it is forgotten with the screen. */
  forgotten?: readonly (keyof Form)[];
}

/**
 * A form over a record that the service has stored. What was changed waits for whoever leaves before saving, also after
 * the app has ended; a field that was changed elsewhere in the meantime shows what is stored.
 *
 * Saving reads the record again and lays only what was changed here over it: another phone or a colleague may have
 * saved it since. `save` goes to `useSend`, and answers whether all that was typed is saved.
 */
export function useEdits<Stored, Form extends object>(
  place: string,
  { loaded, formOf, write, forgotten = [] }: EditedRecord<Stored, Form>,
) {
  const { data } = loaded;
  const stored = formOf(data);
  const [edits, setEdits] = useKept<Edits<Form>>(place, {});
  // What was typed on this screen stays, whatever is loaded while it is open.
  const [before] = useState(edits);
  const [opened, setOpened] = useState<Form | null>(null);
  if (data !== undefined && !opened) setOpened(stored);
  const isSaving = useRef(false);

  const counting: Edits<Form> = {};
  for (const name of namesIn(edits)) {
    const edit = edits[name]!;
    const { from, to, sent = from } = edit;
    const isUntouched = Array.isArray(to) || [from, sent].some((value) => isEqual(value, (opened ?? stored)[name]));
    // What was taken back, and not saved before the user left, is no change: what came later holds.
    const waits = isUntouched && !isEqual(from, to) && !forgotten.includes(name);
    if (edit !== before[name] || waits) counting[name] = edit;
  }

  // A save whose answer was lost has arrived: what others make of the field from now on holds.
  const dropStored = useEffectEvent(() => {
    const open = namesIn(edits).filter((name) => {
      const { from, to } = edits[name]!;
      return isEqual(from, to) || !isEqual(to, stored[name]);
    });
    if (open.length === namesIn(edits).length) return;
    setEdits((now) => Object.fromEntries(open.map((name) => [name, now[name]])) as Edits<Form>);
  });
  useEffect(() => {
    if (data !== undefined) dropStored();
  }, [data]);

  async function exchange(token: string): Promise<boolean> {
    const now = await loaded.read(token);
    // Another form over the same list may have been saved meanwhile.
    loaded.change((held) => (held === data ? now : held));
    const sent = withEdits(formOf(now), counting);
    const written = await write(token, sent, now).catch((failure: unknown) => {
      if (wasUnanswered(failure)) setEdits((latest) => editsInDoubt(latest, counting, formOf(now)));
      throw failure;
    });
    if (data === undefined || !written) await loaded.reload();
    else loaded.change(written);
    let isAll = true;
    setEdits((latest) => {
      const typedSince = namesIn(latest).filter((name) => latest[name] !== edits[name]);
      const open = Object.fromEntries(typedSince.map((name) => [name, latest[name]])) as Edits<Form>;
      const stored = written ? written(now) : undefined;
      // Where no record has taken what was sent, it was a new one: what was begun since belongs to the next.
      const left = stored === now ? open : editsSince(open, counting, written ? formOf(stored) : sent);
      isAll = namesIn(left).length === 0;
      return left;
    });
    return isAll;
  }

  return {
    form: withEdits(stored, counting),
    isChanged: namesIn(counting).length > 0,
    /** A save may have arrived without a word: what is loaded doesn't tell whether there is anything to save. */
    isInDoubt: namesIn(counting).some((name) => counting[name]!.sent !== undefined),
    /** What comes late, as heard or read by the service, leaves alone what was changed since it was asked for. */
    change: (changes: Partial<Form>, isLate = false): void =>
      setEdits((now) => {
        const next = { ...now };
        for (const name of namesIn(changes).filter((one) => !isLate || now[one] === edits[one])) {
          const to = changes[name]!;
          const { sent = stored[name] } = now[name] ?? {};
          // What is taken back while it is being saved, or after a save without an answer, has to be saved again.
          if (isEqual(to, stored[name]) && isEqual(to, sent) && !isSaving.current) delete next[name];
          else next[name] = { ...now[name], from: stored[name], to };
        }
        return next;
      }),
    discard: (): void => setEdits({}),
    save: async (token: string): Promise<boolean> => {
      isSaving.current = true;
      try {
        return await exchange(token);
      } finally {
        isSaving.current = false;
      }
    },
  };
}
