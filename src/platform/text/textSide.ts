import { I18nManager } from 'react-native';

type Side = 'left' | 'right';

/** The `textAlign` that puts a text at this side of the screen: in a right-to-left layout the phone exchanges the two. */
export const textSide = (side: Side): Side => (I18nManager.isRTL ? (side === 'left' ? 'right' : 'left') : side);
