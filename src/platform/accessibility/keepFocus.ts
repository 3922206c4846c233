/**
 * For the view around a text input and what belongs to it: a press on a button in there leaves the focus where it is.
 * Phones do so by themselves.
 */
export const keepFocus: object = {};
