/** Soft hyphens, marks of no width and marks of direction. */
const INVISIBLE = /\u00AD|[\u200B-\u200F\u2028-\u202E\u2060-\u2064\uFEFF]/g;

export const stripInvisibleChars = (text = ''): string => text.replace(INVISIBLE, '');
