import { useEffect, useEffectEvent, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';

interface Found<Row> {
  question: string | null;
  rows: readonly Row[];
  failed: boolean;
}

export interface TypedSearch<Row> extends Omit<Found<Row>, 'question'> {
  /** An answer to what stands in the field now is still to come. */
  isSearching: boolean;
}

interface SearchOptions {
  pauseMs?: number;
  /** What else the answer depends on. */
  about?: readonly unknown[];
  /** The empty text asks, too. */
  emptyAsks?: boolean;
}

const nothing: Found<never> = { question: null, rows: [], failed: false };

/**
 * What the service finds for a text while it is being typed. It is asked once for each pause, and only the latest
 * answer counts; what was found last stays until then. Null asks nothing, and neither does the empty text unless it is to.
 */
export function useTypedSearch<Row>(
  typed: string | null,
  ask: (token: string, typed: string) => Promise<readonly Row[]>,
  { pauseMs = 300, about = [], emptyAsks = false }: SearchOptions = {},
): TypedSearch<Row> {
  const { token } = useAuth();
  const asks = typed !== null && (emptyAsks || typed !== '');
  const question = token && asks ? JSON.stringify([typed, ...about]) : null;
  const [found, setFound] = useState<Found<Row>>(nothing);
  if (question === null && found.question !== null) setFound(nothing);

  const search = useEffectEvent(async (asked: string, isWanted: () => boolean) => {
    if (!token || typed === null) return;
    let answer: Found<Row>;
    try {
      answer = { question: asked, rows: await ask(token, typed), failed: false };
    } catch {
      answer = { question: asked, rows: [], failed: true };
    }
    if (isWanted()) setFound(answer);
  });

  useEffect(() => {
    if (question === null) return;
    let isWanted = true;
    const timer = setTimeout(() => void search(question, () => isWanted), pauseMs);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [question, pauseMs]);

  return { rows: found.rows, failed: found.failed, isSearching: question !== found.question };
}
