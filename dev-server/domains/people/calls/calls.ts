/*
 * Keeps the voice calls that ring or go on and passes their signals between the two people. An
 * invitation puts a call into the shared map; from there it is accepted, or leaves the map by
 * decline, timeout, hang-up or a lost connection. Handlers look a call up with `find`, change it,
 * then tell the other side. Timers set earlier check that the call is still in the map before they
 * act, since it may have ended meanwhile.
 */
import type { Socket } from 'socket.io';
import { idField } from '../../../fields';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';
import { pushesOf } from '../../notifications/pushes';

const RINGING_MS = 45_000;
/** A line that comes back sooner goes on with its call. */
const ABSENCE_MS = 15_000;

export interface VoiceCall {
  id: number;
  callerId: number;
  calleeId: number;
  isAccepted: boolean;
}

/** The calls that ring or go on; the voices themselves never pass through the service. */
export const callsOf = perService(createCalls);

function createCalls(service: Service) {
  const running = new Map<number, VoiceCall>();
  const endings: ((call: VoiceCall) => void)[] = [];

  const other = (call: VoiceCall, userId: number) => (call.callerId === userId ? call.calleeId : call.callerId);

  return {
    /** The call, for the two who are in it. */
    find(userId: number, callId: unknown): VoiceCall {
      const call = running.get(Number(callId));
      // A stranger gets the same 404 as an unknown id, so the answer does not tell whether the
      // call exists.
      if (!call || (call.callerId !== userId && call.calleeId !== userId)) throw new Refusal(404, 'Appel introuvable');
      return call;
    },
    of: (userId: number) => [...running.values()].filter(({ callerId, calleeId }) => callerId === userId || calleeId === userId),
    start(callerId: number, calleeId: number): VoiceCall {
      const call = { id: service.world.nextId(), callerId, calleeId, isAccepted: false };
      running.set(call.id, call);
      return call;
    },
    end(call: VoiceCall): void {
      // `delete` is true only the first time, so a call ended twice reaches its listeners once.
      if (running.delete(call.id)) for (const listener of endings) listener(call);
    },
    onEnd: (listener: (call: VoiceCall) => void) => void endings.push(listener),
    tellOther: (call: VoiceCall, userId: number, event: string, payload: object) =>
      service.toUser(other(call, userId), event, { ...payload, callId: call.id }),
    tellBoth(call: VoiceCall, event: string, payload: object = {}): void {
      for (const userId of [call.callerId, call.calleeId]) service.toUser(userId, event, { ...payload, callId: call.id });
    },
  };
}

export function calls(service: Service): void {
  const { world } = service;
  const voice = callsOf(service);

  // Phones in one network find each other without help.
  service.route('GET', '/calls/ice-servers', 'user', () => ({ iceServers: [] }));

  // `socket.to` leaves out the sending socket, so the phone that answered is not told to end while
  // the user's others are.
  const tellOtherPhones = (socket: Socket, userId: number, callId: number) =>
    socket.to(`user:${userId}`).emit('call:end', { callId });

  function decline(call: VoiceCall, userId: number): void {
    // Only the callee can decline, and only while it rings; an accepted call is left through
    // `call:end`.
    if (call.calleeId !== userId || call.isAccepted) throw new Refusal(409, 'Cet appel ne sonne plus');
    voice.end(call);
    voice.tellOther(call, userId, 'call:decline', {});
  }

  /** Seeded people have no voice: some are on the phone already, some refuse, the others let it ring. */
  function letPersonReact(call: VoiceCall): void {
    // Callee 9 lets it ring until the timeout; callee 10 is set to decline after 6 s, if the call
    // is still running.
    if (call.calleeId % 3 === 0) return;
    service.letAct(call.calleeId, 6000, ({ id }) => voice.of(id).includes(call) && decline(call, id));
  }

  service.on(
    'call:invite',
    ({ userId, socket }, payload) => {
      const calleeId = idField(payload, 'calleeId');
      const areConnected =
        world.isMember(userId, 'dm', payload.dmRoomId) && world.isMember(calleeId, 'dm', payload.dmRoomId);
      if (!areConnected || calleeId === userId || world.areApart(userId, calleeId)) {
        throw new Refusal(403, 'Cet appel est impossible');
      }
      // A ringing call counts as well as an accepted one, on either side, so each person is in one
      // call at most.
      if (voice.of(userId).length > 0 || voice.of(calleeId).length > 0) {
        socket.emit('call:busy', {});
        return;
      }
      const call = voice.start(userId, calleeId);
      socket.emit('call:ringing', { callId: call.id });
      const invitation = { callId: call.id, callerId: userId, callerName: world.users.get(userId)!.display_name };
      service.toUser(calleeId, 'call:invite', invitation);
      void pushesOf(service).send(calleeId, { type: 'incoming_call', recipientUserId: calleeId, ...invitation });
      letPersonReact(call);
      service.later(RINGING_MS, () => {
        // Nothing cancels this timer: an accepted call, or one that ended and left the map, is
        // recognised here.
        if (call.isAccepted || !voice.of(userId).includes(call)) return;
        voice.end(call);
        voice.tellBoth(call, 'call:timeout');
      });
    },
    'call:error',
  );

  service.on(
    'call:accept',
    ({ userId, socket }, { callId }) => {
      const call = voice.find(userId, callId);
      if (call.calleeId !== userId || call.isAccepted) throw new Refusal(409, 'Cet appel ne sonne plus');
      call.isAccepted = true;
      tellOtherPhones(socket, userId, call.id);
      voice.tellOther(call, userId, 'call:accept', {});
    },
    'call:error',
  );

  service.on('call:decline', ({ userId, socket }, { callId }) => {
    const call = voice.find(userId, callId);
    decline(call, userId);
    tellOtherPhones(socket, userId, call.id);
  });
  service.route('POST', '/calls/:id/decline', 'user', ({ userId, params }) => {
    decline(voice.find(userId, params.id), userId);
    service.toUser(userId, 'call:end', { callId: Number(params.id) });
    return {};
  });

  service.on('call:end', ({ userId }, { callId }) => {
    const call = voice.find(userId, callId);
    voice.end(call);
    voice.tellOther(call, userId, 'call:end', {});
  });

  for (const event of ['call:offer', 'call:answer', 'call:ice_candidate']) {
    // `find` keeps strangers from sending signals into a call; `tellOther` passes the payload on
    // and puts the call's own numeric id over the one received.
    service.on(event, ({ userId }, payload) => voice.tellOther(voice.find(userId, payload.callId), userId, event, payload));
  }

  // socket.io drops a room when its last socket leaves, so a missing room means that no phone is
  // connected.
  const isAway = (userId: number) => !service.realtime.sockets.adapter.rooms.has(`user:${userId}`);
  service.realtime.on('connection', (socket) => {
    const userId = socket.data.userId as number;
    socket.on('disconnect', () => {
      // A callee who drops while it still rings is left out: that call goes on ringing until it is
      // answered or times out.
      const left = voice.of(userId).filter(({ isAccepted, callerId }) => isAccepted || callerId === userId);
      if (left.length === 0) return;
      service.later(ABSENCE_MS, () => {
        if (!isAway(userId)) return;
        // The list dates from the disconnect, so calls that ended during the wait are dropped by a
        // second look.
        for (const call of left.filter((one) => voice.of(userId).includes(one))) {
          voice.end(call);
          voice.tellOther(call, userId, 'call:end', {});
        }
      });
    });
  });
}
