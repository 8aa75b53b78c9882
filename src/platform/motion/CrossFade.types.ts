import type { ComponentType } from 'react';

/** Fills its place with a picture; another one comes in over it once it has arrived. */
export type CrossFade = ComponentType<{ source: string | undefined; ms: number }>;
