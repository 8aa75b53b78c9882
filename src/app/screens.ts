import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';

type LoadScreen<Name extends RouteName> = () => Promise<ComponentType<ScreenProps<Name>>>;

/** The screen of each route, whose code is fetched when it is first opened. */
export const screens: { [Name in RouteName]?: LoadScreen<Name> } = {};
