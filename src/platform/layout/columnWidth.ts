/** A phone's screen is the column. */
export const MAX_COLUMN_WIDTH: number | undefined = undefined;
