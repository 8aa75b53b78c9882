/*
 * Exercises a running service from outside, over HTTP, raw TCP and socket.io, and from inside
 * through its routes, events and clock. A fresh service is started before each test and closed
 * after it, so the routes and records one test adds are gone in the next. Signed requests go
 * through one helper, and requests that fetch would not send are written to a socket by hand.
 */
import { connect } from 'node:net';
import { io } from 'socket.io-client';
import { startService, type RunningService } from '.';
import { flagField, sentFields, trimmedField } from './fields';
import { phrase } from './language';
import { addRecordRoutes, OwnedRecords } from './ownedRecords';

let running: RunningService;
beforeEach(async () => (running = await startService({ lively: true })));
afterEach(() => running.close());

/**
 * Signs the request with a token made for the given user, the first one by default. The answer is
 * parsed whatever its status, so it must have a JSON body.
 */
async function ask(method: string, path: string, body?: unknown, userId = 1) {
  const response = await fetch(running.url + path, {
    method,
    headers: { Authorization: `Bearer ${running.controls.actAs(userId)}`, 'Content-Type': 'application/json' },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  return { status: response.status, body: (await response.json()) as Record<string, any> };
}

/** The status line that comes back for a request which no client would send. */
const askRaw = (request: string) =>
  new Promise<string>((resolve, reject) => {
    // The callback writes only once the connection stands; by then `socket` is assigned.
    const socket = connect(Number(new URL(running.url).port), '127.0.0.1', () => socket.write(request));
    socket.once('data', (answer) => {
      // The first chunk is enough: "HTTP/1.1 404 Not Found" ends at the first line break.
      resolve(String(answer).split('\r\n', 1)[0]!);
      socket.destroy();
    });
    socket.once('error', reject);
  });

test('answers a browser of another origin and says what it does not know', async () => {
  const allowed = await fetch(`${running.url}/nowhere`, { method: 'OPTIONS' });
  expect(allowed.headers.get('access-control-allow-headers')).toContain('Bypass-Tunnel-Reminder');
  const missing = await fetch(`${running.url}/nowhere`);
  expect(missing.status).toBe(404);
  expect(await missing.json()).toHaveProperty('error');
});

test('no request ends it', async () => {
  // Keeps the expected complaint out of the test output and counts it.
  const complaints = jest.spyOn(console, 'error').mockImplementation(() => {});
  // Awaiting first makes the handler fail later, as a rejected promise, not as a direct throw.
  running.service.route('GET', '/broken', 'nobody', async () => {
    await Promise.resolve();
    throw new Error('a fault of its own');
  });
  const head = 'Host: service\r\nConnection: close\r\n';
  // The length counts characters, which equals bytes only while these bodies stay ASCII.
  const json = (body: string) => `${head}Content-Type: application/json\r\nContent-Length: ${body.length}\r\n\r\n${body}`;
  for (const [request, status] of [
    [`GET // HTTP/1.1\r\n${head}\r\n`, 404],
    [`GET http:// HTTP/1.1\r\n${head}\r\n`, 400],
    [`GET /uploads/seed/%E0%A4%A HTTP/1.1\r\n${head}\r\n`, 400],
    [`POST /auth/device-signup HTTP/1.1\r\n${json('[]')}`, 400],
    [`POST /auth/device-signup HTTP/1.1\r\n${json('{')}`, 400],
    [`POST /auth/device-signup HTTP/1.1\r\n${json('{"displayName":{"toString":1}}')}`, 400],
    [`POST /auth/device-signup HTTP/1.1\r\n${head}Content-Type: multipart/form-data\r\nContent-Length: 0\r\n\r\n`, 400],
    [`GET /broken HTTP/1.1\r\n${head}\r\n`, 500],
  ] as const) {
    // The request stands on both sides so that a failed comparison shows which one it was.
    expect([request, await askRaw(request)]).toEqual([request, expect.stringContaining(` ${status} `)]);
  }
  // Refusals are not logged, so only "/broken" may have complained.
  expect(complaints).toHaveBeenCalledTimes(1);
  expect((await ask('GET', '/auth/me')).status).toBe(200);
  complaints.mockRestore();
});

test('no event ends it, and each is answered', async () => {
  const complaints = jest.spyOn(console, 'error').mockImplementation(() => {});
  running.service.on('test:broken', async () => {
    await Promise.resolve();
    throw new Error('a fault of its own');
  });
  const socket = io(running.url, { auth: { token: running.controls.actAs(1) }, transports: ['websocket'] });
  // Each entry is an event name and its arguments; the second one has no arguments.
  for (const [event, ...values] of [
    ['message:send', null],
    ['message:send'],
    ['message:send', { roomType: 'flight', roomId: { toString: 1 } }],
    ['message:react', { messageId: { toString: 1 }, emoji: '✌️' }],
    ['comment:react', { commentId: { valueOf: 1 } }],
    ['room:read', []],
    ['test:broken', {}],
  ] as [string, ...unknown[]][]) {
    // Here the last argument is a string, so the service finds nothing to acknowledge with and
    // must still survive the event.
    socket.emit(event, ...values, 'no function');
    // The same event again, now with an acknowledgement; the wait fails after five seconds without
    // one.
    expect([event, await socket.timeout(5000).emitWithAck(event, ...values)]).toEqual([event, { ok: false, error: expect.any(String) }]);
  }
  expect((await ask('GET', '/auth/me')).status).toBe(200);
  socket.disconnect();
  complaints.mockRestore();
});

test.each([
  ['a phone', '%C3%89t%C3%A9%20%26%20moi.pdf', 'Été & moi.pdf'],
  ['a browser', 'Été 100%.pdf', 'Été 100%.pdf'],
])('a file from %s keeps its name', async (_, sent, name) => {
  // The phone's name is decoded. In the browser's, "%.p" is no valid escape, so decoding fails and
  // the name stays as sent.
  running.service.route('POST', '/named', 'nobody', ({ files }) => ({ name: files[0]!.name }));
  const body = `--x\r\ncontent-disposition: form-data; name="file"; filename="${sent}"\r\n\r\ntext\r\n--x--\r\n`;
  const headers = { 'Content-Type': 'multipart/form-data; boundary=x' };
  expect(await (await fetch(`${running.url}/named`, { method: 'POST', headers, body })).json()).toEqual({ name });
});

test('the most exact path answers, and no path has two answers', async () => {
  const { service } = running;
  // The path with the parameter comes first on purpose: if order of registration decided,
  // "/things/best" would answer "id".
  service.route('GET', '/things/:id', 'user', () => ({ by: 'id' }));
  service.route('GET', '/things/best', 'user', () => ({ by: 'name' }));
  expect((await ask('GET', '/things/best')).body).toEqual({ by: 'name' });
  expect((await ask('GET', '/things/7')).body).toEqual({ by: 'id' });
  // Parameter names don't tell paths apart; both become "/things/~".
  expect(() => service.route('GET', '/things/:other', 'user', () => ({}))).toThrow('/things/:other');
});

test('the clock moves on, with what was planned', async () => {
  const { service, controls } = running;
  const happened: [string, number][] = [];
  const begun = service.now();
  // Rounding to seconds hides the real milliseconds that pass during the test.
  const note = (what: string) => happened.push([what, Math.round((service.now() - begun) / 1000)]);
  service.later(90_000, () => note('late'));
  service.later(30_000, () => {
    note('early');
    // Planned while the clock stands at 30 seconds, so it is due at 40, still within the 70
    // skipped.
    service.later(10_000, () => note('after the early one'));
  });
  // Needs the lively service and a seeded user 2; the text arrives in that person's preferred
  // language.
  service.letAct(2, 60_000, (_, say) => note(say(phrase('oui', 'yes', 'sí', 'да', 'כן', 'نعم'))));
  controls.moveClock(70_000);
  expect(happened).toEqual([['early', 30], ['after the early one', 40], ['כן', 60]]);
  // 70 and 20 seconds make 90, exactly when the late one is due.
  controls.moveClock(20_000);
  expect(happened.at(-1)).toEqual(['late', 90]);
});

test('records belong to their owner', async () => {
  interface Note {
    id: number;
    title: string;
    done: boolean;
  }
  const notes = new OwnedRecords<Note>(running.service, () => [{ title: 'seeded', done: true }]);
  addRecordRoutes(running.service, '/notes', notes, {
    needs: 'user',
    one: 'note',
    many: 'notes',
    // Without "done" in the query every record matches.
    matches: ({ done }, query) => !query.has('done') || done === flagField(query, 'done'),
    create: ({ body }) => ({ title: trimmedField(body, 'title', 10), done: false }),
    change: ({ body }) => sentFields(body, { title: trimmedField, done: flagField }),
    canDelete: true,
  });
  const titles = async (path: string, userId = 1) => {
    const { body } = await ask('GET', path, undefined, userId);
    return [body.notes.map(({ title }: Note) => title), body.total];
  };
  const { id } = (await ask('POST', '/notes', { title: ' mine ' })).body.note;
  expect(await titles('/notes')).toEqual([['seeded', 'mine'], 2]);
  expect(await titles('/notes?done=false')).toEqual([['mine'], 1]);
  // The total counts what matches, not what the page holds: one record is listed, two exist.
  expect(await titles('/notes?limit=1&offset=1')).toEqual([['mine'], 2]);
  // The second user has a seeded record too, but doesn't see the first user's "mine".
  expect(await titles('/notes', 2)).toEqual([['seeded'], 1]);
  // Somebody else's record looks like one that doesn't exist.
  expect((await ask('PATCH', `/notes/${id}`, { done: true }, 2)).status).toBe(404);
  // The sent id is ignored, because only the fields named in `change` are taken over.
  expect((await ask('PATCH', `/notes/${id}`, { done: true, id: 5 })).body).toEqual({ note: { id, title: 'mine', done: true } });
  // The title has 12 characters where 10 are allowed.
  expect((await ask('POST', '/notes', { title: 'far too long' })).status).toBe(400);
  expect((await ask('DELETE', `/notes/${id}`)).status).toBe(200);
  expect((await ask('GET', `/notes/${id}`)).status).toBe(404);
});
