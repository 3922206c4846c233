import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import {
  Keyboard,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { loadLater } from '#/platform/loading/loadLater';
import { announceSheet } from '#/platform/modals/backHandlers';
import { useOverlay } from '#/ui-kit/useOverlay';
import type { ButtonViewProps } from '../buttons/ButtonView';
import type { TextViewProps } from '../text/TextView';
import type { TextPreset } from '../text/textStyles';
import type { SheetOptions } from './ModalSheet';

// The library behind it is large, so it comes with the first sheet that opens.
const SheetView = loadLater(async () => (await import('./SheetView')).SheetView);

export type SheetInformation = {
  isBanner?: boolean;
  label: string;
  /** For a banner only. */
  labelTextStyle?: StyleProp<TextStyle>;
  onPress?: () => void;
  selected?: boolean;
  disabled?: boolean;
};

export type BottomSheetViewProps = SheetOptions & {
  visible: boolean;
  /** The user closed the sheet. */
  onClose: () => void;
  /** The sheet has gone away. */
  onDismiss?: () => void;
  /** The user cannot close the sheet: not by a swipe, a tap beside it, Escape or the back button. */
  isLocked?: boolean;
  /** Neither the sheet nor its backdrop takes a touch until it has been open for a moment without one. */
  isShielded?: boolean;
  testID?: string;
  /** Names a sheet that has no title in its header. */
  accessibilityLabel?: string;
  headerTitle?: string;
  headerTitlePreset?: TextPreset;
  headerTitleStyle?: StyleProp<TextStyle>;
  headerTitleProps?: TextViewProps;
  headerSubTitle?: string;
  headerSubTitlePreset?: TextPreset;
  headerSubTitleStyle?: StyleProp<TextStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  renderHeaderLeft?: () => ReactNode;
  renderHeaderRight?: () => ReactNode;
  renderHeaderBelow?: () => ReactNode;
  children?: ReactNode;
  /** For a sheet that does not scroll. */
  contentStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** What the footer says above its buttons. */
  info?: SheetInformation;
  primaryButton?: ButtonViewProps;
  secondaryButton?: ButtonViewProps;
  /** The content scrolls under a pinned header and footer. It is drawn with `SheetScrollView` or `SheetList`. */
  scrollable?: boolean;
  /** A scrolling sheet is lifted by the bottom inset instead of its footer. */
  disableScrollableInsetLift?: boolean;
  onHeaderLayout?: (event: LayoutChangeEvent) => void;
  onFooterLayout?: (event: LayoutChangeEvent) => void;
  modalBackgroundColor?: string;
};

const LEAVING = { visible: false, onClose: () => {}, onDismiss: undefined };

/**
 * A sheet that slides up over everything, into the overlay host. Its owner opens it with `visible` and closes it in
 * `onClose`. When the owner goes away, an open sheet still slides out.
 */
export const BottomSheetView = (props: BottomSheetViewProps) => {
  const { visible, isLocked, onClose, onDismiss } = props;
  const draw = useOverlay(SheetView, props, LEAVING, () => {
    if (isLocked) return;
    onClose();
    if (onDismiss !== onClose) onDismiss?.();
  });
  const wasVisible = useRef(false);
  useLayoutEffect(() => (visible ? announceSheet() : undefined), [visible]);
  useEffect(() => {
    // One that is mounted closed, as the app's own are some time after its start, leaves the user typing.
    if (visible !== wasVisible.current) Keyboard.dismiss();
    wasVisible.current = visible;
    if (!visible) return undefined;
    const presenting = setTimeout(draw);
    return () => clearTimeout(presenting);
  }, [visible, draw]);
  return null;
};
