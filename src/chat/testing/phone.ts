import { io } from 'socket.io-client';
import type { RunningService } from '../../../dev-server';
import { takeMessagesAhead } from '@/core/api/messagesAhead';
import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage, ConversationType } from '@/core/api/records/chat';
import { createKept } from '@/core/kept';
import type { KeptFiles } from '@/platform/files/keptFiles.types';
import { appForeground } from '@/platform/testing/appState';
import { memoryKeptFiles } from '@/platform/testing/memory';
import { createChatEngine } from '../engine/chatEngine';
import { createDispatches } from '../engine/dispatch';
import type { ChatServices, MediaServices } from '../engine/services';

const open = new Set<() => unknown>();

/** What a test has started ends with it, also when it fails. */
export const endsWithTest = (end: () => unknown) => void open.add(end);

beforeEach(() => void jest.spyOn(console, 'debug').mockImplementation(() => {}));
afterEach(async () => {
  for (const end of open) await end();
  open.clear();
});

const unused = () => {
  throw new Error('This test picks and uploads nothing');
};

const noMedia: MediaServices = {
  pickImage: unused,
  pickImages: unused,
  pickForChat: (pick) => pick(),
  takePendingCameraPhoto: () => null,
  pickVideo: unused,
  compressVideo: unused,
  keptMedia: { keep: (_folder, file) => file, find: async (_folder, file) => file, keepOnly: () => {} },
  pickDocument: unused,
  position: { askPermission: unused, current: unused, follow: unused },
  uploadForRoom: unused,
  uploadVideo: unused,
  submitReceipt: unused,
};

interface PhoneOptions {
  /** Where the socket connects, when that is not the server itself. */
  url?: string;
  /** How many times faster than real time the phone's timers run. */
  speed?: number;
  /** What its clock says, when that is not the real time. */
  now?: () => number;
  media?: Partial<MediaServices>;
  /** What an earlier run of the app has left on the phone. */
  files?: KeptFiles;
}

/** One user's phone with the chat engine on it, talking to the development server. */
export function phoneOf(running: RunningService, userId: number, { url, speed = 1, now = Date.now, media, files = memoryKeptFiles() }: PhoneOptions = {}) {
  const token = running.controls.actAs(userId);
  const socket = io(url ?? running.url, {
    auth: { token },
    transports: ['websocket'],
    forceNew: true,
    reconnectionDelay: 1000 / speed,
    reconnectionDelayMax: 3000 / speed,
    timeout: 20_000 / speed,
  });
  const withTimeout = socket.timeout.bind(socket);
  socket.timeout = (milliseconds) => withTimeout(milliseconds / speed);

  let account = userId;
  let isActive = true;
  let onChange = (_isActive: boolean) => {};
  const dialogs: { title: string; message?: string; press: (button: number) => void }[] = [];
  const vibrations: number[] = [];
  let hasEnded = false;
  const clock: ChatServices['clock'] = {
    now,
    after(milliseconds, action) {
      const timer = setTimeout(() => hasEnded || action(), milliseconds / speed);
      return () => clearTimeout(timer);
    },
  };
  const ownFiles: KeptFiles = {
    ...files,
    write: (...text) => hasEnded || files.write(...text),
    remove: (...place) => hasEnded || files.remove(...place),
  };
  const kept = createKept({ files: ownFiles, clock, foreground: appForeground });
  let pagesToCome = 0;
  const history: typeof messagesApi.history = (...place) => {
    pagesToCome += 1;
    return messagesApi.history(...place).finally(() => (pagesToCome -= 1));
  };
  const services: ChatServices = {
    clock,
    serviceNow: Date.now,
    kept,
    getSocket: () => socket,
    messages: { ...messagesApi, history },
    takeMessagesAhead,
    settings: { public: async () => ({ videoMaxDurationSeconds: 40 }) },
    showDialog: (dialog) => new Promise((press) => dialogs.push({ ...dialog, press })),
    vibrate: (milliseconds) => void vibrations.push(milliseconds),
    app: {
      isActive: () => isActive,
      onChange(listener) {
        onChange = listener;
        return () => {
          onChange = () => {};
        };
      },
    },
    isActiveAccount: async (id) => id === account,
    media: { ...noMedia, ...media },
  };
  const engine = createChatEngine(services, createDispatches(services));
  endsWithTest(() => {
    engine.close();
    socket.disconnect();
  });

  const phone = {
    token,
    engine,
    socket,
    dialogs,
    vibrations,
    get messages(): ChatMessage[] {
      return engine.getSnapshot().messages;
    },
    get texts(): (string | null)[] {
      return engine.getSnapshot().messages.map((message) => message.content);
    },
    /** Something is shown, and the server holds all of it. */
    get hasArrived(): boolean {
      const { messages } = engine.getSnapshot();
      return messages.length > 0 && messages.every(({ id }) => id > 0);
    },
    /** Pages of messages are on their way to it. */
    get isLoading(): boolean {
      return pagesToCome > 0;
    },
    get failed(): ChatMessage[] {
      return engine.getSnapshot().messages.filter((message) => message.local_status === 'failed');
    },
    open(roomType: ConversationType, roomId: number, as = userId): void {
      const room = running.world.rooms.get(roomId);
      engine.show(
        { roomType, roomId, flightNumber: room?.title, flightDate: room?.date },
        { token: as === userId ? token : running.controls.actAs(as), user: running.world.users.get(as)!, businessAdminToken: null },
      );
    },
    look: () => engine.followFocus(),
    sleep(): void {
      isActive = false;
      onChange(false);
    },
    wake(): void {
      isActive = true;
      onChange(true);
    },
    /** Android ends the app, without a word to it; what is on the phone stays for the next start. */
    end(): KeptFiles {
      hasEnded = true;
      socket.disconnect();
      return files;
    },
    switchAccount(id: number): void {
      account = id;
    },
  };
  return Object.assign(phone, engine.operations);
}

export type Phone = ReturnType<typeof phoneOf>;

export async function until(condition: () => unknown, milliseconds = 5000): Promise<void> {
  const end = Date.now() + milliseconds;
  while (!condition()) {
    if (Date.now() > end) throw new Error(`Never came true: ${condition.toString()}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

/** A room with these people in it and nothing said yet. */
export function emptyRoom({ world }: RunningService, title: string, members: number[]): number {
  const id = world.nextId();
  world.rooms.set(id, {
    id,
    title,
    date: '2026-08-12',
    end_date: null,
    context_type: 'flight',
    created_by: null,
    created_at: new Date().toISOString(),
    members: new Map(members.map((member) => [member, 'passenger'])),
    settings: {},
  });
  return id;
}
