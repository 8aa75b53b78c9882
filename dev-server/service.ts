/*
 * Runs an HTTP server and a socket.io server on one port and gives domains the means to answer on
 * both. A request passes the controls, then the first matching route, which checks the account,
 * reads the body and calls the handler; what that returns becomes JSON. Socket events pass the
 * controls too and end in a handler found by event name. Refusals thrown on the way become answers
 * with their own message, while other failures are logged and answered in general terms. Tokens,
 * timers and the Date header share one clock that can be moved.
 */
import { createHmac, randomBytes, randomInt } from 'node:crypto';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import busboy from 'busboy';
import { Server as RealtimeServer, type Socket } from 'socket.io';
import { answered, Refusal, type Call, type UploadedFile } from './call';
import { createControls, type Controls } from './controls';
import { Files } from './files';
import { inLanguage, type Phrase } from './language';
import { serveStatic } from './static';
import { Timers } from './timers';
import { World, type UserRecord } from './world';

export { answered, Refusal, type Call, type UploadedFile };

export type AccountNeeded = 'user' | 'admin' | 'nobody';

/** What it returns is sent as JSON; nothing is sent when it answered by itself and returned `answered`. */
type Handler = (call: Call) => unknown;

type SocketHandler = (
  asker: { userId: number; socket: Socket },
  payload: any,
  acknowledge: (answer: unknown) => void,
) => unknown;

/** Adds its routes, events and seed to the service, and keeps its own records. */
export type Domain = (service: Service) => void;

/**
 * What `checkToken` reads from a token; the token itself carries the expiry in seconds.
 */
interface TokenContent {
  userId: number;
  kind: 'user' | 'admin';
  /** Milliseconds since the epoch. */
  expiresAt: number;
  serial: string;
}

interface Route {
  method: string;
  /** The path with every parameter as "~", which comes after all letters. */
  shape: string;
  /**
   * Matches the whole path, with one group for each parameter.
   */
  pattern: RegExp;
  /**
   * In the order of the groups in `pattern`.
   */
  names: string[];
  needs: AccountNeeded;
  handle: Handler;
}

export interface ServiceOptions {
  /**
   * Without a port the system picks a free one.
   */
  port?: number;
  host?: string;
  /** A folder with the exported app, served beside the service. */
  staticFolder?: string;
  /** Whether the seeded people write and answer by themselves. */
  lively?: boolean;
  /**
   * Milliseconds since the epoch; `Date.now` when absent. Moving the clock adds to what this
   * returns.
   */
  clock?: () => number;
}

/**
 * Limits a plain body as a whole, but each file of a form by itself.
 */
const MAX_BODY = 200 * 1024 * 1024;
const DAY = 24 * 60 * 60 * 1000;

const base64url = (value: string | Buffer) => Buffer.from(value).toString('base64url');

/** REST, realtime and uploads on one origin; each domain adds its own routes, events and seed. */
export class Service {
  readonly world = new World();
  readonly controls: Controls;
  readonly lively: boolean;
  readonly now: () => number;
  readonly files: Files;
  readonly realtime: RealtimeServer;

  /**
   * Made anew for each service, so tokens of an earlier one fail the signature check.
   */
  private readonly secret = randomBytes(32);
  /**
   * Sorted by `shape`, because `dispatch` takes the first match.
   */
  private readonly routes: Route[] = [];
  private readonly socketHandlers = new Map<string, { handle: SocketHandler; errorEvent?: string }>();
  /**
   * Whole tokens, as the client sends them.
   */
  private readonly revoked = new Set<string>();
  private readonly timers: Timers;
  private readonly http = createServer((request, response) => void this.answer(request, response));

  constructor(private readonly options: ServiceOptions = {}) {
    this.lively = options.lively ?? false;
    // The order matters: `now` comes from the timers and the files need it. The controls get the
    // service before `realtime` exists, so they may use that only later.
    this.timers = new Timers(options.clock ?? Date.now, (action) => void this.attempt(action));
    this.now = this.timers.now;
    this.files = new Files(this.now);
    this.controls = createControls(this);
    this.realtime = new RealtimeServer(this.http, {
      cors: { origin: true, credentials: false },
      maxHttpBufferSize: 1e6,
    });
    // Runs before a socket counts as connected; an error given to `next` refuses the connection.
    this.realtime.use((socket, next) => {
      if (this.controls.refusesConnection()) {
        next(new Error('Service indisponible'));
        return;
      }
      try {
        const { userId } = this.checkToken(String(socket.handshake.auth.token ?? ''), 'user');
        // The reason may be null, so only undefined means that there is no ban.
        const ban = this.world.bans.get(userId);
        if (ban !== undefined) {
          // socket.io hands `data` on to the client together with the message.
          next(Object.assign(new Error('Ce compte a ete banni'), { data: { reason: ban } }));
          return;
        }
        socket.data.userId = userId;
        next();
      } catch (refusal) {
        next(refusal as Error);
      }
    });
    this.realtime.on('connection', (socket) => {
      const userId = socket.data.userId as number;
      // All sockets of one user share this room, which is how `toUser` reaches them.
      void socket.join(`user:${userId}`);
      // Handlers are looked up when an event comes in, so one added later also serves sockets that
      // are already open.
      socket.onAny((event: string, ...values: unknown[]) => {
        const last = values.at(-1);
        const acknowledge = typeof last === 'function' ? (last as (answer: unknown) => void) : () => {};
        // With only an acknowledgement, or with null before it, the handler gets an empty object.
        // A payload of another type passes unchanged, so handlers must check it.
        const payload = values[0] === last && typeof last === 'function' ? {} : (values[0] ?? {});
        // The handler runs only if the controls call back, and it answers through the function
        // they pass.
        this.controls.onEmit(event, userId, acknowledge, (answer) => {
          const known = this.socketHandlers.get(event);
          if (!known) return;
          void this.attempt(
            () => known.handle({ userId, socket }, payload, answer),
            (error) => {
              answer({ ok: false, error });
              if (known.errorEvent) socket.emit(known.errorEvent, { error });
            },
          );
        });
      });
    });
  }

  /** Whatever goes wrong in an event or a timer ends there; `refuse` gets the text for the user. */
  private async attempt(action: () => unknown, refuse?: (error: string) => void): Promise<void> {
    // Awaiting inside the block catches a direct throw and a rejected promise alike. The action
    // starts at once, so one without any waiting is done before this method returns.
    try {
      await action();
    } catch (failure) {
      // A refusal is an expected answer, so it isn't logged; the text of other failures stays out
      // of the reply.
      if (!(failure instanceof Refusal)) console.error(failure);
      refuse?.(failure instanceof Refusal ? failure.message : 'Erreur interne');
    }
  }

  // Routes and events, for the domains

  /** A path with fewer parameters wins over "/rooms/:id", whoever came first; the same path twice is a mistake. */
  route(method: string, path: string, needs: AccountNeeded, handle: Handler): void {
    // "/things/:id" and "/things/:other" both become "/things/~" and so count as the same path.
    const shape = path.replace(/:\w+/g, '~');
    if (this.routes.some((route) => route.method === method && route.shape === shape)) {
      throw new Error(`Two domains answer ${method} ${path}`);
    }
    const names: string[] = [];
    // Collects the names while replacing them; a parameter ends at the next slash.
    const pattern = path.replace(/:(\w+)/g, (_, name: string) => {
      names.push(name);
      return '([^/]+)';
    });
    // Looks for the first shape that sorts later. "/things/best" goes before "/things/~" because
    // "b" comes before "~".
    const after = this.routes.findIndex((route) => route.shape > shape);
    const route = { method, shape, pattern: new RegExp(`^${pattern}$`), names, needs, handle };
    // When no shape sorts later, the route goes to the end.
    this.routes.splice(after < 0 ? this.routes.length : after, 0, route);
  }

  /** A refusal is acknowledged; where clients wait for none, it also comes back as `errorEvent`. */
  on(event: string, handle: SocketHandler, errorEvent?: string): void {
    if (this.socketHandlers.has(event)) throw new Error(`Two domains answer the event ${event}`);
    this.socketHandlers.set(event, { handle, errorEvent });
  }

  toUser(userId: number, event: string, payload: unknown): void {
    // Users without an open socket miss the event; nothing is kept for them.
    this.realtime.to(`user:${userId}`).emit(event, payload);
  }

  /** To every socket that joined the conversation. */
  toConversation(type: string, id: number, event: string, payload: unknown): void {
    this.realtime.to(`${type}:${id}`).emit(event, payload);
  }

  /** A timer that ends with the server; it follows the clock when a test moves it. */
  later(milliseconds: number, action: () => unknown): void {
    this.timers.later(milliseconds, action);
  }

  /**
   * Lets a seeded person do something after some time, as the people of a lively service do. `say` puts a text into
   * the person's language. Nothing happens when the service isn't lively or the user isn't a seeded one.
   */
  letAct(userId: number, milliseconds: number, act: (person: UserRecord, say: (text: Phrase) => string) => unknown): void {
    if (!this.lively || !this.world.users.get(userId)?.seeded) return;
    this.later(milliseconds, () => {
      // Looked up again, since the user may be gone by the time the timer fires.
      const person = this.world.users.get(userId);
      return person && act(person, (text) => inLanguage(text, person.preferred_language));
    });
  }

  moveClock(milliseconds: number): void {
    this.timers.move(milliseconds);
  }

  // Tokens

  issueToken(userId: number, kind: 'user' | 'admin' = 'user', lifetime = kind === 'user' ? 90 * DAY : DAY): string {
    // Unless told otherwise, a user's token lasts 90 days and an admin's one day.
    const expiresAt = this.now() + lifetime;
    const head = base64url(JSON.stringify({ alg: 'HS256', typ: 'JWT' }));
    // The expiry is rounded down to whole seconds. The random serial makes two tokens of one user
    // differ even within the same second, so one can be revoked without the other.
    const content = base64url(
      JSON.stringify({ sub: userId, kind, exp: Math.floor(expiresAt / 1000), jti: randomInt(2 ** 47).toString(36) }),
    );
    return `${head}.${content}.${this.sign(`${head}.${content}`)}`;
  }

  /**
   * Issuing and checking must sign the same text, head and content joined by a dot.
   */
  private sign(text: string): string {
    return createHmac('sha256', this.secret).update(text).digest('base64url');
  }

  revokeToken(token: string): void {
    this.revoked.add(token);
  }

  /**
   * The signature is compared before the content is parsed, so JSON.parse only sees what this
   * service signed. A token of the wrong kind gives 403; the other refusals give 401.
   */
  checkToken(token: string, kind: 'user' | 'admin'): TokenContent {
    const [head, content, signature] = token.split('.');
    if (!head || !content || this.sign(`${head}.${content}`) !== signature) {
      throw new Refusal(401, 'Jeton invalide', 'token_invalid');
    }
    const read = JSON.parse(Buffer.from(content, 'base64url').toString());
    if (read.kind !== kind) throw new Refusal(403, 'Ce jeton ne donne pas cet accès', 'wrong_token_kind');
    if (this.revoked.has(token) || !this.world.users.has(read.sub)) throw new Refusal(401, 'Session révoquée', 'token_revoked');
    // A token is already expired at the very moment it names, by the service's own clock.
    if (read.exp * 1000 <= this.now()) throw new Refusal(401, 'Session expirée', 'token_expired');
    return { userId: read.sub, kind: read.kind, expiresAt: read.exp * 1000, serial: read.jti };
  }

  // Answering

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // These headers are set before anything can fail, so refusals and handlers that write their
    // own answer carry them too.
    response.setHeader('Date', new Date(this.now()).toUTCString());
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Access-Control-Expose-Headers', 'Content-Range, Accept-Ranges, Content-Length');
    // A browser's preflight carries no token, so it is answered before controls and routes are
    // asked.
    if (request.method === 'OPTIONS') {
      response.writeHead(204, {
        'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
        'Access-Control-Allow-Headers': 'Authorization, Content-Type, Range, User-Agent, Bypass-Tunnel-Reminder, ngrok-skip-browser-warning',
        'Access-Control-Max-Age': '600',
      });
      response.end();
      return;
    }
    try {
      const url = addressOf(request);
      // A truthy result ends the request here.
      if (await this.controls.meddle(request, response, url.pathname)) return;
      await this.dispatch(request, response, url);
    } catch (failure) {
      if (failure instanceof Refusal) {
        const { status, message, code, extra } = failure;
        // `extra` comes last and adds fields of its own, such as `banned` and `reason`.
        this.send(response, status, { error: message, ...(code ? { code } : {}), ...extra });
      } else if (!response.destroyed) {
        console.error(failure);
        this.send(response, 500, { error: 'Erreur interne' });
      }
    }
  }

  private async dispatch(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    for (const { method, pattern, names, needs, handle } of this.routes) {
      // A route with another method is passed over, so a known path with the wrong method ends
      // like an unknown one.
      const match = request.method === method ? pattern.exec(url.pathname) : null;
      if (!match) continue;
      const call: Call = {
        params: Object.fromEntries(names.map((name, index) => [name, decoded(match[index + 1]!)])),
        query: url.searchParams,
        body: {},
        files: [],
        userId: 0,
        token: (request.headers.authorization ?? '').replace(/^Bearer /, ''),
        request,
        response,
      };
      if (needs !== 'nobody') {
        if (!call.token) throw new Refusal(401, 'Connexion requise');
        call.userId = this.checkToken(call.token, needs).userId;
        const ban = this.world.bans.get(call.userId);
        if (ban !== undefined) throw new Refusal(403, 'Ce compte a ete banni', undefined, { banned: true, reason: ban });
      }
      // Read only now, so that a request without a valid account is refused before its upload is
      // collected.
      await readBody(request, call);
      const result = await handle(call);
      // A handler that returns nothing is answered with an empty object.
      if (result !== answered) this.send(response, 200, this.controls.asSent(url.pathname, result ?? {}));
      return;
    }
    // Routes come first; the exported app only gets the GET requests that none of them matched.
    if (this.options.staticFolder && request.method === 'GET') {
      serveStatic(this.options.staticFolder, decoded(url.pathname), response);
      return;
    }
    throw new Refusal(404, `Rien à ${request.method} ${url.pathname}`);
  }

  private send(response: ServerResponse, status: number, body: unknown): void {
    // Once the headers are out the status can't change, so the answer is just ended.
    if (response.headersSent) return void response.end();
    response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
    response.end(JSON.stringify(body));
  }

  // Life

  async listen(): Promise<string> {
    await new Promise<void>((resolve, reject) => {
      // A port already in use shows up as this event, not as a throw.
      this.http.once('error', reject);
      this.http.listen(this.options.port ?? 0, this.options.host ?? '127.0.0.1', resolve);
    });
    // Asks the server for its port, because port 0 stands for one the system chose.
    return `http://127.0.0.1:${(this.http.address() as AddressInfo).port}`;
  }

  async close(): Promise<void> {
    // Open HTTP connections are cut first, or closing would wait for them. Closing socket.io also
    // closes the HTTP server it is attached to.
    this.http.closeAllConnections();
    await this.realtime.close();
    // Last, because a line that ends may plan something.
    this.timers.end();
  }
}

function addressOf({ url = '/' }: IncomingMessage): URL {
  const address = url.startsWith('/') ? `http://service${url}` : url;
  if (!URL.canParse(address)) throw new Refusal(400, 'Adresse illisible');
  return new URL(address);
}

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    // An incomplete escape such as "%E0%A4%A" is the client's mistake, so it gives 400 and not
    // 500.
    throw new Refusal(400, 'Adresse illisible');
  }
}

/** A browser sends a file's name as it is, a phone writes it as in an address. */
function fileNameOf(sent = 'file'): string {
  try {
    return decodeURIComponent(sent);
  } catch {
    return sent;
  }
}

function readForm(request: IncomingMessage, call: Call): Promise<void> {
  return new Promise((resolve, reject) => {
    // File names in the form are read as UTF-8. busboy throws at once when the boundary is
    // missing, which rejects the promise here.
    const form = busboy({ headers: request.headers, defParamCharset: 'utf8', limits: { fileSize: MAX_BODY } });
    // Values are strings, and a repeated name keeps the last one.
    form.on('field', (name, value) => (call.body[name] = value));
    form.on('file', (field, stream, { filename, mimeType }) => {
      const parts: Buffer[] = [];
      stream.on('error', reject);
      stream.on('data', (part: Buffer) => parts.push(part));
      stream.on('end', () => call.files.push({ field, name: fileNameOf(filename), mimeType, content: Buffer.concat(parts) }));
    });
    form.on('close', resolve);
    form.on('error', reject);
    // `pipe` doesn't pass errors on, so without this a broken request would leave the promise
    // open.
    request.on('error', reject);
    request.pipe(form);
  });
}

async function readBody(request: IncomingMessage, call: Call): Promise<void> {
  if (request.headers['content-type']?.startsWith('multipart/form-data')) {
    await readForm(request, call).catch(() => {
      throw new Refusal(400, 'Formulaire illisible');
    });
    return;
  }
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    parts.push(part as Buffer);
    size += (part as Buffer).length;
    // Checked with each part, so reading stops soon after the limit is passed.
    if (size > MAX_BODY) throw new Refusal(413, 'Fichier trop lourd');
  }
  // Joined before decoding, because a character of several bytes may be split between two parts.
  const text = Buffer.concat(parts).toString();
  // An empty body leaves the call with its empty object.
  if (!text) return;
  try {
    const body: unknown = JSON.parse(text);
    // Handlers count on an object, so "[]", "null" and "5" are refused like broken JSON.
    if (typeof body !== 'object' || body === null || Array.isArray(body)) throw new Error();
    call.body = body as Call['body'];
  } catch {
    throw new Refusal(400, 'Corps JSON illisible');
  }
}
