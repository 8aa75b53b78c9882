import { appFiles } from '@/platform/files/appFiles';
import { clearNavState, loadNavState, saveNavState, withoutTransientRoutes } from './navStateStore';

const state = (names: string[], index?: number) => ({ routes: names.map((name) => ({ name })), index });

test.each([
  [['Rooms', 'Room', 'Call'], 2, ['Rooms', 'Room'], 1],
  [['Rooms', 'Call', 'Room'], 0, ['Rooms', 'Room'], 0],
  [['Rooms', 'Call', 'Room'], 2, ['Rooms', 'Room'], 1],
  [['Rooms', 'AppCamera'], undefined, ['Rooms'], 0],
])('%j focused at %s comes back as %j', (names, index, kept, focused) => {
  expect(withoutTransientRoutes(state(names, index))).toEqual(state(kept, focused));
});

test('a state with nothing to remove stays the same object, one with nothing else is none', () => {
  const plain = state(['Rooms'], 0);
  expect(withoutTransientRoutes(plain)).toBe(plain);
  expect(withoutTransientRoutes(state(['Call'], 0))).toBeUndefined();
});

test('the newest state wins over a slow older write, and a deleted place stays deleted', async () => {
  const write = appFiles.write.bind(appFiles);
  let finishFirst = () => {};
  appFiles.write = async (name, text) => {
    appFiles.write = write;
    await new Promise<void>((resolve) => (finishFirst = resolve));
    await write(name, text);
  };
  const saves = [saveNavState(state(['Rooms'], 0), 7), saveNavState(state(['Rooms', 'Wallet'], 1), 7), saveNavState(state(['Rooms', 'Room'], 1), 7)];
  finishFirst();
  await Promise.all(saves);
  expect(await loadNavState(7)).toEqual(state(['Rooms', 'Room'], 1));

  const late = saveNavState(state(['Rooms', 'Profile'], 1), 7);
  await clearNavState(7);
  await late;
  expect(await loadNavState(7)).toBeUndefined();
});

test('a broken file counts as none', async () => {
  await appFiles.write('orvane_nav_state_8.json', '{"routes":');
  expect(await loadNavState(8)).toBeUndefined();
});
