import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { TouchRoot } from '@/platform/layout/TouchRoot';
import { Toggle } from './Toggle';

const thing = () => ({ contains: () => false });

test.each([
  ['soon after', 200, []],
  ['later', 400, [[true]]],
])('a switch that lies under the finger %s another press turns only where it is meant', async (_, timestamp, changes) => {
  const onChange = jest.fn();
  render(<Toggle label="Muet" value={false} onChange={onChange} />, {
    wrapper: ({ children }) => (
      <TouchRoot>
        <ThemeProvider>{children}</ThemeProvider>
      </TouchRoot>
    ),
  });
  await act(async () => {});
  const toggle = screen.getByLabelText('Muet');
  const touch = (event: string, at: number) =>
    fireEvent(toggle, event, {
      target: thing(),
      nativeEvent: { timestamp: at, pageX: 300, pageY: 500 },
      stopPropagation() {},
    }) as unknown;
  touch('touchEnd', 0);
  // The phone would not scroll under a finger that the root has taken.
  expect(touch('startShouldSetResponderCapture', timestamp)).toBe(false);
  fireEvent(toggle, 'valueChange', true);
  expect(onChange.mock.calls).toEqual(changes);
});
