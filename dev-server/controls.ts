import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Server } from 'socket.io';
import { spoiled, type Spoiling } from './spoiled';
import type { World } from './world';

type Trouble =
  | { kind: 'delay'; milliseconds: number }
  | { kind: 'hold'; until: Promise<void> }
  | { kind: 'refuse'; status: number; body: unknown }
  /** Done as asked, but answered without a record. */
  | { kind: 'silent' }
  /** Done as asked, but the line breaks before the answer. */
  | { kind: 'lose' }
  | { kind: 'cut' }
  /** The connection ends without a word. */
  | { kind: 'drop' };

interface Planned {
  path: string | RegExp;
  times: number;
  trouble: Trouble;
}

type EmitTrouble = 'lose' | 'lose-answer';

export type Controls = ReturnType<typeof createControls>;

/** What the controls need of the service. */
interface Controlled {
  world: World;
  realtime: Server;
  now: () => number;
  moveClock: (milliseconds: number) => void;
  toUser: (userId: number, event: string, payload: unknown) => void;
  issueToken: (userId: number, kind?: 'user', lifetime?: number) => string;
  revokeToken: (token: string) => void;
}

/** What only a test may do to the service: bans, dead tokens, broken answers, cut lines. */
export function createControls(service: Controlled) {
  const planned: Planned[] = [];
  const plannedEmits: { event: string; userId?: number; times: number; trouble: EmitTrouble }[] = [];
  const silenced = new Set<string>();
  let spoiling: Spoiling | undefined;
  let refusedConnections = 0;
  const seen: { method: string; path: string; at: number }[] = [];

  return {
    /** Every request so far, for asking what the app did or did not send. */
    seen,

    ban(userId: number, reason: string | null = null): void {
      service.world.bans.set(userId, reason);
      service.toUser(userId, 'user:banned', { reason });
    },
    revoke: (token: string) => service.revokeToken(token),
    /** The next profile answer of that account brings a new token. */
    rotateToken: (userId: number) => void service.world.rotating.add(userId),
    /** A token of that account that is dead already. */
    expiredToken: (userId: number) => service.issueToken(userId, 'user', -2 * 60 * 60 * 1000),
    /** Moves the service's clock on; whatever was to happen in that time happens now. */
    moveClock: (milliseconds: number) => service.moveClock(milliseconds),
    /** A valid token, to act as somebody through the ordinary routes. */
    actAs: (userId: number) => service.issueToken(userId),

    /** The next answers to a path (a prefix or a pattern) go wrong in this way. */
    plan(path: string | RegExp, trouble: Trouble, times = 1): void {
      planned.push({ path, times, trouble });
    },
    /** The next request to a path waits until the function that this returns is called. */
    hold(path: string | RegExp): () => void {
      let letGo!: () => void;
      const until = new Promise<void>((resolve) => (letGo = resolve));
      planned.push({ path, times: 1, trouble: { kind: 'hold', until } });
      return letGo;
    },
    /** The next emits of an event get lost on the way there, or only their answer on the way back. */
    planEmit(event: string, trouble: EmitTrouble, times = 1, userId?: number): void {
      plannedEmits.push({ event, userId, times, trouble });
    },
    /** From now on every answer is spoiled, but for those about the account itself. */
    spoil(how: Spoiling): void {
      spoiling = how;
    },
    asSent: (path: string, answer: unknown): unknown =>
      silenced.delete(path) ? {} : spoiling && !path.startsWith('/auth/') ? spoiled(answer, spoiling) : answer,
    clear(): void {
      spoiling = undefined;
      planned.length = 0;
      plannedEmits.length = 0;
    },

    /** The next live connections are refused, as by a service that is starting. */
    refuseConnections: (times: number) => void (refusedConnections = times),
    refusesConnection: (): boolean => refusedConnections > 0 && refusedConnections-- > 0,

    /** Cuts the line under a user's sockets; their clients come back by themselves. */
    cutSockets(userId: number): void {
      for (const socket of service.realtime.sockets.sockets.values()) {
        if (socket.data.userId === userId) socket.conn.close();
      }
    },
    emit: (userId: number, event: string, payload: unknown) => service.toUser(userId, event, payload),

    /** Called before every request; true when the request has had its end. */
    async meddle(request: IncomingMessage, response: ServerResponse, path: string): Promise<boolean> {
      seen.push({ method: request.method ?? 'GET', path: request.url ?? path, at: service.now() });
      const plan = planned.find((one) => (typeof one.path === 'string' ? path.startsWith(one.path) : one.path.test(path)));
      if (!plan) return false;
      plan.times -= 1;
      if (plan.times <= 0) planned.splice(planned.indexOf(plan), 1);
      const { trouble } = plan;
      switch (trouble.kind) {
        case 'delay':
          await new Promise((resolve) => setTimeout(resolve, trouble.milliseconds));
          return false;
        case 'hold':
          await trouble.until;
          return false;
        case 'refuse':
          response.writeHead(trouble.status, { 'Content-Type': 'application/json' });
          response.end(JSON.stringify(trouble.body));
          return true;
        case 'silent':
          silenced.add(path);
          return false;
        case 'lose':
          response.writeHead = () => {
            request.socket.destroy();
            return response;
          };
          return false;
        case 'cut':
          response.writeHead(200, { 'Content-Type': 'application/json', 'Content-Length': '1000' });
          response.write('{"user":');
          setTimeout(() => request.socket.destroy(), 20);
          return true;
        case 'drop':
          request.socket.destroy();
          return true;
      }
    },

    /** Called for every event that a client emits. */
    onEmit(
      event: string,
      userId: number,
      acknowledge: (answer: unknown) => void,
      deliver: (answer: (value: unknown) => void) => void,
    ): void {
      const plan = plannedEmits.find((one) => one.event === event && (one.userId ?? userId) === userId);
      if (!plan) return deliver(acknowledge);
      plan.times -= 1;
      if (plan.times <= 0) plannedEmits.splice(plannedEmits.indexOf(plan), 1);
      if (plan.trouble === 'lose-answer') deliver(() => {});
    },
  };
}
