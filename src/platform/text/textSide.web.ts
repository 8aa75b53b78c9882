/**
 * A browser's left stays left in every layout, so nothing is exchanged.
 */
type Side = 'left' | 'right';

export const textSide = (side: Side): Side => side;
