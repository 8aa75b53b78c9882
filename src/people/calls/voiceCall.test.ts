import { io, type Socket } from 'socket.io-client';
import { until } from '@/core/auth/testing/openApp';
import type { CallRouteParams } from '@/core/navigation/routes';
import { handClock } from '@/platform/testing/handClock';
import type { VoiceCandidate, VoiceLineEvents } from '@/platform/media/webrtc.types';
import { startService, type RunningService } from '../../../dev-server';
import { callsOf } from '../../../dev-server/domains/people/calls/calls';
import { directConversation } from '../../../dev-server/membership';
import { createCallEngine } from './callEngine';
import { createInvitations } from './invitations';
import { createVoiceCall } from './voiceCall';

let running: RunningService;
const sockets: Socket[] = [];
beforeAll(async () => (running = await startService()));
afterEach(() => {
  running.controls.clear();
  const calls = callsOf(running.service);
  for (const call of calls.of(11)) calls.end(call);
  for (const socket of sockets.splice(0)) socket.disconnect();
});
afterAll(() => running.close());

/** A phone whose microphone and line do what the test says; everything else is real. */
async function phone(userId: number, microphone?: () => Promise<void>) {
  const socket = io(running.url, { auth: { token: running.controls.actAs(userId) }, transports: ['websocket'], forceNew: true, reconnectionDelay: 20 });
  sockets.push(socket);
  await until(() => socket.connected);
  const clock = handClock();
  const newTrack = (isLive: boolean) => {
    const track = { enabled: true, isLive, stop: () => void (track.isLive = false) };
    return track;
  };
  let track = newTrack(false);
  const line = {
    state: 'new',
    steps: [] as string[],
    events: null as VoiceLineEvents | null,
    change(state: string) {
      line.state = state;
      line.events?.onStateChange();
    },
  };
  const step = (name: string) => async () => void line.steps.push(name);
  const recorder = {
    running: false,
    isRecording: () => recorder.running,
    start: async () => (recorder.running = true),
    stop: async () => {
      recorder.running = false;
      return { uri: 'blob:1', name: 'voice-1.webm', mimeType: 'audio/webm', durationSeconds: 1 };
    },
    cancel: async () => void (recorder.running = false),
  };
  const engine = createCallEngine({
    async openMicrophone() {
      await microphone?.();
      const own = (track = newTrack(true));
      return { getTracks: () => [own], getAudioTracks: () => [own] };
    },
    openLine(_, events) {
      Object.assign(line, { events, state: 'new', steps: [] });
      return {
        state: () => line.state,
        addMicrophone: () => {},
        createOffer: async () => ({ type: 'offer', sdp: 'o' }),
        createAnswer: async () => ({ type: 'answer', sdp: 'a' }),
        setLocalDescription: step('local'),
        setRemoteDescription: step('remote'),
        addCandidate: async ({ candidate }: VoiceCandidate) => void line.steps.push(candidate!),
        close: step('closed'),
      };
    },
    getSocket: () => socket,
    iceServers: () => Promise.reject(new Error('no network')),
    clock,
  });
  const invitations = createInvitations(() => socket, clock);
  const seen = { left: 0, rungFor: 0, inView: true, isOpen: false, settled: [] as number[], notices: [] as string[], sent: [] as string[] };

  function open(params: CallRouteParams) {
    const call = createVoiceCall(params, {
      engine,
      invitations,
      getSocket: () => socket,
      clock,
      token: () => 'token',
      recorder,
      sendTurn: async (_token, _callId, { name }) => void seen.sent.push(name),
      removeNotification: () => {},
      settle: (callId) => seen.settled.push(callId),
      keepOpen() {
        // The system ends an app that begins this without a microphone.
        expect(track.isLive).toBe(true);
        seen.isOpen = true;
        return () => void (seen.isOpen = false);
      },
      hasRungFor: () => seen.rungFor,
      isInView: () => seen.inView,
      explainMicrophone: () => void seen.notices.push('microphone'),
      tell: (notice) => void seen.notices.push(notice),
      leave: () => void (seen.left += 1),
    });
    const release = call.hold();
    return { call, release, status: () => call.getSnapshot().status, translation: () => call.getSnapshot().translation };
  }
  return { socket, clock, line, engine, recorder, seen, open, track: () => track };
}

type Phone = Awaited<ReturnType<typeof phone>>;

async function twoPhones(microphone?: () => Promise<void>) {
  const chat = directConversation(running.service, 11, 12);
  const [lea, sam] = [await phone(11), await phone(12, microphone)];
  const invites: number[] = [];
  sam.socket.on('call:invite', ({ callId }) => invites.push(callId));
  const callSam = () => lea.open({ role: 'caller', otherUserId: 12, otherDisplayName: 'Sam', dmRoomId: chat.id });
  const answerAt = (callId: number) => sam.open({ role: 'callee', otherUserId: 11, otherDisplayName: 'Léa', callId });
  return { lea, sam, invites, callSam, answerAt };
}

const noCalls = () => callsOf(running.service).of(11).length === 0;

async function connected(phones: Awaited<ReturnType<typeof twoPhones>>) {
  const { lea, sam, invites, callSam, answerAt } = phones;
  const outgoing = callSam();
  await until(() => invites.length > 0);
  const incoming = answerAt(invites.at(-1)!);
  await incoming.call.accept();
  await until(() => lea.line.steps.includes('remote') && sam.line.steps.includes('local'));
  for (const { line } of [lea, sam]) line.change('connected');
  expect([outgoing.status(), incoming.status()]).toEqual(['connected', 'connected']);
  return { outgoing, incoming };
}

const cut = async ({ line, clock }: Phone, milliseconds: number) => {
  line.change('disconnected');
  await clock.advance(milliseconds);
};

test('a short gap is bridged, a long one ends the call for both', async () => {
  const phones = await twoPhones();
  const { outgoing, incoming } = await connected(phones);
  await cut(phones.lea, 5000);
  phones.lea.line.change('connected');
  await phones.lea.clock.advance(10_000);
  expect(outgoing.status()).toBe('connected');
  await cut(phones.lea, 7999);
  expect(outgoing.status()).toBe('connected');
  await phones.lea.clock.advance(1);
  await until(() => incoming.status() === 'ended');
  expect([outgoing.status(), phones.lea.track().isLive, phones.sam.track().isLive]).toEqual(['ended', false, false]);
  await phones.lea.clock.advance(1500);
  expect(phones.lea.seen.left).toBe(1);
});

test('who mutes while it rings is muted in the call, and stays so after a translation', async () => {
  const phones = await twoPhones();
  const { lea, sam, invites, callSam, answerAt } = phones;
  const outgoing = callSam();
  outgoing.call.toggleMute();
  await until(() => invites.length > 0);
  const incoming = answerAt(invites[0]!);
  await incoming.call.accept();
  await until(() => lea.line.steps.includes('remote'));
  for (const { line } of [lea, sam]) line.change('connected');
  expect([lea.track().enabled, sam.track().enabled]).toEqual([false, true]);

  outgoing.call.offerTranslation();
  await until(() => incoming.translation().mode === 'incoming_offer');
  incoming.call.acceptTranslation();
  await until(() => outgoing.translation().mode === 'active' && incoming.translation().mode === 'active');
  expect(sam.track().enabled).toBe(false);
  await incoming.call.talk();
  await incoming.call.talk();
  expect(sam.seen.sent).toEqual([expect.stringMatching(/^translate-turn-\d+\.webm$/)]);
  expect(incoming.translation().processing).toBe(true);
  await outgoing.call.talk();
  lea.socket.emit('call:translate_end', { callId: invites[0] });
  running.controls.emit(11, 'call:translate_end', { callId: 1 });
  await until(() => incoming.translation().mode === 'off');
  expect([lea.recorder.running, sam.track().enabled]).toEqual([true, true]);
  incoming.call.endCall();
  await until(() => outgoing.status() === 'ended');
  expect(lea.recorder.running).toBe(false);
});

test('a caller who gives up before the service has named the call leaves nobody ringing, nor the next call silent', async () => {
  const { lea, invites, callSam } = await twoPhones();
  const first = callSam();
  first.call.endCall();
  const second = callSam();
  await until(() => invites.length === 2);
  expect(callsOf(running.service).of(12).map(({ id }) => id)).toEqual([invites[1]]);
  expect([first.status(), second.status()]).toEqual(['ended', 'ringing-outgoing']);
  second.release();
  await until(noCalls);
  expect(lea.seen.left).toBe(0);
});

test('microphone and service are taken at the press, and given back at the end', async () => {
  const { lea, sam, invites, callSam, answerAt } = await twoPhones();
  const held = ({ track, seen }: Phone) => [track().isLive, seen.isOpen];
  const outgoing = callSam();
  await until(() => invites.length > 0);
  expect([held(lea), outgoing.status()]).toEqual([[true, true], 'ringing-outgoing']);
  const incoming = answerAt(invites[0]!);
  expect(held(sam)).toEqual([false, false]);
  sam.socket.disconnect();
  const accepting = incoming.call.accept();
  await sam.clock.advance(0);
  expect([held(sam), incoming.status(), sam.seen.settled]).toEqual([[true, true], 'connecting', invites]);
  sam.socket.connect();
  await until(() => sam.socket.connected);
  await sam.clock.advance(250);
  await accepting;
  await until(() => lea.line.steps.includes('remote'));
  outgoing.call.endCall();
  await until(() => incoming.status() === 'ended');
  expect([held(lea), held(sam)]).toEqual([[false, false], [false, false]]);
});

test('what is said of another invitation ends no running call, and one under another screen leaves at once', async () => {
  const phones = await twoPhones();
  const { outgoing, incoming } = await connected(phones);
  const { lea, sam } = phones;
  for (const event of ['call:busy', 'call:error']) {
    running.controls.emit(11, event, {});
    running.controls.emit(11, event, { callId: 1 });
  }
  running.controls.emit(11, 'call:translate_offer', {});
  await until(() => outgoing.translation().mode === 'incoming_offer');
  expect([outgoing.status(), lea.track().isLive]).toEqual(['connected', true]);
  lea.seen.inView = false;
  incoming.call.endCall();
  await until(() => outgoing.status() === 'ended');
  await Promise.all([lea.clock.advance(0), sam.clock.advance(0)]);
  expect([lea.seen.left, sam.seen.left]).toEqual([1, 0]);
});

test('an invitation goes out once, however often the screen is set up', async () => {
  const { invites, callSam } = await twoPhones();
  const { call, release } = callSam();
  release();
  const again = call.hold();
  await until(() => invites.length > 0);
  expect(call.getSnapshot().status).toBe('ringing-outgoing');
  again();
  await until(noCalls);
  expect(invites).toHaveLength(1);
});

test('nothing is answered for somebody who has hung up while the microphone was asked for', async () => {
  let allow = () => {};
  const { sam, invites, callSam, answerAt } = await twoPhones(() => new Promise((resolve) => (allow = resolve)));
  const outgoing = callSam();
  await until(() => invites.length > 0);
  const incoming = answerAt(invites[0]!);
  const accepting = incoming.call.accept();
  await until(() => incoming.status() === 'connecting');
  await sam.clock.advance(0);
  incoming.call.endCall();
  allow();
  await accepting;
  expect(sam.track().isLive).toBe(false);
  await until(() => outgoing.status() === 'ended');
  expect(noCalls()).toBe(true);
});

test('a refused microphone is explained and ends the call', async () => {
  const refusal = Object.assign(new Error('no'), { name: 'NotAllowedError' });
  const { sam, invites, callSam, answerAt } = await twoPhones(() => Promise.reject(refusal));
  const outgoing = callSam();
  await until(() => invites.length > 0);
  const incoming = answerAt(invites[0]!);
  await incoming.call.accept();
  expect([incoming.status(), sam.seen.notices]).toEqual(['ended', ['microphone']]);
  await until(() => outgoing.status() === 'ended');
});

test('candidates wait for the other side’s description and keep their order', async () => {
  const { sam, invites, callSam, answerAt } = await twoPhones();
  callSam();
  await until(() => invites.length > 0);
  const callId = invites[0]!;
  const incoming = answerAt(callId);
  const send = (candidate: string) => running.controls.emit(12, 'call:ice_candidate', { callId, candidate: { candidate } });
  await sam.engine.answerIncomingCall('token', callId);
  for (const candidate of ['1', '2']) send(candidate);
  await until(() => sam.line.steps.includes('2'));
  send('3');
  await until(() => sam.line.steps.includes('3'));
  expect(sam.line.steps).toEqual(['remote', '1', '2', 'local', '3']);
  running.controls.emit(12, 'call:end', { callId: callId + 1 });
  running.controls.emit(12, 'call:end', {});
  await until(() => incoming.status() === 'ended');
});

/** What is told to a phone while it is away never reaches it. */
async function whileAway({ socket }: Phone, action: () => Promise<void>): Promise<void> {
  socket.disconnect();
  await action();
  socket.connect();
  await until(() => socket.connected);
}

/** The service has had whatever was sent before; then the line breaks and comes back. */
async function breakLine({ socket }: Phone, userId: number): Promise<void> {
  await socket.emitWithAck('call:translate_offer', {});
  running.controls.cutSockets(userId);
}

test('ringing ends by itself where its end was missed, also for whoever saw the call late', async () => {
  const { lea, sam, invites, callSam, answerAt } = await twoPhones();
  const outgoing = callSam();
  await until(() => invites.length > 0);
  sam.seen.rungFor = 40_000;
  const incoming = answerAt(invites[0]!);
  await whileAway(lea, async () => {
    sam.socket.emit('call:decline', { callId: invites[0] });
    await until(noCalls);
  });
  await Promise.all([lea.clock.advance(46_000), sam.clock.advance(7999)]);
  expect([outgoing.status(), incoming.status()]).toEqual(['ringing-outgoing', 'ringing-incoming']);
  await Promise.all([lea.clock.advance(2000), sam.clock.advance(1)]);
  expect([outgoing.call.getSnapshot(), incoming.call.getSnapshot()]).toMatchObject([{ endReason: 'missed' }, { endReason: 'missed' }]);
  expect(lea.track().isLive).toBe(false);
});

test('an acceptance that got lost leaves neither phone connecting nor ringing', async () => {
  const { sam, invites, callSam, answerAt } = await twoPhones();
  const outgoing = callSam();
  await until(() => invites.length > 0);
  const incoming = answerAt(invites[0]!);
  running.controls.planEmit('call:accept', 'lose');
  await incoming.call.accept();
  await sam.clock.advance(24_999);
  expect([incoming.status(), sam.track().isLive]).toEqual(['connecting', true]);
  await sam.clock.advance(1);
  expect([incoming.status(), sam.track().isLive]).toEqual(['ended', false]);
  await until(() => outgoing.status() === 'ended');
});

test('a hang-up into a line that was dead already is said again when the line is back', async () => {
  const { lea, invites, callSam, answerAt } = await twoPhones();
  const outgoing = callSam();
  await until(() => invites.length > 0);
  const incoming = answerAt(invites[0]!);
  running.controls.planEmit('call:end', 'lose');
  outgoing.call.endCall();
  await breakLine(lea, 11);
  await until(() => incoming.status() === 'ended');
  expect(noCalls()).toBe(true);
});

test('a translation that one side missed a word of ends or begins for both', async () => {
  const phones = await twoPhones();
  const { lea, sam } = phones;
  const { outgoing, incoming } = await connected(phones);
  const modes = () => [outgoing.translation().mode, incoming.translation().mode].join();
  const areOpen = () => [lea.track().enabled, sam.track().enabled].join();

  outgoing.call.offerTranslation();
  await until(() => modes() === 'awaiting_response,incoming_offer');
  await whileAway(lea, async () => {
    incoming.call.acceptTranslation();
    await until(() => incoming.translation().mode === 'active');
  });
  // The offer is made again, and until it is accepted both are heard.
  await until(() => modes() === 'awaiting_response,incoming_offer');
  expect(areOpen()).toBe('true,true');
  incoming.call.acceptTranslation();
  await until(() => modes() === 'active,active');

  running.controls.planEmit('call:translate_end', 'lose');
  outgoing.call.exitTranslation();
  await breakLine(lea, 11);
  await until(() => modes() === 'off,off');
  expect([areOpen(), lea.seen.notices]).toEqual(['true,true', []]);

  incoming.call.offerTranslation();
  await until(() => modes() === 'incoming_offer,awaiting_response');
  outgoing.call.acceptTranslation();
  await until(() => modes() === 'active,active');
  await outgoing.call.talk();
  await outgoing.call.talk();
  await lea.clock.advance(30_000);
  expect([outgoing.translation().processing, lea.seen.notices]).toEqual([false, ['turnFailed']]);
  await breakLine(lea, 11);
  await until(() => modes() === 'off,off');
  expect([areOpen(), lea.seen.notices.at(-1), sam.seen.notices]).toEqual(['true,true', 'interrupted', []]);

  // Accepted at the moment at which the offer is taken back.
  outgoing.call.offerTranslation();
  await until(() => modes() === 'awaiting_response,incoming_offer');
  incoming.call.acceptTranslation();
  await lea.clock.advance(60_000);
  await until(() => modes() === 'off,off');
  await until(() => areOpen() === 'true,true');
});
