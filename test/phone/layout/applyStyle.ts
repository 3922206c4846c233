/*
 * Turns the props of a view into calls on its Yoga node. One map, filled while the module loads,
 * leads from the name of a prop to its setter, and its keys also decide which props count as
 * style. A caller reads the style, compares it with the one before, and applies it if it differs.
 * Setters skip values they cannot use, and nothing here resets a node, so a prop that has gone
 * keeps its effect unless the caller clears the node first, as `createLayout` does with
 * `copyStyle`.
 */
import {
  Align,
  BoxSizing,
  Direction,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import type { Props } from '../View.ts';

type Length = number | `${number}%`;
type Setter = (node: Node, value: unknown, isRTL: boolean) => void;

/** The props that Yoga reads, each with its value. */
export type Style = readonly (readonly [name: string, value: unknown])[];

/**
 * Takes 12, `50%` and `-2.5%`, but neither `12` as a string nor `12px`.
 */
const isLength = (value: unknown): value is Length =>
  typeof value === 'number' || (typeof value === 'string' && /^-?[\d.]+%$/.test(value));

const setLength =
  (set: (node: Node, value: Length, isRTL: boolean) => void): Setter =>
  (node, value, isRTL) => {
    if (isLength(value)) set(node, value, isRTL);
  };

/**
 * Sizes, `flexBasis` and margins may be `auto`; for paddings, gaps and limits such as `minWidth`
 * the word is dropped.
 */
const setLengthOrAuto =
  (set: (node: Node, value: Length | 'auto', isRTL: boolean) => void): Setter =>
  (node, value, isRTL) => {
    if (value === 'auto' || isLength(value)) set(node, value, isRTL);
  };

/**
 * For what takes no percentage, such as `flex` and the widths of borders.
 */
const setNumber =
  (set: (node: Node, value: number, isRTL: boolean) => void): Setter =>
  (node, value, isRTL) => {
    if (typeof value === 'number') set(node, value, isRTL);
  };

/** A word of a style, such as `flex-start`, is `FlexStart` in Yoga. What has no such name is the default. */
const setWord =
  <Value extends number>(
    values: { [Name in string]: Value | string },
    set: (node: Node, value: Value) => void,
  ): Setter =>
  (node, word) => {
    // `space-between` becomes `SpaceBetween`. Yoga's enums also lead from number to name, so a
    // lookup can yield a string, which the check below turns away.
    const value = values[String(word).replace(/(?:^|-)(\w)/g, (_, first: string) => first.toUpperCase())];
    if (typeof value === 'number') set(node, value);
  };

/**
 * `direction` brings its own names, because `rtl` becomes `Rtl` here while Yoga spells it `RTL`.
 */
const setters = new Map<string, Setter>([
  ['width', setLengthOrAuto((node, value) => node.setWidth(value))],
  ['height', setLengthOrAuto((node, value) => node.setHeight(value))],
  ['minWidth', setLength((node, value) => node.setMinWidth(value))],
  ['minHeight', setLength((node, value) => node.setMinHeight(value))],
  ['maxWidth', setLength((node, value) => node.setMaxWidth(value))],
  ['maxHeight', setLength((node, value) => node.setMaxHeight(value))],
  ['flex', setNumber((node, value) => node.setFlex(value))],
  ['flexGrow', setNumber((node, value) => node.setFlexGrow(value))],
  ['flexShrink', setNumber((node, value) => node.setFlexShrink(value))],
  ['flexBasis', setLengthOrAuto((node, value) => node.setFlexBasis(value))],
  ['gap', setLength((node, value) => node.setGap(Gutter.All, value))],
  ['rowGap', setLength((node, value) => node.setGap(Gutter.Row, value))],
  ['columnGap', setLength((node, value) => node.setGap(Gutter.Column, value))],
  ['flexDirection', setWord(FlexDirection, (node, value) => node.setFlexDirection(value))],
  ['flexWrap', setWord(Wrap, (node, value) => node.setFlexWrap(value))],
  ['justifyContent', setWord(Justify, (node, value) => node.setJustifyContent(value))],
  ['alignContent', setWord(Align, (node, value) => node.setAlignContent(value))],
  ['alignItems', setWord(Align, (node, value) => node.setAlignItems(value))],
  ['alignSelf', setWord(Align, (node, value) => node.setAlignSelf(value))],
  ['position', setWord(PositionType, (node, value) => node.setPositionType(value))],
  ['display', setWord(Display, (node, value) => node.setDisplay(value))],
  ['overflow', setWord(Overflow, (node, value) => node.setOverflow(value))],
  ['boxSizing', setWord(BoxSizing, (node, value) => node.setBoxSizing(value))],
  [
    'direction',
    setWord({ Ltr: Direction.LTR, Rtl: Direction.RTL }, (node, value) => node.setDirection(value)),
  ],
  [
    'aspectRatio',
    (node, value) => {
      // `16/9` gives 16 and 9, and so 1.78; a plain 1.5 is divided by 1. A word such as `auto`
      // becomes NaN, which fails the comparison below.
      const [width = Number.NaN, height = 1] = String(value).split('/').map(Number);
      if (width > 0) node.setAspectRatio(width / height);
    },
  ],
]);

/**
 * The keys are the parts of prop names that say which side is meant. The empty one stands for
 * props such as `margin`.
 */
const EDGES = {
  '': Edge.All,
  Left: Edge.Left,
  Top: Edge.Top,
  Right: Edge.Right,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Inline: Edge.Horizontal,
  InlineStart: Edge.Start,
  InlineEnd: Edge.End,
  Block: Edge.Vertical,
  BlockStart: Edge.Top,
  BlockEnd: Edge.Bottom,
};

// `Left` yields `marginLeft`, `paddingLeft`, `borderLeftWidth`, `insetLeft` and `left`.
for (const [name, edge] of Object.entries(EDGES)) {
  /** From right to left, React Native takes what a style calls left for the start, and so for the right. */
  const mirror = (isRTL: boolean): Edge =>
    isRTL && edge === Edge.Left ? Edge.Start : isRTL && edge === Edge.Right ? Edge.End : edge;
  const setPosition = setLength((node, value, isRTL) => node.setPosition(mirror(isRTL), value));
  // For the empty name, the last two entries are both `inset`.
  setters
    .set(
      `margin${name}`,
      setLengthOrAuto((node, value, isRTL) => node.setMargin(mirror(isRTL), value)),
    )
    .set(
      `padding${name}`,
      setLength((node, value, isRTL) => node.setPadding(mirror(isRTL), value)),
    )
    .set(
      `border${name}Width`,
      setNumber((node, value, isRTL) => node.setBorder(mirror(isRTL), value)),
    )
    .set(`inset${name}`, setPosition)
    .set(name.toLowerCase() || 'inset', setPosition);
}

export const readStyle = (props: Props): Style => Object.entries(props).filter(([name]) => setters.has(name));

/**
 * Order counts too: the same props in another order are another style. Objects are equal only if
 * they are the same one.
 */
export const isSameStyle = (one: Style, other: Style): boolean =>
  one.length === other.length &&
  one.every(([name, value], index) => name === other[index]![0] && Object.is(value, other[index]![1]));

/**
 * Runs in the order of the props, so the later of two that set the same edge wins, such as `left`
 * and `insetLeft`.
 */
export const applyStyle = (node: Node, style: Style, isRTL: boolean): void => {
  for (const [name, value] of style) setters.get(name)?.(node, value, isRTL);
};
