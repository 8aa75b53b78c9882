import type { LayoutDirection } from '../layout/layoutDirection.types';

export const layoutDirection: LayoutDirection = { startedRightToLeft: false, set: () => {}, shown: (rightToLeft) => rightToLeft };
