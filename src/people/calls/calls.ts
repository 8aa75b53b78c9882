import { callsApi } from '@/core/api/callsApi';
import { getSocket } from '@/core/realtime/socket';
import { systemClock } from '@/platform/clock';
import { webrtc } from '@/platform/media/webrtc';
import { createCallEngine } from './callEngine';
import { createInvitations } from './invitations';

/** One call at a time, whatever screens come and go. */
export const callEngine = createCallEngine({
  ...webrtc,
  getSocket,
  iceServers: callsApi.iceServers,
  clock: systemClock,
});

export const invitations = createInvitations(getSocket, systemClock);
