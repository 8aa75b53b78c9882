/** In a wide browser window the app keeps the width of a large phone. */
export const MAX_COLUMN_WIDTH: number | undefined = 480;
