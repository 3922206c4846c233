/**
 * Width and height of the square picture, in card and skeleton alike.
 */
export const PICTURE_SIZE = 90;
