import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { CallControls } from './CallControls';
import type { CallState, VoiceCall } from './voiceCall';

test('a finger that was meant for the screen before neither takes nor refuses a call', async () => {
  jest.useFakeTimers();
  const call = { accept: jest.fn(), decline: jest.fn() };
  const state = { status: 'ringing-incoming', translation: { mode: 'off' } } as CallState;
  render(<CallControls call={call as unknown as VoiceCall} state={state} isRecording={false} name="Ana" />, {
    wrapper: ThemeProvider,
  });
  await act(async () => {});
  const pressAll = () => screen.getAllByRole('button').forEach((button) => fireEvent.press(button));
  const taken = () => [call.accept, call.decline].map(({ mock }) => mock.calls.length);
  pressAll();
  expect(taken()).toEqual([0, 0]);
  act(() => jest.advanceTimersByTime(1000));
  pressAll();
  expect(taken()).toEqual([1, 1]);
  jest.useRealTimers();
});
