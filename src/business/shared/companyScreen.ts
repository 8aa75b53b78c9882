import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { withProSession } from './withProSession';

/** For a screen table: a screen that shows the company's own records. */
export const companyScreen =
  <Name extends RouteName>(load: () => Promise<ComponentType<ScreenProps<Name>>>) =>
  async () =>
    withProSession(await load());
