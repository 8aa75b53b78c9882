/*
 * Renders a view with a drag and checks that both handlers of its gesture were made into worklets.
 */
import { render } from '@testing-library/react-native';
import { Gesture } from 'react-native-gesture-handler';
import { MovingView, useMotion } from './motion';

test('a drag moves its view without asking the app’s own thread', async () => {
  // The spy still calls the real `Pan`, so its first result is the very gesture that the view has
  // set up.
  const begin = jest.spyOn(Gesture, 'Pan');
  function Draggable() {
    const motion = useMotion(0);
    return <MovingView motion={motion} drag={{ axis: 'x', follow: (distance) => distance, onEnd() {} }} />;
  }
  render(<Draggable />);
  const { onUpdate, onEnd } = begin.mock.results[0]!.value.handlers;
  // The worklets' Babel plugin puts this hash on the functions it converts; an ordinary function
  // has none.
  expect([onUpdate, onEnd]).toEqual([
    expect.objectContaining({ __workletHash: expect.any(Number) }),
    expect.objectContaining({ __workletHash: expect.any(Number) }),
  ]);
});
