import { useRef, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';

interface FormActions<Field extends string> {
  /** What is wrong with what was typed, by field; nothing is sent while there is anything. */
  check?: () => Partial<Record<Field, string | null | undefined | false>>;
  /** Sends the form. A failure becomes `error`, in its own words or in `fallback`. */
  send: () => Promise<unknown>;
  fallback: string;
}

export interface Form<Field extends string> {
  busy: boolean;
  /** Why the last sending failed. */
  error: string | null;
  /** By field, after a submit that found something wrong. */
  errors: Partial<Record<Field, string>>;
  submit: () => Promise<void>;
  clear: () => void;
}

/** The waiting and the errors of a form; what its fields hold stays with the screen. One press sends once. */
export function useForm<Field extends string = never>({ check, send, fallback }: FormActions<Field>): Form<Field> {
  const [state, setState] = useState<Pick<Form<Field>, 'busy' | 'error' | 'errors'>>({
    busy: false,
    error: null,
    errors: {},
  });
  const sending = useRef(false);

  async function submit(): Promise<void> {
    if (sending.current) return;
    const wrong = Object.entries(check?.() ?? {}).filter(([, text]) => text);
    if (wrong.length > 0) {
      setState({ busy: false, error: null, errors: Object.fromEntries(wrong) as Form<Field>['errors'] });
      return;
    }
    sending.current = true;
    setState({ busy: true, error: null, errors: {} });
    let error: string | null = null;
    try {
      await send();
    } catch (failure) {
      error = errorMessage(failure, fallback);
    }
    sending.current = false;
    setState({ busy: false, error, errors: {} });
  }

  return { ...state, submit, clear: () => setState((now) => ({ ...now, error: null, errors: {} })) };
}
