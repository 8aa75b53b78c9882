import { createNavigationContainerRef } from '@react-navigation/native';
import type { Routes } from './routes';

/** The app's one way to navigate from outside a screen; ask `isReady` first. */
export const navigationRef = createNavigationContainerRef<Routes>();
