import type { View } from '../View.ts';
import { measureSigns } from './fonts/measureSigns.ts';
import { PLACEHOLDER, type Run } from './readRuns.ts';
import { readTextStyle } from './readTextStyle.ts';
import type { Screen } from './Screen.ts';

/** What stays together as long as a line has room for it. */
export type Word = {
  readonly width: number;
  /** The widths of its signs. */
  readonly signs: readonly number[];
  readonly lineHeight: number;
  /** How wide the blanks behind it are. They take no room at the end of a line. */
  readonly gap: number;
  readonly endsLine: boolean;
  /** The view that stands in its place. */
  readonly view?: View;
};

const UNSPACED_SCRIPTS = /[\p{Script=Thai}\p{Script=Han}]/u;
const BREAKS = new RegExp(`(?<=[-/])(?=\\p{L})|(?<=[–—${PLACEHOLDER}])|(?=${PLACEHOLDER})`, 'gu');

/** Where a line may end though there is no blank. */
const findBreaks = (text: string): ReadonlySet<number> => {
  if (!UNSPACED_SCRIPTS.test(text)) return new Set(Array.from(text.matchAll(BREAKS), ({ index }) => index));
  const parts = [...new Intl.Segmenter('th', { granularity: 'word' }).segment(text)];
  return new Set(parts.filter(({ isWordLike }) => isWordLike).map(({ index }) => index));
};

export const splitWords = (runs: readonly Run[], screen: Screen): Word[] => {
  const breaks = findBreaks(runs.map(({ text }) => text).join(''));
  const words: Word[] = [];
  const startWord = (lineHeight: number) => ({ width: 0, signs: [] as number[], lineHeight, gap: 0 });
  let word: ReturnType<typeof startWord> & { view?: View } = startWord(0);
  let index = 0;
  for (const { text, props, view } of runs) {
    const { font, size, letterSpacing, lineHeight } = readTextStyle(props, screen);
    const isTabular = Array.isArray(props.fontVariant) && props.fontVariant.includes('tabular-nums');
    for (const [sign, part] of measureSigns(text, font, isTabular, screen.platform)) {
      if (sign !== ' ' && (word.gap > 0 || breaks.has(index))) {
        words.push({ ...word, endsLine: false });
        word = startWord(lineHeight);
      }
      index += sign.length;
      word.lineHeight = Math.max(word.lineHeight, lineHeight);
      if (sign === '\n') {
        words.push({ ...word, endsLine: true });
        word = startWord(lineHeight);
        continue;
      }
      const width = view ? (view.frame?.width ?? 0) : part * size + letterSpacing;
      if (sign === ' ') {
        word.gap += width;
      } else {
        word.width += width;
        word.signs.push(width);
        word.view = view;
      }
    }
  }
  return [...words, { ...word, endsLine: false }];
};
