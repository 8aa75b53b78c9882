import { newInPlace } from './newInPlace';

const routes = (names: string[]) => names.map((name) => ({ name, key: name }));

test.each([
  ['the one in front stays', ['Rooms', 'DmChat'], ['Rooms', 'DmChat'], []],
  ['a new one changes nothing below it', ['Rooms', 'DmChat'], ['Rooms', 'DmChat', 'Room'], []],
  ['closing screens moves nobody', ['Rooms', 'DmChat', 'Room'], ['Rooms', 'DmChat'], []],
  ['one from below is new in its place', ['Rooms', 'DmChat', 'Room', 'Wallet'], ['Rooms', 'Room', 'Wallet', 'DmChat'], ['DmChat']],
  ['a call goes on above new ones', ['Rooms', 'Call', 'DmChat', 'Room'], ['Rooms', 'DmChat', 'Room', 'Call'], ['DmChat', 'Room']],
])('%s', (_, before, after, anew) => {
  const left = newInPlace(routes(before), routes(after));
  expect(left.map(({ name }) => name)).toEqual(after);
  expect(left.filter(({ name, key }) => name !== key).map(({ name }) => name)).toEqual(anew);
});
