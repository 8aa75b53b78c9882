/*
 * Fixes the edge cases of the task helpers: the end of a due day, the two filters of the board,
 * the list after a step, rounded file sizes and the addresses that may be opened.
 */
import type { TeamTask } from './records';
import { attachmentAddress } from './attachmentAddress';
import { afterStep, boardOf, fileSize, isOverdue } from './tasks';

/**
 * The cast lets a task go without its remaining fields, so a test adds those it needs, such as
 * due_date.
 */
const task = (id: number, status: string, project_id = 1) => ({ id, status, project_id, title: '', priority: 'low' }) as TeamTask;

test('a due day is over when the next one begins, and for a finished task never', () => {
  const due = { ...task(1, 'todo'), due_date: '2025-03-09T23:30:00Z' };
  expect(isOverdue(due, '2025-03-09')).toBe(false);
  expect(isOverdue(due, '2025-03-10')).toBe(true);
  expect(isOverdue({ ...due, status: 'done' }, '2026-01-01')).toBe(false);
});

test('the board counts what both filters leave and hides states that it does not know', () => {
  const tasks = [task(1, 'todo'), task(2, 'done'), task(3, 'todo', 2), task(4, 'frozen')];
  // Task 3 is in project 2 and drops out; task 4 passes the filter, but its state has no count.
  expect(boardOf(tasks, 1, null).counts).toEqual({ todo: 1, in_progress: 0, review: 0, done: 1 });
  const filtered = boardOf(tasks, null, 'todo');
  expect(filtered.counts.done).toBe(0);
  expect(filtered.groups.map((group) => group.tasks.map(({ id }) => id))).toEqual([[1, 3]]);
});

test('a step takes every finished task off the list', () => {
  // Task 1 becomes done through the step and task 2 was done before it, so 3 alone remains.
  expect(afterStep([task(1, 'review'), task(2, 'done'), task(3, 'todo')], 1, 'done').map(({ id }) => id)).toEqual([3]);
});

// 1536 / 1024 is 1.5 and rounds up to 2; 1,048,575 is one byte under the limit for Mo and so still
// prints as Ko.
test.each([
  [1536, '2 Ko'],
  [1_048_575, '1024 Ko'],
  [1_572_864, '1.5 Mo'],
  [0, ''],
])('%d bytes: %s', (bytes, text) => expect(fileSize(bytes)).toBe(text));

test.each([
  ['/uploads/plan.pdf', 'http://service.test/uploads/plan.pdf'],
  ['https://files.example/plan.pdf', 'https://files.example/plan.pdf'],
  ['.evil.example/plan.pdf', undefined],
  ['intent://scan', undefined],
])('the attachment %s opens %s', (url, address) => expect(attachmentAddress(url)).toBe(address));
