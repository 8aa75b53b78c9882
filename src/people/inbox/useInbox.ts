import { useState } from 'react';
import { useMuting } from '@/chat/useMuting';
import { dmApi } from '@/core/api/dmApi';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnseen } from '@/core/hooks/useUnseen';
import { SocketEvents } from '@/core/realtime/events';
import { getSocket } from '@/core/realtime/socket';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';
import { withMuted, type Inbox, type InboxRow } from './inboxRows';

async function loadInbox(token: string): Promise<Inbox> {
  const [{ requests }, { rooms }, { groups }, { invites }] = await Promise.all([
    dmApi.requests(token),
    dmApi.rooms(token),
    friendGroupsApi.mine(token),
    friendGroupsApi.pendingInvites(token),
  ]);
  return { requests, conversations: rooms, groups, invites };
}

/** It opens with what it showed last, and is read again behind that. */
export function useInbox() {
  const loaded = useLoaded(['inbox'], loadInbox, { staysHeld: true });
  const mute = useMuting(loaded);
  const { untilSeen } = useUnseen();
  // An answer that failed may have arrived all the same.
  const invitation = useSend(() => void loaded.reload());
  const [answering, setAnswering] = useState<number | null>(null);

  useSocketEvents(
    [
      SocketEvents.DmRequestReceived,
      SocketEvents.DmRequestSent,
      SocketEvents.DmRequestAccepted,
      SocketEvents.DmRequestDeclined,
    ],
    loaded.reload,
  );

  function toggleMute(row: InboxRow): void {
    const muted = !row.record.muted;
    mute(row.record.id, row.kind === 'dm' ? 'dm' : 'flight', muted, (inbox) => withMuted(inbox, row, muted));
  }

  /** An invitation whose answer fails stays, to be answered again. */
  const respondInvite = (inviteId: number, accept: boolean) =>
    invitation.send(
      (token) => {
        setAnswering(inviteId);
        return friendGroupsApi.respondInvite(token, inviteId, accept);
      },
      () => {
        loaded.change((inbox) => ({ ...inbox, invites: inbox.invites.filter(({ id }) => id !== inviteId) }));
        if (accept) void loaded.reload();
        return untilSeen();
      },
    );

  return {
    loaded,
    toggleMute,
    respondInvite,
    answering: invitation.busy ? answering : null,
    /** The list changes once the service says what has become of the request. */
    respondRequest: (requestId: number, accept: boolean) =>
      void getSocket()?.emit(SocketEvents.DmRespond, { requestId, accept }),
  };
}
