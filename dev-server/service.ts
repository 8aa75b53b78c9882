import { createHmac, randomBytes, randomInt } from 'node:crypto';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import busboy from 'busboy';
import { Server as RealtimeServer, type Socket } from 'socket.io';
import { createControls, type Controls } from './controls';
import { serveStatic } from './static';
import { World } from './world';

/** An answer other than a success: a status, a text for the user and, where there is one, a code. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: string,
    readonly extra: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

export interface UploadedFile {
  field: string;
  name: string;
  mimeType: string;
  content: Buffer;
}

export interface Call {
  params: Record<string, string>;
  query: URLSearchParams;
  /** The parsed JSON, or the plain fields of a form. */
  body: Record<string, any>;
  files: UploadedFile[];
  /** Who asks; 0 on routes that ask for no account. */
  userId: number;
  token: string;
  request: IncomingMessage;
  response: ServerResponse;
}

export type AccountNeeded = 'user' | 'admin' | 'nobody';

/** What it returns is sent as JSON; nothing is sent when it answered by itself and returned `answered`. */
type Handler = (call: Call) => unknown;
export const answered = Symbol('answered');

type SocketHandler = (asker: { userId: number; socket: Socket }, payload: any, acknowledge: (answer: unknown) => void) => void;

export interface TokenContent {
  userId: number;
  kind: 'user' | 'admin';
  /** Milliseconds since the epoch. */
  expiresAt: number;
  serial: string;
}

interface Route {
  method: string;
  pattern: RegExp;
  names: string[];
  needs: AccountNeeded;
  handle: Handler;
}

export interface ServiceOptions {
  port?: number;
  host?: string;
  /** A folder with the exported app, served beside the service. */
  staticFolder?: string;
  /** Whether the seeded people write and answer by themselves. */
  lively?: boolean;
  clock?: () => number;
}

const MAX_BODY = 200 * 1024 * 1024;
const DAY = 24 * 60 * 60 * 1000;

const base64url = (value: string | Buffer) => Buffer.from(value).toString('base64url');

/** REST, realtime and uploads on one origin; each domain adds its own routes, events and seed. */
export class Service {
  readonly world = new World();
  readonly controls: Controls;
  readonly lively: boolean;
  readonly now: () => number;
  readonly realtime: RealtimeServer;

  private readonly secret = randomBytes(32);
  private readonly routes: Route[] = [];
  private readonly socketHandlers = new Map<string, SocketHandler>();
  private readonly revoked = new Set<string>();
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();
  private readonly http = createServer((request, response) => void this.answer(request, response));

  constructor(private readonly options: ServiceOptions = {}) {
    this.lively = options.lively ?? false;
    this.now = options.clock ?? Date.now;
    this.controls = createControls(this);
    this.realtime = new RealtimeServer(this.http, {
      cors: { origin: true, credentials: false },
      maxHttpBufferSize: 1e6,
    });
    this.realtime.use((socket, next) => {
      try {
        const { userId } = this.checkToken(String(socket.handshake.auth.token ?? ''), 'user');
        const ban = this.world.bans.get(userId);
        if (ban !== undefined) {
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
      void socket.join(`user:${userId}`);
      socket.onAny((event: string, ...values: unknown[]) => {
        const acknowledge = typeof values.at(-1) === 'function' ? (values.at(-1) as (answer: unknown) => void) : () => {};
        this.controls.onEmit(event, userId, acknowledge, (answer) => {
          this.socketHandlers.get(event)?.({ userId, socket }, values[0] ?? {}, answer);
        });
      });
    });
  }

  // Routes and events, for the domains

  route(method: string, path: string, needs: AccountNeeded, handle: Handler): void {
    const names: string[] = [];
    const pattern = path.replace(/:(\w+)/g, (_, name: string) => {
      names.push(name);
      return '([^/]+)';
    });
    this.routes.push({ method, pattern: new RegExp(`^${pattern}$`), names, needs, handle });
  }

  on(event: string, handle: SocketHandler): void {
    this.socketHandlers.set(event, handle);
  }

  toUser(userId: number, event: string, payload: unknown): void {
    this.realtime.to(`user:${userId}`).emit(event, payload);
  }

  /** To every socket that joined the conversation. */
  toConversation(type: string, id: number, event: string, payload: unknown): void {
    this.realtime.to(`${type}:${id}`).emit(event, payload);
  }

  /** A timer that ends with the server. */
  later(milliseconds: number, action: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      action();
    }, milliseconds);
    this.timers.add(timer);
  }

  // Tokens

  issueToken(userId: number, kind: 'user' | 'admin' = 'user', lifetime = kind === 'user' ? 90 * DAY : DAY): string {
    const expiresAt = this.now() + lifetime;
    const head = base64url(JSON.stringify({ alg: 'HS256', typ: 'JWT' }));
    const content = base64url(
      JSON.stringify({ sub: userId, kind, exp: Math.floor(expiresAt / 1000), jti: randomInt(2 ** 47).toString(36) }),
    );
    return `${head}.${content}.${this.sign(`${head}.${content}`)}`;
  }

  private sign(text: string): string {
    return createHmac('sha256', this.secret).update(text).digest('base64url');
  }

  revokeToken(token: string): void {
    this.revoked.add(token);
  }

  checkToken(token: string, kind: 'user' | 'admin'): TokenContent {
    const [head, content, signature] = token.split('.');
    if (!head || !content || this.sign(`${head}.${content}`) !== signature) {
      throw new Refusal(401, 'Jeton invalide', 'token_invalid');
    }
    const read = JSON.parse(Buffer.from(content, 'base64url').toString());
    if (read.kind !== kind) throw new Refusal(403, 'Ce jeton ne donne pas cet accès', 'wrong_token_kind');
    if (this.revoked.has(token) || !this.world.users.has(read.sub)) throw new Refusal(401, 'Session révoquée', 'token_revoked');
    if (read.exp * 1000 <= this.now()) throw new Refusal(401, 'Session expirée', 'token_expired');
    return { userId: read.sub, kind: read.kind, expiresAt: read.exp * 1000, serial: read.jti };
  }

  // Answering

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Access-Control-Expose-Headers', 'Content-Range, Accept-Ranges, Content-Length');
    if (request.method === 'OPTIONS') {
      response.writeHead(204, {
        'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
        'Access-Control-Allow-Headers': 'Authorization, Content-Type, Range, Bypass-Tunnel-Reminder, ngrok-skip-browser-warning',
        'Access-Control-Max-Age': '600',
      });
      response.end();
      return;
    }
    const url = new URL(request.url ?? '/', 'http://service');
    try {
      if (await this.controls.meddle(request, response, url.pathname)) return;
      await this.dispatch(request, response, url);
    } catch (failure) {
      if (failure instanceof Refusal) {
        const { status, message, code, extra } = failure;
        this.send(response, status, { error: message, ...(code ? { code } : {}), ...extra });
      } else if (!response.destroyed) {
        console.error(failure);
        this.send(response, 500, { error: 'Erreur interne' });
      }
    }
  }

  private async dispatch(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    for (const { method, pattern, names, needs, handle } of this.routes) {
      const match = request.method === method ? pattern.exec(url.pathname) : null;
      if (!match) continue;
      const call: Call = {
        params: Object.fromEntries(names.map((name, index) => [name, decodeURIComponent(match[index + 1]!)])),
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
      await readBody(request, call);
      const result = await handle(call);
      if (result !== answered) this.send(response, 200, result ?? {});
      return;
    }
    if (this.options.staticFolder && request.method === 'GET') {
      serveStatic(this.options.staticFolder, url.pathname, response);
      return;
    }
    throw new Refusal(404, `Rien à ${request.method} ${url.pathname}`);
  }

  private send(response: ServerResponse, status: number, body: unknown): void {
    if (response.headersSent) return void response.end();
    response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
    response.end(JSON.stringify(body));
  }

  // Life

  async listen(): Promise<string> {
    await new Promise<void>((resolve, reject) => {
      this.http.once('error', reject);
      this.http.listen(this.options.port ?? 0, this.options.host ?? '127.0.0.1', resolve);
    });
    return `http://127.0.0.1:${(this.http.address() as AddressInfo).port}`;
  }

  async close(): Promise<void> {
    for (const timer of this.timers) clearTimeout(timer);
    this.http.closeAllConnections();
    await this.realtime.close();
  }
}

async function readBody(request: IncomingMessage, call: Call): Promise<void> {
  if (request.headers['content-type']?.startsWith('multipart/form-data')) {
    await new Promise<void>((resolve, reject) => {
      const form = busboy({ headers: request.headers, limits: { fileSize: MAX_BODY } });
      form.on('field', (name, value) => (call.body[name] = value));
      form.on('file', (field, stream, { filename, mimeType }) => {
        const parts: Buffer[] = [];
        stream.on('data', (part: Buffer) => parts.push(part));
        stream.on('end', () => call.files.push({ field, name: filename ?? 'file', mimeType, content: Buffer.concat(parts) }));
      });
      form.on('close', resolve);
      form.on('error', reject);
      request.pipe(form);
    });
    return;
  }
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    parts.push(part as Buffer);
    size += (part as Buffer).length;
    if (size > MAX_BODY) throw new Refusal(413, 'Fichier trop lourd');
  }
  const text = Buffer.concat(parts).toString();
  if (!text) return;
  try {
    const body: unknown = JSON.parse(text);
    if (typeof body !== 'object' || body === null) throw new Error();
    call.body = body;
  } catch {
    throw new Refusal(400, 'Corps JSON illisible');
  }
}
