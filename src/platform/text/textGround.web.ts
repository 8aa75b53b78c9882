/**
 * The browser smooths letters in another way on solid ground, and so cuts a list that lets its background through into
 * layers, two or three to a row. On ground that is only almost solid the whole list is one layer.
 */
export const textGround = (color: string): string => (/^#[\da-f]{6}$/i.test(color) ? `${color}fd` : color);
