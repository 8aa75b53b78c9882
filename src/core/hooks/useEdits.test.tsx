import { act, renderHook } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useEdits } from './useEdits';

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: { id: 1 } } as AuthContextValue}>{children}</AuthContext>
);

interface Company {
  name: string;
  city: string;
  isOpen: boolean;
}

/** A service with one record, which any phone may write. */
function serviceWith(record: Company) {
  const service = { record, write: async (form: Company) => void (service.record = form) };
  return service;
}

type Service = ReturnType<typeof serviceWith>;

const open = (place: string, service: Service) =>
  renderHook(
    () => {
      const [data, change] = useState(service.record);
      const loaded = { data, change, read: async () => service.record, reload: async () => {} };
      const edits = useEdits(place, {
        loaded,
        formOf: (stored) => stored!,
        write: async (_, form) => {
          await service.write(form);
          const stored = service.record;
          return () => stored;
        },
        forgotten: ['isOpen'],
      });
      return { ...edits, load: () => change(service.record) };
    },
    { wrapper },
  );

const paris: Company = { name: 'Ana', city: 'Paris', isOpen: true };

test('a change waits for the next visit, unless its field was changed elsewhere since', () => {
  const service = serviceWith(paris);
  const first = open('company', service);
  act(() => first.result.current.change({ name: 'Ana Levi', city: 'Lyon', isOpen: false }));
  // What is being typed doesn't vanish under the hand.
  service.record = { ...paris, city: 'Nice' };
  act(() => first.result.current.load());
  expect(first.result.current.form).toEqual({ name: 'Ana Levi', city: 'Lyon', isOpen: false });
  first.unmount();

  expect(open('company', service).result.current.form).toEqual({ name: 'Ana Levi', city: 'Nice', isOpen: true });
});

test('saving puts no old value back, and what is typed meanwhile is still to be saved', async () => {
  const service = serviceWith(paris);
  const { result } = open('shop', service);
  act(() => result.current.change({ name: 'ana levi' }));
  service.record = { ...paris, city: 'Nice' };
  service.write = async (form) => {
    service.record = { ...form, name: 'Ana Levi' };
    act(() => result.current.change({ isOpen: false }));
  };
  await act(async () => expect(await result.current.save('')).toBe(false));
  expect(service.record).toEqual({ name: 'Ana Levi', city: 'Nice', isOpen: true });
  expect(result.current.form).toEqual({ name: 'Ana Levi', city: 'Nice', isOpen: false });
});

test('what comes late leaves alone what was changed since it was asked for', () => {
  const { result } = open('found late', serviceWith(paris));
  act(() => result.current.change({ name: 'ana' }));
  const { change } = result.current;
  act(() => result.current.change({ city: 'Lyon' }));
  act(() => change({ name: 'Ana Levi', city: 'Nice', isOpen: false }, true));
  expect(result.current.form).toEqual({ name: 'Ana Levi', city: 'Lyon', isOpen: false });
});

test('after a lost answer the next word on the field is the one of whoever had it', async () => {
  const service = serviceWith(paris);
  const { result } = open('bakery', service);
  act(() => result.current.change({ city: 'Lyon' }));
  service.write = async (form) => {
    service.record = form;
    throw new Error('No answer');
  };
  await act(async () => expect(result.current.save('')).rejects.toThrow('No answer'));
  act(() => result.current.load());
  service.record = { ...service.record, city: 'Nice' };
  act(() => result.current.load());
  expect(result.current.form.city).toBe('Nice');
});

test.each(['during', 'after', 'between'])('what is taken back %s saves without an answer is saved', async (when) => {
  const service = serviceWith(paris);
  const { write } = service;
  const { result } = open(`taken back ${when}`, service);
  const takeBack = () => act(() => result.current.change({ isOpen: true }));
  const fail = () => act(async () => expect(result.current.save('')).rejects.toThrow('No answer'));
  act(() => result.current.change({ isOpen: false }));
  service.write = async (form) => {
    if (!form.isOpen) await write(form);
    if (when === 'during') takeBack();
    throw new ApiError('No answer', 0);
  };
  await fail();
  if (when !== 'during') takeBack();
  if (when === 'between') await fail();
  service.write = write;
  await act(async () => expect(await result.current.save('')).toBe(true));
  expect([service.record, result.current.form, result.current.isChanged]).toEqual([paris, paris, false]);
});

test('what is begun while a new record is on its way stays, also where both say the same', async () => {
  const { result } = renderHook(
    () =>
      useEdits('new shop', {
        loaded: { data: null, read: async () => null, change: () => {}, reload: async () => {} },
        formOf: () => ({ name: '', city: '' }),
        async write() {
          act(() => result.current.discard());
          act(() => result.current.change({ name: 'Levi', city: 'Paris' }));
          return () => null;
        },
      }),
    { wrapper },
  );
  act(() => result.current.change({ name: 'Ana', city: 'Paris' }));
  await act(async () => expect(await result.current.save('')).toBe(false));
  expect(result.current.form).toEqual({ name: 'Levi', city: 'Paris' });
});

test('what was taken back and not saved says nothing at the next visit', async () => {
  const service = serviceWith(paris);
  const { write } = service;
  const first = open('taken back and left', service);
  act(() => first.result.current.change({ city: 'Lyon' }));
  service.write = async () => {
    throw new ApiError('No answer', 500);
  };
  await act(async () => expect(first.result.current.save('')).rejects.toThrow('No answer'));
  act(() => first.result.current.change({ city: 'Paris' }));
  first.unmount();
  service.record = { ...paris, city: 'Lyon' };
  service.write = write;

  const { result } = open('taken back and left', service);
  expect(result.current.form.city).toBe('Lyon');
  act(() => result.current.change({ name: 'Ana Levi' }));
  await act(async () => expect(await result.current.save('')).toBe(true));
  expect(service.record).toEqual({ ...paris, name: 'Ana Levi', city: 'Lyon' });
});
