/*
 * Writes texts and text fields as HTML. `paintText` asks `layoutText` for the lines and the scale
 * and forces the browser to the same result, while `paintParts` goes down through nested texts and
 * writes a span for each. Inside a text, CSS inheritance passes on font and colour, but changes to
 * the letters themselves are made in the string. `paintField` takes no such layout: it shows the
 * value, dots for a secret one, or the placeholder.
 */
import { layoutText } from '../layout/layoutText.ts';
import { transformText } from '../layout/readRuns.ts';
import { readTextStyle } from '../layout/readTextStyle.ts';
import type { Screen } from '../layout/Screen.ts';
import { drawnProps, type Props, type ShadowNode } from '../View.ts';
import { readInsets } from './boxStyle.ts';
import { type Css, escapeHtml, toColour, toCssLength, writeAttributes, writeCss } from './styles.ts';

const MIRRORED: { readonly [Name in string]?: string } = { left: 'right', right: 'left' };

const readAlign = ({ textAlign }: Props, { isRTL }: Screen): string => {
  // `start` follows the direction of the text, so it needs no mirroring. An explicit `left`
  // becomes `right` on a right-to-left screen, while `center` stays as it is.
  const align = textAlign && textAlign !== 'auto' ? String(textAlign) : 'start';
  return (isRTL && MIRRORED[align]) || align;
};

/** What a text says about its own signs. The rest comes from the text around it. */
const readFont = (props: Props, screen: Screen, scale: number): Css => {
  // `readTextStyle` is asked for every text, but its size and spacing are used just where the
  // props set them. Otherwise a nested text would override what it should inherit.
  const { size, letterSpacing } = readTextStyle(props, screen);
  return {
    'font-family': props.fontFamily ? `'${props.fontFamily}', Roboto-Regular` : undefined,
    'font-size': props.fontSize ? `${size * scale}px` : undefined,
    'letter-spacing': props.letterSpacing ? `${letterSpacing * scale}px` : undefined,
    'font-variant': Array.isArray(props.fontVariant) ? props.fontVariant.join(' ') : undefined,
    color: toColour(props.color),
    'text-decoration': props.textDecorationLine ? String(props.textDecorationLine) : undefined,
  };
};

/** Android looks at each word by itself, so its blanks never move closer to a letter. */
const writeWords = (text: string, { platform }: Screen): string => {
  // Escaping comes first, since it would otherwise turn the `<i>` tags into visible text. On
  // Android `a b` becomes `a<i> </i>b`, and the page's style switches kerning off in `i`.
  const words = escapeHtml(text);
  return platform === 'android' ? words.replaceAll(' ', '<i> </i>') : words;
};

const paintParts = (node: ShadowNode, screen: Screen, scale: number, inherited: Props = {}): string => {
  // The nearest text wins over those around it. The merged props serve `transformText`, because
  // raw text has no style of its own.
  const all = { ...inherited, ...node.props };
  return node.children
    .map((child) => {
      const { view, props } = child;
      if (view.name === 'RCTRawText') return writeWords(transformText(props.text, all), screen);
      const isText = view.name === 'RCTVirtualText';
      // Another view within the text gets an empty span of its width, which holds its place in the
      // line. `paintChildren` paints the view itself, over the text.
      const style = isText
        ? { ...readFont(props, screen, scale), background: toColour(props.backgroundColor) }
        : { display: 'inline-block', width: `${view.frame?.width}px` };
      const attributes = writeAttributes({ 'data-tag': view.tag, style: writeCss(style) });
      return `<span${attributes}>${isText ? paintParts(child, screen, scale, all) : ''}</span>`;
    })
    .join('');
};

const ONE_LINE = { 'white-space': 'pre' };
/**
 * `text-overflow` takes effect only where the overflow is hidden and the line does not wrap.
 */
const ONE_CUT_LINE = { ...ONE_LINE, overflow: 'hidden', 'text-overflow': 'ellipsis' };
const LINES = { 'white-space': 'pre-wrap', 'overflow-wrap': 'anywhere' };
/**
 * `-webkit-line-clamp`, which `paintText` adds, needs this old box display and its vertical
 * direction to cut after a number of lines.
 */
const CUT_LINES = { ...LINES, overflow: 'hidden', display: '-webkit-box', '-webkit-box-orient': 'vertical' };

/** A text with the size and the number of lines that the layout gave it. */
export const paintText = (node: ShadowNode, screen: Screen): string => {
  const props = drawnProps(node);
  const { width = 0, height = 0 } = node.view.frame ?? {};
  const { top, right, bottom, left } = readInsets(props, screen);
  // The frame includes padding and border, but the letters have only what is left: 100 wide with
  // insets of 9 on both sides leaves 82.
  const room = { width: width - left - right, height: height - top - bottom };
  const { lines, scale, isCut } = layoutText(node, room, screen);
  const { size, above } = readTextStyle(props, screen);
  // Order matters in this object. `font-size` stands after `readFont`, which leaves it undefined
  // when the props name no size, so the outermost text always states one. The line height comes
  // from the first line of the layout and is not scaled again.
  const style = {
    position: 'absolute',
    left: `${left}px`,
    top: `${top + above}px`,
    // Browsers fit letters a little differently, and shall not break a line for it.
    width: `${room.width + (lines.length > 1 ? 1 : 0)}px`,
    ...(lines.length > 1 ? (isCut ? CUT_LINES : LINES) : isCut ? ONE_CUT_LINE : ONE_LINE),
    '-webkit-line-clamp': lines.length > 1 && isCut ? lines.length : undefined,
    ...readFont(props, screen, scale),
    'font-size': `${size * scale}px`,
    'line-height': `${lines[0]?.height}px`,
    'text-align': readAlign(props, screen),
    direction:
      props.writingDirection === 'ltr' || props.writingDirection === 'rtl'
        ? props.writingDirection
        : undefined,
  };
  return `<div${writeAttributes({ style: writeCss(style) })}>${paintParts(node, screen, scale)}</div>`;
};

export const paintField = (node: ShadowNode, screen: Screen): string => {
  const props = drawnProps(node);
  const { top, right, bottom, left } = readInsets(props, screen);
  const text = String(props.text ?? '');
  // Either sign is enough: the `multiline` prop, or a native view whose name says it.
  const isOneLine = !(props.multiline || node.view.name.includes('Multiline'));
  // `color` follows `readFont` so as to replace its colour: an empty field takes the placeholder's
  // colour, or grey.
  const style = {
    position: 'absolute',
    inset: [top, right, bottom, left].map(toCssLength).join(' '),
    display: 'grid',
    'align-items': isOneLine ? 'center' : 'start',
    overflow: 'hidden',
    'white-space': isOneLine ? 'pre' : 'pre-wrap',
    ...readFont(props, screen, 1),
    color: toColour(text ? props.color : (props.placeholderTextColor ?? 0xff888888)),
    'text-align': readAlign(props, screen),
  };
  // Three letters become three dots. An empty secret gives an empty string, so the placeholder
  // appears and stays readable.
  const shown = props.secureTextEntry ? '•'.repeat(text.length) : text;
  return `<div${writeAttributes({ style: writeCss(style) })}>${escapeHtml(shown || String(props.placeholder ?? ''))}</div>`;
};
