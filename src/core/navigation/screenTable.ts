import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from './routes';

/** The screens of a feature by their routes; the code of each is fetched when it is first opened. */
export type ScreenTable = {
  [Name in RouteName]?: () => Promise<ComponentType<ScreenProps<Name>>>;
};
