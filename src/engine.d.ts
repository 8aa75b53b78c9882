// Newer than the language version in the TypeScript settings, and in the phone's JavaScript engine all the same.
interface ReadonlyArray<T> {
  findLast<Found extends T>(isWanted: (value: T, index: number) => value is Found): Found | undefined;
  findLast(isWanted: (value: T, index: number) => unknown): T | undefined;
  findLastIndex(isWanted: (value: T, index: number) => unknown): number;
  toReversed(): T[];
  toSpliced(start: number, deleteCount?: number, ...items: T[]): T[];
  with(index: number, value: T): T[];
}
interface Array<T> extends ReadonlyArray<T> {}
