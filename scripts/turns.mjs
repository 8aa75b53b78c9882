import { availableParallelism } from 'node:os';

const processors = availableParallelism();
const waiting = [];
let free = processors;

function begin() {
  while (waiting.length > 0 && waiting[0].needs <= free) {
    const { needs, start } = waiting.shift();
    free -= needs;
    start();
  }
}

/** Heavy work waits here for its turn, so that no more runs side by side than the computer has processors. */
export async function inTurn(work, wish = 1) {
  const needs = Math.min(wish, processors);
  await new Promise((start) => {
    waiting.push({ needs, start });
    begin();
  });
  try {
    return await work();
  } finally {
    free += needs;
    begin();
  }
}
