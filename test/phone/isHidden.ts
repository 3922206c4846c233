import type { ShadowNode, View } from './View.ts';

/** Through these one sees the screen below. */
const SEE_THROUGH = ['transparentModal', 'containedTransparentModal', 'formSheet'];

const isCovered = (view: View): boolean => {
  const screens = view.parent?.current?.children ?? [];
  const above = screens.slice(screens.findIndex((screen) => screen.view === view) + 1);
  return above.some(({ props }) => !SEE_THROUGH.includes(String(props.stackPresentation)));
};

/** Whether it is not displayed, or lies on a screen that another one covers. For whoever comes from the views around it. */
export const isHiddenItself = ({ view, props }: ShadowNode): boolean =>
  props.display === 'none' ||
  props.activityState === 0 ||
  (view.parent?.name === 'RNSScreenStack' && isCovered(view));

/** Whether the phone shows nothing of it, for itself or for what it lies in. */
export const isHidden = (node: ShadowNode): boolean =>
  isHiddenItself(node) || (node.view.parent?.current ? isHidden(node.view.parent.current) : false);
