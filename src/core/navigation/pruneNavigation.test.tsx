import { CommonActions, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef } from './navigationRef';
import { pruneNavigationAfterAccountChange } from './pruneNavigation';

const mockSave = jest.fn();
jest.mock('./navStateStore', () => ({ saveNavState: (...values: unknown[]) => mockSave(...values) }));

const Stack = createNativeStackNavigator();
const Nothing = () => null;

async function open(registered: string[], opened: string[]) {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {registered.map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigationRef.dispatch(CommonActions.reset({ index: opened.length - 1, routes: opened.map((name) => ({ name })) })));
  const [home] = navigationRef.getRootState()!.routes;
  act(() => pruneNavigationAfterAccountChange(12));
  return { home, routes: navigationRef.getRootState()!.routes };
}

const signedIn = ['Rooms', 'Room', 'Profile', 'BusinessUnlock'];

test.each([
  [['Rooms', 'Room', 'Profile'], ['Rooms']],
  [['Rooms', 'Profile', 'BusinessUnlock'], ['Rooms', 'BusinessUnlock']],
  [['Rooms', 'BusinessUnlock', 'Profile'], ['Rooms']],
])('%p becomes %p, with the same home screen', async (opened, left) => {
  const { home, routes } = await open(signedIn, opened);
  expect(routes.map(({ name }) => name)).toEqual(left);
  expect(routes[0]!.key).toBe(home!.key);
  expect(mockSave).toHaveBeenLastCalledWith(expect.objectContaining({ index: left.length - 1 }), 12);
});

test('a stack without a home is left alone, and the new account will open at home', async () => {
  const { routes } = await open(['Welcome', 'Login'], ['Welcome', 'Login']);
  expect(routes.map(({ name }) => name)).toEqual(['Welcome', 'Login']);
  expect(mockSave).toHaveBeenLastCalledWith({ index: 0, routes: [{ name: 'Rooms' }] }, 12);
});
