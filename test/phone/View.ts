export type Platform = 'android' | 'ios';

/** What React asks of a view, styles among the rest. Nobody has checked the values. */
export type Props = { readonly [Name in string]?: unknown };

export type Point = { readonly x: number; readonly y: number };
export type Frame = Point & { readonly width: number; readonly height: number };

/** A view of the screen. React draws new versions of it, and one at a time is on the screen. */
export type View = {
  /** By which the native side knows it. */
  readonly tag: number;
  /** The native kind, such as `RCTText`. */
  readonly name: string;
  readonly rootTag: number;
  /** By which React knows it in events. */
  readonly instance: unknown;
  /** The version on the screen. Absent before the view has come and after it has gone. */
  current?: ShadowNode;
  parent?: View;
  /** Its place in its parent, as the layout has found it. */
  frame?: Frame;
  /** What animations have set since React drew it. */
  animated?: Props;
  /** How far the finger has scrolled what is in it. */
  offset?: Point;
  /** How wide each line of its text is. */
  lines?: readonly number[];
  /** What its web page last looked like, as the address of a picture. */
  picture?: string;
};

/** A version of a view, with the versions of those in it. */
export type ShadowNode = {
  readonly view: View;
  readonly props: Props;
  readonly children: readonly ShadowNode[];
};

/** The text of a node, with all that is nested in it. */
export const readText = ({ view, props, children }: ShadowNode): string =>
  view.name === 'RCTRawText' ? String(props.text ?? '') : children.map(readText).join('');

/** What is drawn: what React asks for, and then what animations have made of it. */
export const drawnProps = ({ view, props }: ShadowNode): Props =>
  view.animated ? { ...props, ...view.animated } : props;
