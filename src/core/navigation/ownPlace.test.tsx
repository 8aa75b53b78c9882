import { CommonActions, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef } from './navigationRef';
import { fromOwnPlace } from './ownPlace';
import type { Routes } from './routes';

const Stack = createNativeStackNavigator<Routes>();
const names = ['Rooms', 'Room', 'JoinByCode', 'DmChat', 'Discussions'] as const;

test.each([
  ['a step from the screen in front', ['Rooms', 'JoinByCode'], StackActions.replace('Room'), ['Rooms', 'Room']],
  ['a screen under a chat gives way there', ['Rooms', 'JoinByCode', 'DmChat'], StackActions.replace('Room'), ['Rooms', 'Room', 'DmChat']],
  ['it leads back there', ['Rooms', 'Room', 'JoinByCode', 'DmChat'], StackActions.popTo('Rooms'), ['Rooms', 'Room', 'DmChat']],
  ['also to what was not open', ['Rooms', 'JoinByCode', 'DmChat'], StackActions.popTo('Discussions'), ['Rooms', 'Discussions', 'DmChat']],
  ['and closes itself', ['Rooms', 'JoinByCode', 'DmChat'], CommonActions.goBack(), ['Rooms', 'DmChat']],
  ['a screen that was left moves nothing', ['Rooms', 'DmChat'], StackActions.popTo('Rooms'), ['Rooms', 'DmChat']],
])('%s', (_, opened, step, left) => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator UNSTABLE_router={fromOwnPlace}>
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={() => null} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const routes = opened.map((name) => ({ name, key: name }));
  act(() => navigationRef.dispatch(CommonActions.reset({ index: routes.length - 1, routes })));
  act(() => navigationRef.dispatch({ ...step, source: 'JoinByCode' }));
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(left);
});
