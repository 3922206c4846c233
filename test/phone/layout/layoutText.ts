import { drawnProps, type Frame, type Props, type ShadowNode } from '../View.ts';
import { breakLines, type Line, TOLERANCE } from './breakLines.ts';
import { isTextInput } from './kinds.ts';
import { readRuns } from './readRuns.ts';
import { readTextStyle } from './readTextStyle.ts';
import { PIXEL_RATIO, type Screen } from './Screen.ts';
import { splitWords, type Word } from './splitWords.ts';

export type Size = Pick<Frame, 'width' | 'height'>;

export type TextLayout = Size & {
  /** Those that are drawn. */
  readonly lines: readonly Line[];
  /** Whether there would be more of them. */
  readonly isCut: boolean;
  /** How much smaller than its style says the text is drawn, so that it fits. */
  readonly scale: number;
};

type Text = {
  readonly fontScale: number;
  readonly words: readonly Word[];
  /** How wide it is where no line gets full. */
  readonly width: number;
};

const { POSITIVE_INFINITY: ENDLESS } = Number;

const texts = new WeakMap<ShadowNode, Text>();

/** A version of a text never changes, so it is read once. What stands in a field changes without React. */
const readWords = (node: ShadowNode, screen: Screen): Text => {
  const known = texts.get(node);
  if (known?.fontScale === screen.fontScale && !isTextInput(node.view)) return known;
  const words = splitWords(readRuns(node), screen);
  const width = Math.max(...breakLines(words, ENDLESS).map((line) => line.width));
  const text = { fontScale: screen.fontScale, words, width };
  texts.set(node, text);
  return text;
};

/** Both platforms take whole pixels, and iOS adds a little first (`TextMeasurementRounding.h`). */
const roundUp = (length: number, { platform }: Screen): number =>
  Math.ceil((length + (platform === 'ios' ? 0.001 : -0.001)) * PIXEL_RATIO) / PIXEL_RATIO;

const countLines = ({ view }: ShadowNode, { multiline, numberOfLines }: Props): number => {
  if (!isTextInput(view)) return Number(numberOfLines) || ENDLESS;
  return multiline || view.name.includes('Multiline') ? ENDLESS : 1;
};

/** No text gets smaller than this to fit, whatever its props say. */
const SMALLEST_SIZE = 4;

/** Lays out a text, or what stands in a field, as the `TextLayoutManager` of React Native does on each platform. */
export const layoutText = (node: ShadowNode, room: Size, screen: Screen): TextLayout => {
  const props = drawnProps(node);
  const { words, width } = readWords(node, screen);
  const { size, lineHeight, above, below } = readTextStyle(props, screen);
  const mostLines = countLines(node, props);
  // The contents of a field scroll sideways, and iOS takes no room for one without an end.
  const isEndless = isTextInput(node.view) ? mostLines === 1 : screen.platform === 'ios' && room.width <= 0;
  const arrange = (scale: number) => {
    const all = breakLines(words, isEndless ? ENDLESS : room.width / scale);
    const lines = all.slice(0, mostLines).map((line) => ({
      ...line,
      width: line.width * scale,
      height: (line.height || lineHeight) * (props.lineHeight ? 1 : scale),
    }));
    const height = lines.reduce((sum, line) => sum + line.height, above + below);
    const isCut = all.length > mostLines;
    return { scale, lines, height, isCut, fits: !isCut && height <= room.height + TOLERANCE };
  };
  let arranged = arrange(1);
  if (props.adjustsFontSizeToFit) {
    const smallest = Math.max(SMALLEST_SIZE, size * (Number(props.minimumFontScale) || 0));
    for (let next = size; next >= smallest && !arranged.fits; next -= 1 / PIXEL_RATIO) {
      arranged = arrange(next / size);
    }
  }
  return {
    ...arranged,
    width: Math.min(roundUp(width * arranged.scale, screen), room.width),
    height: Math.min(roundUp(arranged.height, screen), room.height),
  };
};
