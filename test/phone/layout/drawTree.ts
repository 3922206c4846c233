/*
 * Builds shadow trees for tests: `draw` makes a view with a new tag, and `redraw` gives a view its
 * next node.
 */
import type { Props, ShadowNode, View } from '../View.ts';

let lastTag = 0;

/** Another version of the view, which is then on the screen. */
export const redraw = (view: View, props: Props, children: readonly ShadowNode[] = []): ShadowNode => {
  view.current = { view, props, children };
  for (const child of children) child.view.parent = view;
  return view.current;
};

/**
 * The root tag is fixed, so trees given to one layout function share a root.
 */
export const draw = (name: string, props: Props, children: readonly ShadowNode[] = []): ShadowNode =>
  redraw({ tag: ++lastTag, name, rootTag: 1, instance: undefined }, props, children);

export const drawText = (text: string, props: Props = {}): ShadowNode =>
  draw('RCTText', props, [draw('RCTRawText', { text })]);
