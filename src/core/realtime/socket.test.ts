/*
 * Tests the socket against a real development service that refuses, drops and accepts connections.
 * Each test starts its own service and closes the socket before the service.
 */
import { startService, type RunningService } from '../../../dev-server';
import { talkTo } from '@/platform/testing/settings';
import { connectSocket, disconnectSocket, isConnected, onLineReturn } from './socket';

let service: RunningService;
beforeEach(async () => {
  service = await startService();
  talkTo(service.url);
  // With 0 as the random part, the socket's own pause after a refusal is its shortest, 1000 ms.
  jest.spyOn(Math, 'random').mockReturnValue(0);
});
afterEach(async () => {
  disconnectSocket();
  jest.restoreAllMocks();
  await service.close();
});

const lineIs = async (connected: boolean) => {
  while (isConnected() !== connected) await new Promise((resolve) => setTimeout(resolve, 20));
};

test('a line that the service has refused or ended comes back by itself, and says what it missed', async () => {
  const { controls, realtime } = service.service;
  const returned = jest.fn();
  onLineReturn(returned);
  controls.refuseConnections(2);
  connectSocket(controls.actAs(1));
  await lineIs(true);
  // Two refusals before the first connection count as one return.
  expect(returned).toHaveBeenCalledTimes(1);

  realtime.disconnectSockets(true);
  await lineIs(false);
  await lineIs(true);
  expect(returned).toHaveBeenCalledTimes(2);

  // A new socket for another account hasn't been away, so its first connection isn't a return.
  connectSocket(controls.actAs(2));
  await lineIs(true);
  expect(returned).toHaveBeenCalledTimes(2);
});
