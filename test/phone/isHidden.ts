import type { ShadowNode, View } from './View.ts';

/** Through these one sees the screen below. */
const SEE_THROUGH = ['transparentModal', 'containedTransparentModal', 'formSheet'];

const isCovered = (view: View): boolean => {
  const screens = view.parent?.current?.children ?? [];
  const above = screens.slice(screens.findIndex((screen) => screen.view === view) + 1);
  return above.some(({ props }) => !SEE_THROUGH.includes(String(props.stackPresentation)));
};

/** Whether the phone shows nothing of it: it is not displayed, or lies on a screen that another one covers. */
export const isHidden = ({ view }: ShadowNode): boolean => {
  for (let at: View | undefined = view; at; at = at.parent) {
    if (at.current?.props.display === 'none' || at.current?.props.activityState === 0) return true;
    if (at.parent?.name === 'RNSScreenStack' && isCovered(at)) return true;
  }
  return false;
};
