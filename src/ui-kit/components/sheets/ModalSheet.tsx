import BottomSheet, { type BottomSheetHandleProps, type BottomSheetProps } from '@gorhom/bottom-sheet';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Easing, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { BackdropView } from './BackdropView';
import { SheetContentView } from './SheetContentView';
import { TouchShieldView } from './TouchShieldView';

/** What callers may set on the library's sheet. */
export type SheetOptions = Partial<Omit<BottomSheetProps, 'children' | 'backdropComponent' | 'onClose'>>;

type ModalSheetProps = {
  visible: boolean;
  onClose: () => void;
  onDismiss?: () => void;
  /** Called when the sheet has gone, by any means. */
  onGone: () => void;
  isLocked: boolean;
  isShielded: boolean;
  label?: string;
  testID?: string;
  /** The children scroll by themselves, so they have no height to size the sheet by. */
  scrollable: boolean;
  lift: number;
  color?: string;
  options: SheetOptions;
  contentStyle: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** By then the sheet has gone, even when a finger held it while its owner closed it. */
const LONGEST_EXIT_MS = 1000;

/** Nobody closes a sheet with a finger so soon. Word that it has gone is then from before it opened again. */
const SHORTEST_SWIPE_MS = 100;

const MOTION = { duration: 300, easing: Easing.out(Easing.cubic) };

type PartStyles = { style?: StyleProp<ViewStyle>; indicatorStyle?: StyleProp<ViewStyle> };

// The library's own two speak English to screen readers.
const Handle = ({ style, indicatorStyle }: BottomSheetHandleProps & PartStyles) => (
  <View aria-hidden style={style}>
    <View style={indicatorStyle} />
  </View>
);
const Background = ({ style }: PartStyles) => <View style={style} />;

/** A sheet over the whole screen. It is its owner who decides whether it is visible. */
export const ModalSheet = (props: ModalSheetProps) => {
  const {
    visible,
    isLocked,
    isShielded,
    label,
    testID,
    scrollable,
    lift,
    color,
    options,
    contentStyle,
    children,
  } = props;
  const styles = useStyles();
  const sheet = useRef<BottomSheet>(null);
  // The library takes a later change for a new place of the sheet, and warns of it on phones.
  const [animateOnMount] = useState(options.animateOnMount);
  /** Below 0 while the sheet is down. */
  const index = useSharedValue(-1);
  const latest = useRef(props);
  latest.current = props;
  const hasUserClosed = useRef(false);
  const hasGone = useRef(false);
  const openedAt = useRef(0);
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  // When the window changes, the library moves the sheet to its new place, but never to 0.
  // Needed until @gorhom/bottom-sheet can do so: its `setToPosition` passes over 0.
  const mostHeight = height - top - lift - 1;

  // Its owner hears of it once, however fast the sheet goes or the user taps.
  const tellOwner = useCallback(() => {
    if (hasUserClosed.current) return;
    hasUserClosed.current = true;
    latest.current.onClose();
  }, []);

  const close = useCallback(() => {
    if (latest.current.isLocked) return;
    Keyboard.dismiss();
    sheet.current?.close();
    tellOwner();
  }, [tellOwner]);

  const handleGone = useCallback(() => {
    const { visible: isStillWanted, onClose, onDismiss, onGone } = latest.current;
    const isOldNews =
      isStillWanted && !hasUserClosed.current && performance.now() - openedAt.current < SHORTEST_SWIPE_MS;
    if (hasGone.current || isOldNews) return;
    hasGone.current = true;
    if (isStillWanted) tellOwner();
    if (onDismiss !== onClose) onDismiss?.();
    onGone();
  }, [tellOwner]);

  useEffect(() => {
    if (visible) {
      // It may be on its way out.
      hasUserClosed.current = false;
      openedAt.current = performance.now();
      sheet.current?.snapToIndex(latest.current.options.index ?? 0);
      return undefined;
    }
    if (index.get() === -1) {
      handleGone();
      return undefined;
    }
    sheet.current?.close();
    const rescue = setTimeout(handleGone, LONGEST_EXIT_MS);
    return () => clearTimeout(rescue);
  }, [visible, index, handleGone]);

  return (
    <ModalLayer isOpen={visible} onEscape={close} label={label}>
      <BackdropView
        animatedIndex={index}
        onPress={close}
        bottomFillColor={color ?? styles.color}
        bottomFillHeight={lift}
      />
      <BottomSheet
        enablePanDownToClose={!isLocked}
        animationConfigs={MOTION}
        accessible={false}
        accessibilityRole={null}
        accessibilityLabel={null}
        handleComponent={Handle}
        backgroundComponent={Background}
        {...options}
        animateOnMount={animateOnMount}
        ref={sheet}
        animatedIndex={index}
        maxDynamicContentSize={Math.min(options.maxDynamicContentSize ?? mostHeight, mostHeight)}
        // The keyboard lifts the sheet no higher than this.
        topInset={top}
        bottomInset={lift}
        handleStyle={[styles.handle, options.handleStyle]}
        handleIndicatorStyle={styles.indicator}
        backgroundStyle={[styles.background, options.backgroundStyle, color && { backgroundColor: color }]}
        onClose={handleGone}
        containerStyle={styles.container}
      >
        <SheetContentView testID={testID} scrollable={scrollable} style={contentStyle}>
          {children}
        </SheetContentView>
      </BottomSheet>
      {visible && isShielded && <TouchShieldView />}
    </ModalLayer>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  color: colors.surface.primary,
  handle: { paddingTop: spacing[8], paddingBottom: spacing[16] },
  indicator: {
    alignSelf: 'center',
    width: 48,
    height: 4,
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.bold,
  },
  background: {
    borderTopStartRadius: radius.lg,
    borderTopEndRadius: radius.lg,
    backgroundColor: colors.surface.primary,
  },
  container: { position: 'relative' },
}));
