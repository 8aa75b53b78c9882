import { connect, createServer, type AddressInfo, type Socket } from 'node:net';

/** Numbers from 0 to 1 that are the same for the same seed. */
export function seededRandom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** A line to a server on which everything may come late and every connection may end at any moment. */
export async function badNetwork(target: string, random: () => number, worst: { delay: number; lifetime: number }) {
  const { hostname, port } = new URL(target);
  let isCalm = false;
  const open = new Set<Socket>();

  function carry(from: Socket, to: Socket): void {
    let ready = Promise.resolve();
    from.on('data', (data) => {
      const delay = isCalm ? 0 : random() * worst.delay;
      ready = ready.then(async () => {
        if (delay > 0) await new Promise((resolve) => setTimeout(resolve, delay));
        if (!to.destroyed) to.write(data);
      });
    });
    from.on('close', () => void ready.then(() => to.destroy()));
    from.on('error', () => to.destroy());
  }

  const line = createServer((near) => {
    const far = connect(Number(port), hostname);
    open.add(near);
    carry(near, far);
    carry(far, near);
    const end = setTimeout(() => {
      if (isCalm) return;
      near.destroy();
      far.destroy();
    }, random() * worst.lifetime);
    near.on('close', () => {
      clearTimeout(end);
      open.delete(near);
    });
  });
  await new Promise<void>((resolve) => line.listen(0, '127.0.0.1', resolve));

  return {
    url: `http://127.0.0.1:${(line.address() as AddressInfo).port}`,
    calmDown: () => {
      isCalm = true;
    },
    close: async () => {
      for (const socket of open) socket.destroy();
      await new Promise((resolve) => line.close(resolve));
    },
  };
}
