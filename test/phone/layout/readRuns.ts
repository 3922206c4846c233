import { drawnProps, type Props, type ShadowNode, type View } from '../View.ts';
import { isText, isTextInput } from './kinds.ts';

/** A part of a text with a look of its own, or a view that lies in it. */
export type Run = { readonly text: string; readonly props: Props; readonly view?: View };

/** Stands for a view in a text, as on the phones. */
export const PLACEHOLDER = '\ufffc';

const TRANSFORMS: { readonly [Name in string]?: (text: string) => string } = {
  uppercase: (text) => text.toUpperCase(),
  lowercase: (text) => text.toLowerCase(),
  capitalize: (text) => text.replace(/(?<!\S)\S/g, (sign) => sign.toUpperCase()),
};

export const transformText = (text: unknown, { textTransform }: Props): string =>
  (TRANSFORMS[String(textTransform)] ?? String)(String(text ?? ''));

const isNested = ({ name }: View): boolean => name === 'RCTRawText' || name === 'RCTVirtualText';

/** The views among the words of a text. */
export const findInlineViews = ({ children }: ShadowNode): ShadowNode[] =>
  children.flatMap((child) => (isNested(child.view) ? findInlineViews(child) : child));

/** The parts of a text, or what stands in a field, with all that they inherit. */
export const readRuns = (node: ShadowNode, inherited: Props = {}): Run[] => {
  const { view, props, children } = node;
  if (isTextInput(view)) {
    const drawn = drawnProps(node);
    return [{ text: String(drawn.text || drawn.placeholder || ''), props: drawn }];
  }
  if (view.name === 'RCTRawText') return [{ text: transformText(props.text, inherited), props: inherited }];
  if (!isText(view) && !isNested(view)) return [{ text: PLACEHOLDER, props: inherited, view }];
  const all = { ...inherited, ...props };
  return children.flatMap((child) => readRuns(child, all));
};
