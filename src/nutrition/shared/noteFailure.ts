import { apiErrorStatus } from '@/core/api/errorTexts';

/** For the debug console: which call failed and how, never what it said. Answers here are about somebody's health. */
function noteFailure(where: string, failure: unknown): void {
  console.debug(`[${where}]`, apiErrorStatus(failure) ?? (failure as Error | null)?.name);
}

/** Passes a result on, and notes a failure on its way. */
export async function noted<Result>(where: string, work: Promise<Result>): Promise<Result> {
  try {
    return await work;
  } catch (failure) {
    noteFailure(where, failure);
    throw failure;
  }
}
