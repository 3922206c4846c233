import { isHiddenItself } from './isHidden.ts';
import { isDrawing, isScrollView, isText } from './layout/kinds.ts';
import { findInlineViews } from './layout/readRuns.ts';
import type { Screen } from './layout/Screen.ts';
import { readBorder, readBoxStyle } from './paint/boxStyle.ts';
import { paintNative } from './paint/paintNative.ts';
import { type Css, toColour, writeAttributes, writeCss } from './paint/styles.ts';
import { writeFonts } from './paint/writeFonts.ts';
import { drawnProps, type Props, type ShadowNode } from './View.ts';

/** An array's own `join` copies all that is in it, on each level of the screen anew. */
const join = (parts: readonly string[]): string => parts.reduce((all, part) => all + part, '');

const writeBox = (style: Css, content: string, tag?: number): string =>
  `<div${writeAttributes({ 'data-tag': tag, style: writeCss(style) })}>${content}</div>`;

/**
 * `RingMask` leaves what lies under the border of its mask. `FadingBlur` leaves what lies under the colours of a
 * gradient, which goes to the blur itself: in a masked element it would find nothing to blur.
 */
const readMask = ({ colors, locations, borderWidth = 0, borderRadius = 0 }: Props): Css =>
  Array.isArray(colors) && Array.isArray(locations)
    ? {
        '--fade': `linear-gradient(${colors.map((colour, at) => `${toColour(colour)} ${locations[at] * 100}%`)})`,
      }
    : {
        padding: `${borderWidth}px`,
        'border-radius': `${borderRadius}px`,
        mask: 'linear-gradient(black) content-box exclude, linear-gradient(black)',
      };

const paintMasked = ([mask, ...contents]: readonly ShadowNode[], screen: Screen): string =>
  writeBox(
    { inset: 0, ...readMask(mask?.children[0]?.props ?? {}) },
    join(contents.map((child) => paintView(child, screen))),
  );

const paintChildren = (node: ShadowNode, screen: Screen): string => {
  const { view, children } = node;
  if (isDrawing(view)) return '';
  if (view.name === 'RNCMaskedView') return paintMasked(children, screen);
  const shown = isText(view) ? findInlineViews(node) : children;
  const painted = join(shown.map((child) => paintView(child, screen)));
  const { x, y } = view.offset ?? { x: 0, y: 0 };
  return x || y ? writeBox({ left: `${-x}px`, top: `${-y}px` }, painted) : painted;
};

const paintView = (node: ShadowNode, screen: Screen): string => {
  const { view } = node;
  const { frame } = view;
  if (!frame || isHiddenItself(node)) return '';
  const props = drawnProps(node);
  // What a text leaves out, it leaves out by itself. A browser's own Arabic letters may be wider than the phones'.
  const isClipped = isScrollView(view) || (props.overflow === 'hidden' && !isText(view));
  const style = {
    left: `${frame.x}px`,
    top: `${frame.y}px`,
    width: `${frame.width}px`,
    height: `${frame.height}px`,
    overflow: isClipped ? 'clip' : undefined,
    ...readBoxStyle(props, screen),
  };
  const border = readBorder(props, screen);
  const content = [
    paintNative(node, frame, screen),
    // In an element of its own, a border moves nothing that lies in the view.
    border ? writeBox({ inset: 0, 'border-radius': 'inherit', ...border }, '') : '',
    paintChildren(node, screen),
  ];
  return writeBox(style, join(content), view.tag);
};

/** What a page needs to show a screen. */
export const writeScreenStyle = (): string => `${writeFonts()}
main { display: block; position: relative; overflow: clip; background: white; font-family: Roboto-Regular; }
main { text-rendering: geometricPrecision; }
main div { position: absolute; box-sizing: border-box; }
main [data-tag] { isolation: isolate; }
main i { font-style: inherit; font-kerning: none; }`;

/** What the phone shows. Each element says in `data-tag` which view it is. */
export const paintScreen = (roots: readonly ShadowNode[], screen: Screen, keyboardTop: number): string => {
  const { width, height, isRTL } = screen;
  const painted = join(roots.map((root) => paintView(root, screen)));
  const keyboard = writeBox({ inset: `${keyboardTop}px 0 0`, background: '#c9ccd3' }, '');
  const style = writeCss({ width: `${width}px`, height: `${height}px` });
  return `<main${writeAttributes({ dir: isRTL ? 'rtl' : 'ltr', style })}>${painted}${keyboard}</main>`;
};

/** A page with nothing but the screen, which can be opened anywhere. */
export const paintPage = (screen: string): string => `<!doctype html>
<meta charset="utf-8">
<style>
${writeScreenStyle()}
body { margin: 0; }
</style>
${screen}
`;
