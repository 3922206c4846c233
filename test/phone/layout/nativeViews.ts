import { Edge, type Node, PositionType } from 'yoga-layout';
import type { Props, View } from '../View.ts';
import { isModal, isScreen, isSwitch } from './kinds.ts';
import type { Screen } from './Screen.ts';

/**
 * `UISwitch` has had this size since iOS 26, and React Native adds two points to it (`IOSSwitchShadowNode.mm`). Android's
 * is the `SwitchCompat` of `ReactSwitchManager.kt`. Activity indicators get their size from React Native's JavaScript.
 */
export const SWITCH_SIZES = { ios: { width: 65, height: 28 }, android: { width: 47, height: 27 } };

/** How large the phone itself makes a control. */
export const getNativeSize = (view: View, { platform }: Screen) =>
  isSwitch(view) ? SWITCH_SIZES[platform] : undefined;

/** What the theme of an Android app leaves free around the text of a field whose style does not say it. */
const FIELD_PADDING = [
  { edge: Edge.Start, points: 4, props: ['padding', 'paddingHorizontal', 'paddingStart', 'paddingLeft'] },
  { edge: Edge.End, points: 4, props: ['padding', 'paddingHorizontal', 'paddingEnd', 'paddingRight'] },
  { edge: Edge.Top, points: 10, props: ['padding', 'paddingVertical', 'paddingTop'] },
  { edge: Edge.Bottom, points: 11, props: ['padding', 'paddingVertical', 'paddingBottom'] },
];

/** What native views make of their style. */
export const setNativeStyle = (node: Node, view: View, props: Props, screen: Screen): void => {
  if (isScreen(view)) {
    node.setPositionType(PositionType.Absolute);
    node.setPosition(Edge.All, 0);
  }
  if (isModal(view)) {
    node.setPositionType(PositionType.Absolute);
    node.setWidth(screen.width);
    node.setHeight(screen.height);
  }
  if (view.name === 'AndroidTextInput') {
    for (const padding of FIELD_PADDING) {
      if (!padding.props.some((name) => name in props)) node.setPadding(padding.edge, padding.points);
    }
  }
};
