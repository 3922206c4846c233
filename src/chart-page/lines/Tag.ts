import type { Row } from './spreadRows';
import type { Brush } from './strokeLevel';

/** A tag that asks for a row at the height of its line, and draws itself and the line once it has one. */
export type Tag = Row & { draw(brush: Brush, tagY: number): void };
