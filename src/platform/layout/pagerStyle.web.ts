import type { ViewStyle } from 'react-native';

/** Lists count from the left here, but a browser scrolls a page that reads from right to left the other way. */
export const pagerStyle: ViewStyle = { direction: 'ltr' };
