import type { ReactNode } from 'react';
import { truncate } from './truncate';

/** Longer than any text that is written to be drawn in one piece. */
const LONGEST_TEXT = 1000;

/**
 * What a text draws. A name or a title that is longer than all bounds is cut, or it would stretch or freeze the screen.
 * What comes in parts stays whole.
 */
export const cutRunaway = (children: ReactNode): ReactNode =>
  typeof children === 'string' && children.length > LONGEST_TEXT
    ? `${truncate(children, LONGEST_TEXT)}…`
    : children;

/** For what people must be able to read to its end: articles, and what they consent to. */
export const keepWhole = (text: string): ReactNode => [text];
