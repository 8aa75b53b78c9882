import type { ViewStyle } from 'react-native';

/** For a sideways list of whole pages that opens at one of them. */
export const pagerStyle: ViewStyle = {};
