import type { View } from '../View.ts';
import type { Word } from './splitWords.ts';

export type Line = {
  readonly width: number;
  readonly height: number;
  /** The views in it, and how far from its start each begins. */
  readonly views: readonly { readonly view: View; readonly start: number }[];
};

/** Less than a screen shows, and more than sums of lengths are off. */
export const TOLERANCE = 0.01;

/** The lines that the words make in a room of that width. */
export const breakLines = (words: readonly Word[], room: number): Line[] => {
  const most = room + TOLERANCE;
  const lines: Line[] = [];
  const startLine = () => ({ width: 0, height: 0, views: [] as { view: View; start: number }[] });
  let line = startLine();
  let gap = 0;
  const endLine = () => {
    lines.push(line);
    line = startLine();
    gap = 0;
  };
  for (const word of words) {
    if (line.width > 0 && line.width + gap + word.width > most) endLine();
    line.width += gap;
    if (word.view) line.views.push({ view: word.view, start: line.width });
    for (const part of word.width > most ? word.signs : [word.width]) {
      if (line.width > 0 && line.width + part > most) endLine();
      line.height = Math.max(line.height, word.lineHeight);
      line.width += part;
    }
    gap = word.gap;
    if (word.endsLine) endLine();
  }
  // Blanks at the very end count, as far as there is room.
  line.width = Math.max(line.width, Math.min(line.width + gap, room));
  return [...lines, line];
};
