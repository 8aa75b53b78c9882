/** The colour of a surface that words stand on, in a list that lets its background through. */
export const textGround = (color: string): string => color;
