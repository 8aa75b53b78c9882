import type { ComponentType, ReactNode } from 'react';

/** What it holds leans to one side and the other for ever; the platform moves it by itself. */
export type Swaying = ComponentType<{ children: ReactNode }>;
