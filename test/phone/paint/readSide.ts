import type { Props } from '../View.ts';

type Side = 'Top' | 'Right' | 'Bottom' | 'Left';

/** What a style may call a side. From right to left, its left is the screen's right. */
const findNames = (side: Side, isRTL: boolean): string[] =>
  side === 'Top' || side === 'Bottom'
    ? [side]
    : (side === 'Left') === isRTL
      ? ['End', 'Right']
      : ['Start', 'Left'];

const findFirst = (props: Props, names: readonly string[]): unknown =>
  names.map((name) => props[name]).find((value) => value !== undefined && value !== null);

/** The value of a side of the screen, such as of its `padding`, or of its `border` and `Width`. */
export const readSide = (props: Props, side: Side, isRTL: boolean, before: string, after = ''): unknown => {
  const axis = side === 'Top' || side === 'Bottom' ? 'Vertical' : 'Horizontal';
  return findFirst(
    props,
    [...findNames(side, isRTL), axis, ''].map((name) => `${before}${name}${after}`),
  );
};

export const readCorner = (props: Props, end: 'Top' | 'Bottom', side: Side, isRTL: boolean): unknown =>
  findFirst(props, [...findNames(side, isRTL).map((name) => `border${end}${name}Radius`), 'borderRadius']);
