import { isHidden } from './isHidden.ts';
import { isDrawing, isScrollView, isText } from './layout/kinds.ts';
import { findInlineViews } from './layout/readRuns.ts';
import type { Screen } from './layout/Screen.ts';
import { readBorder, readBoxStyle } from './paint/boxStyle.ts';
import { paintNative } from './paint/paintNative.ts';
import { type Css, writeAttributes, writeCss } from './paint/styles.ts';
import { writeFonts } from './paint/writeFonts.ts';
import { drawnProps, type ShadowNode } from './View.ts';

const writeBox = (style: Css, content: string, tag?: number): string =>
  `<div${writeAttributes({ 'data-tag': tag, style: writeCss(style) })}>${content}</div>`;

/** Leaves of its contents what lies under the border of the mask, as `RingMask` wants it. Nothing else masks. */
const paintMasked = ([mask, ...contents]: readonly ShadowNode[], screen: Screen): string => {
  const { borderWidth = 0, borderRadius = 0 } = mask?.children[0]?.props ?? {};
  const ring = {
    inset: 0,
    padding: `${borderWidth}px`,
    'border-radius': `${borderRadius}px`,
    mask: 'linear-gradient(black) content-box exclude, linear-gradient(black)',
  };
  return writeBox(ring, contents.map((child) => paintView(child, screen)).join(''));
};

const paintChildren = (node: ShadowNode, screen: Screen): string => {
  const { view, children } = node;
  if (isDrawing(view)) return '';
  if (view.name === 'RNCMaskedView') return paintMasked(children, screen);
  const painted = (isText(view) ? findInlineViews(node) : children)
    .map((child) => paintView(child, screen))
    .join('');
  const { x, y } = view.offset ?? { x: 0, y: 0 };
  return x || y ? writeBox({ left: `${-x}px`, top: `${-y}px` }, painted) : painted;
};

const paintView = (node: ShadowNode, screen: Screen): string => {
  const { view } = node;
  const { frame } = view;
  if (!frame || isHidden(node)) return '';
  const props = drawnProps(node);
  // What a text leaves out, it leaves out by itself. A browser's own Arabic letters may be wider than the phones'.
  const isClipped = isScrollView(view) || (props.overflow === 'hidden' && !isText(view));
  const style = {
    left: `${frame.x}px`,
    top: `${frame.y}px`,
    width: `${frame.width}px`,
    height: `${frame.height}px`,
    overflow: isClipped ? 'hidden' : undefined,
    ...readBoxStyle(props, screen),
  };
  const border = readBorder(props, screen);
  const content = [
    paintNative(node, frame, screen),
    // In an element of its own, a border moves nothing that lies in the view.
    border ? writeBox({ inset: 0, 'border-radius': 'inherit', ...border }, '') : '',
    paintChildren(node, screen),
  ];
  return writeBox(style, content.join(''), view.tag);
};

/**
 * A page that shows what the phone shows. Each element says in `data-tag` which view it is, so that a click in the
 * browser can be brought back to the phone.
 */
export const paintScreen = (roots: readonly ShadowNode[], screen: Screen): string => `<!doctype html>
<meta charset="utf-8">
<style>
${writeFonts()}
body { margin: 0; }
div { position: absolute; box-sizing: border-box; }
[data-tag] { isolation: isolate; }
i { font-style: inherit; font-kerning: none; }
main { display: block; position: relative; width: ${screen.width}px; height: ${screen.height}px; overflow: hidden; }
main { background: white; font-family: Roboto-Regular; text-rendering: geometricPrecision; }
</style>
<main dir="${screen.isRTL ? 'rtl' : 'ltr'}">${roots.map((root) => paintView(root, screen)).join('')}</main>
`;
