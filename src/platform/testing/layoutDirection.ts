import type { LayoutDirection } from '../layoutDirection.types';

export const layoutDirection: LayoutDirection = { startedRightToLeft: false, set: () => {}, shown: (rightToLeft) => rightToLeft };
