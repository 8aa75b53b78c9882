import type { ScreenTable } from '@/core/navigation/screenTable';

export const trackingScreens: ScreenTable = {};
