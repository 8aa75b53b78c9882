import { type ChildProcess, spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import WebSocket from 'ws';
import { version as reanimated } from 'react-native-reanimated/package.json';
import { version as worklets } from 'react-native-worklets/package.json';

const SERVICE = 'https://api.orvane.example';
const STEP_MS = 100;
/** So long nothing may happen before a screen counts as finished. */
const QUIET_MS = 1500;
/** Room for the whole app, so that the engine doesn't tidy up while it starts. */
const START_HEAP = '512M';
const STEP_LIMIT = 20_000;
const DONE = 'turn is over';

interface NativeRequest {
  id: number;
  method: string;
  url: string;
  headers: [string, string][];
  text?: string;
  form?: { fieldName: string; string?: string; uri?: string; name?: string; type?: string }[];
  wantsBlob: boolean;
}

function bodyOf({ text, form }: NativeRequest): string | FormData | undefined {
  if (!form) return text;
  const body = new FormData();
  for (const { fieldName, string, uri, name, type } of form) {
    if (uri) body.append(fieldName, new Blob(['file'], { type }), name);
    else body.append(fieldName, string ?? '');
  }
  return body;
}

const lines = new Map<string, string>();

/** A script's file as one line for the engine; the app's own is long, and each screen needs it again. */
function lineOf(file: string): string {
  const line = lines.get(file) ?? `$262.evalScript(${JSON.stringify(readFileSync(file, 'utf8'))})`;
  lines.set(file, line);
  return line;
}

/** The app's Android bundle in the phone's JavaScript engine. */
export class Phone {
  /** What the app threw or complained about. */
  readonly faults: string[] = [];
  private readonly child: ChildProcess;
  private readonly sockets = new Map<number, WebSocket>();
  private readonly events: string[] = [];
  private readonly answers = new Map<string, unknown>();
  private readonly underway = new Map<number, AbortController>();
  private finishTurn: (() => void) | null = null;
  private failTurn: ((error: Error) => void) | null = null;
  private last = '';

  private constructor(engine: string, private readonly service: string) {
    this.child = spawn(engine, [`-gc-init-heap=${START_HEAP}`], { stdio: 'pipe', env: { ...process.env, TERM: 'dumb' } });
    createInterface({ input: this.child.stdout! }).on('line', (line) => this.hear(line));
    createInterface({ input: this.child.stderr! }).on('line', (line) => this.hear(line));
    this.child.on('close', (code) => this.failTurn?.(new Error(`The engine ended with ${code}: ${this.last}`)));
    this.child.stdin!.on('error', () => {});
  }

  /** Opens the app on a phone that knows this from before, against the service at this address. */
  static async start(engine: string, bundle: string, service: string, memory: Record<string, string>): Promise<Phone> {
    const phone = new Phone(engine, service);
    const device = (name: string) => phone.turn(lineOf(join(__dirname, 'device', `${name}.js`)));
    await device('clock');
    await phone.turn(`device.versions=${JSON.stringify({ reanimated, worklets })}`);
    await device('surface');
    await device('modules');
    await phone.turn(`device.remember(${JSON.stringify(memory)})`);
    await phone.turn(lineOf(bundle));
    await phone.turn(`RN$AppRegistry.runApplication('main',{rootTag:1,initialProps:{},fabric:true})`);
    return phone;
  }

  private hear(line: string): void {
    const told = line.indexOf('\u0001');
    if (told >= 0) this.take(JSON.parse(line.slice(told + 1)) as { kind: string; value: any });
    else if (line.includes(DONE)) this.finishTurn?.();
    else if (line.includes('Uncaught')) this.failTurn?.(new Error(line));
    this.last = line.slice(0, 500);
  }

  private take({ kind, value }: { kind: string; value: any }): void {
    if (kind === 'request') void this.exchange(value as NativeRequest);
    else if (kind === 'abort') this.underway.get(value)?.abort();
    else if (kind === 'socket') this.connect(value);
    else if (kind === 'socket-text') this.sockets.get(value.id)?.send(value.text);
    else if (kind === 'socket-close') this.sockets.get(value.id)?.close();
    else if (kind === 'log' || kind === 'fault') this.faults.push(value);
    else this.answers.set(kind, value);
  }

  private async exchange(sent: NativeRequest): Promise<void> {
    const { id, method, url, wantsBlob } = sent;
    const abort = new AbortController();
    this.underway.set(id, abort);
    const headers = sent.headers.filter(([name]) => !sent.form || name.toLowerCase() !== 'content-type');
    try {
      if (!url.startsWith(SERVICE)) throw new Error('only the service can be reached');
      const answer = await fetch(url.replace(SERVICE, this.service), { method, headers, body: bodyOf(sent), signal: abort.signal });
      const text = await answer.text();
      this.put('answer', { id, status: answer.status, headers: Object.fromEntries(answer.headers), text, wantsBlob });
    } catch (error) {
      if (!abort.signal.aborted) this.put('answer', { id, status: 0, text: String(error) });
    }
    this.underway.delete(id);
  }

  private connect({ id, url, headers }: { id: number; url: string; headers: Record<string, string> }): void {
    const socket = new WebSocket(url.replace(SERVICE.replace('http', 'ws'), this.service.replace('http', 'ws')), { headers });
    const tell = (event: string, value: object = {}) => this.events.push(`device.hearSocket('${event}',${JSON.stringify({ id, ...value })})`);
    this.sockets.set(id, socket);
    socket.on('open', () => tell('open', { protocol: '' }));
    socket.on('message', (data) => tell('message', { type: 'text', data: (data as Buffer).toString() }));
    socket.on('close', (code, reason) => tell('close', { code, reason: String(reason) }));
    socket.on('error', ({ message }) => tell('fail', { message }));
  }

  private put(name: string, value: unknown): void {
    this.events.push(`device.${name}(${JSON.stringify(value)})`);
  }

  /** Runs a line of script and everything that follows from it at once. */
  private turn(script: string): Promise<void> {
    return new Promise((resolve, reject) => {
      this.finishTurn = resolve;
      this.failTurn = reject;
      this.child.stdin!.write(script);
      this.child.stdin!.write(`;${JSON.stringify(DONE)}\n`);
    });
  }

  private async ask<Answer>(question: 'read' | 'readPlace'): Promise<Answer> {
    await this.turn(`device.${question}()`);
    return this.answers.get(question === 'read' ? 'screen' : 'place') as Answer;
  }

  /** Lets time pass, with whatever has come from the service meanwhile. */
  private async pass(milliseconds: number): Promise<void> {
    const events = this.events.splice(0);
    await this.turn([...events, `device.pass(${milliseconds})`].join(';'));
  }

  /** Until nothing is asked for and nothing changes any more. */
  async settle(): Promise<string[]> {
    let before = '';
    for (let quiet = 0, steps = 0; quiet < QUIET_MS && steps < 600; steps += 1) {
      if (this.underway.size > 0) await new Promise((resolve) => setTimeout(resolve, 5));
      await this.pass(STEP_MS);
      const { texts } = await this.ask<{ texts: string[] }>('read');
      const now = texts.join('\n');
      quiet = now === before && this.underway.size + this.events.length === 0 ? quiet + STEP_MS : 0;
      before = now;
    }
    return before.split('\n');
  }

  async see(words: string): Promise<void> {
    const end = Date.now() + STEP_LIMIT;
    let texts: string[] = [];
    while (Date.now() < end) {
      ({ texts } = await this.ask<{ texts: string[] }>('read'));
      if (texts.some((text) => text.includes(words))) return;
      await this.pass(STEP_MS);
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
    throw new Error(`"${words}" doesn't appear. The screen says:\n${texts.join('\n')}`);
  }

  async press(words: string): Promise<void> {
    await this.turn(`device.press(${JSON.stringify(words)})`);
    await this.pass(STEP_MS);
  }

  /** On the words, or on their button beside them. */
  async touch(words: string, where?: 'beside'): Promise<void> {
    await this.turn(`device.touch(${JSON.stringify(words)},${where === 'beside'})`);
    await this.pass(STEP_MS);
  }

  async type(field: string, text: string): Promise<void> {
    await this.turn(`device.type(${JSON.stringify(field)},${JSON.stringify(text)})`);
    await this.pass(STEP_MS);
  }

  async open(screen: string, params?: object): Promise<void> {
    await this.turn(`device.open(${JSON.stringify(screen)},${JSON.stringify(params)})`);
    await this.pass(STEP_MS);
  }

  /** The route of the screen in front. */
  place(): Promise<string> {
    return this.ask('readPlace');
  }

  close(): void {
    this.failTurn = null;
    this.child.kill('SIGKILL');
    for (const socket of this.sockets.values()) socket.terminate();
  }
}
