/**
 * The side of an article's picture, shared by card and placeholder.
 */
export const IMAGE_SIZE = 75;
