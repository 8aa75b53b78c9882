import { Decoder, type Packet } from 'socket.io-parser';
import { createChatEngine } from '../src/chat/engine/chatEngine';
import { createDispatches } from '../src/chat/engine/dispatch';
import type { ChatServices } from '../src/chat/engine/services';
import type { ChatMessage } from '../src/core/api/records/chat';

const ROUNDS = 60;
const ARRIVALS = 100;
const ALLOWED_RATIO = 2;

const message = (id: number): ChatMessage => ({
  id,
  room_id: 1,
  room_type: 'flight',
  sender_id: 1 + (id % 30),
  type: 'text',
  content: `Message number ${id} of a lively room, about as long as people write them`,
  metadata: { quote: { senderName: 'Amélie', content: 'What somebody else had said before', type: 'text' } },
  deleted_at: null,
  created_at: new Date(id * 1000).toISOString(),
  reactions: [],
  comment_count: 0,
  read_by: [],
});

/** A chat that holds so many messages; what comes back lets one more arrive, as the line carries it. */
async function chatHolding(count: number) {
  const handlers = new Map<string, (payload: unknown) => void>();
  const socket = {
    connected: true,
    emit: () => socket,
    on: (event: string, handler: (payload: unknown) => void) => handlers.set(event, handler),
    off: (event: string) => handlers.delete(event),
  };
  let seconds = 0;
  const page = Array.from({ length: count }, (_, index) => message(index + 1));
  const services = {
    // Every message comes after a quiet moment, so each is shown by itself.
    clock: { now: () => (seconds += 1) * 1000, after: () => () => {} },
    getSocket: () => socket,
    messages: { history: async () => ({ messages: page }) },
    settings: { public: async () => ({}) },
    vibrate: () => {},
    kept: { read: () => undefined, write: () => {}, flush: () => {}, onForget: () => {} },
    app: { isActive: () => true, onChange: () => () => {} },
    media: { takePendingCameraPhoto: () => null },
  } as unknown as ChatServices;
  const engine = createChatEngine(services, createDispatches(services));
  const user = { id: 1000, display_name: 'Reader' };
  engine.show({ roomType: 'flight', roomId: 1 }, { token: 'token', user, businessAdminToken: null });
  await new Promise((resolve) => setImmediate(resolve));
  const decoder = new Decoder();
  decoder.on('decoded', ({ data: [event, payload] }: Packet) => handlers.get(event)!(payload));
  return { receive: (text: string) => decoder.add(text), shown: () => engine.getSnapshot().messages.length };
}

const nextTask = () => new Promise((resolve) => setImmediate(resolve));

/** Milliseconds that each of a hundred messages takes; they arrive one by one, as on a real line. */
async function costsOfArrival(held: number): Promise<number[]> {
  const { receive, shown } = await chatHolding(held);
  const costs: number[] = [];
  for (let id = held + 1; id <= held + ARRIVALS; id += 1) {
    const packet = `2${JSON.stringify(['message:new', message(id)])}`;
    await nextTask();
    const start = performance.now();
    receive(packet);
    costs.push(performance.now() - start);
  }
  if (shown() !== held + ARRIVALS) throw new Error('A message got lost');
  return costs;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;

async function run(): Promise<void> {
  console.debug = () => {};
  const small: number[] = [];
  const large: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    small.push(...(await costsOfArrival(45)));
    large.push(...(await costsOfArrival(450)));
  }
  const ratio = median(large) / median(small);
  console.log(`A new message in a room that holds 450 costs ${ratio.toFixed(2)} times what it costs in one of 45`);
  if (ratio > ALLOWED_RATIO) process.exitCode = 1;
}

void run();
