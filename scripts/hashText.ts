import { createHash } from 'node:crypto';

/** Short enough for a file's name. */
export const hashText = (text: string): string =>
  createHash('sha256').update(text).digest('base64url').slice(0, 10);
