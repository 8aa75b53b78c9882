/** A number, or a text that holds one: decimals arrive either way. */
export type Amount = number | string;
