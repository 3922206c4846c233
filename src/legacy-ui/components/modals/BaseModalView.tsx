/*
 * Draws a sheet at the bottom of the screen over a dimmed backdrop, with an optional header, swipe
 * handle and safe-area spacers. Backdrop, close button, escape and swipe all lead to the same
 * `close`, which asks the owner through `closeModal`. The owner answers by changing `isShowing`,
 * which `useSheetMotion` receives along with the sheet's events. The header stands outside the
 * `FailureBoundary` that wraps the children.
 */
import { type ReactNode, useCallback, useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { CloseIconSVG } from '../icons/legacyIcons';
import { ModalHeader } from './ModalHeader';
import { type SheetEvents, useSheetMotion } from './useSheetMotion';

export type BaseModalViewProps = SheetEvents & {
  isShowing: boolean;
  /** Asks the owner to close the sheet. It never closes by itself. */
  closeModal?: () => void;
  headerText?: string;
  /** Names a sheet that has no `headerText`. */
  accessibilityLabel?: string;
  hideHeader?: boolean;
  hideCloseButton?: boolean;
  /**
   * Replaces the built-in header altogether, so `hideHeader`, `hideCloseButton` and the header
   * styles then have no effect.
   */
  customHeaderComponent?: () => ReactNode;
  headerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * Swiping is off without it. `swipeIndicator` only draws the handle and does not turn swiping
   * on.
   */
  swipeDirection?: 'down';
  swipeIndicator?: boolean;
  /**
   * The top spacer lies above the sheet and limits how high it can grow. The bottom one lies
   * inside the sheet, so the sheet's background continues beneath the content. Leaving this out
   * adds neither, the same as 'none'.
   */
  safeArea?: 'top' | 'bottom' | 'both' | 'none';
  topSafeAreaStyles?: StyleProp<ViewStyle>;
  bottomSafeAreaStyles?: StyleProp<ViewStyle>;
  animationTiming?: number;
  /** Neither the sheet nor its backdrop takes a touch until it has been open for a moment without one. */
  isShielded?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
  /** The sheet can be taken out of the tree. */
  onGone: () => void;
};

const DURATION_MS = 300;

/** A sheet at the bottom of the screen, from when it comes in until it has gone. */
export const BaseModalView = ({
  isShowing,
  closeModal,
  headerText = '',
  accessibilityLabel,
  hideHeader = false,
  hideCloseButton = false,
  customHeaderComponent,
  headerStyle,
  titleStyle,
  swipeDirection,
  swipeIndicator = false,
  safeArea,
  topSafeAreaStyles,
  bottomSafeAreaStyles,
  animationTiming = DURATION_MS,
  isShielded = false,
  style,
  testID = 'baseModal',
  children,
  ...events
}: BaseModalViewProps) => {
  const { styles } = useTheme(stylesCreator);
  const { top, bottom } = useSafeAreaInsets();
  // Read at the moment of a press, so `close` can stay one unchanging function and still see the
  // current `isShowing` and call the newest `closeModal`.
  const latest = useRef({ isShowing, closeModal });
  latest.current = { isShowing, closeModal };
  const close = useCallback(() => {
    // While the sheet leaves, nothing in it answers any more.
    if (latest.current.isShowing) latest.current.closeModal?.();
  }, []);
  // The leftover props, which are the sheet events and `onGone`, go to the motion. Any prop added
  // to the type has to be destructured above or it lands here too.
  const motion = useSheetMotion({
    ...events,
    isShowing,
    durationMs: animationTiming,
    isSwipeable: swipeDirection === 'down',
    onSwipe: close,
  });

  // Without a `closeModal` the header gets no `onPress` at all. The handle covers 8 to 12 from the
  // top of the sheet, and `headerBelowHandle` moves the header from 24 down to 36 to leave more
  // room below it.
  const header = !hideHeader && (
    <ModalHeader
      testID={`${testID}.modalHeader`}
      text={headerText}
      textStyle={titleStyle}
      style={[headerStyle, swipeIndicator && styles.headerBelowHandle]}
      icon={hideCloseButton ? undefined : CloseIconSVG}
      onPress={closeModal && close}
    />
  );

  // The order sets the layers: the shade lies at the bottom and the shield on top of everything,
  // backdrop included. The passive views above the sheet ignore touches, so a press there reaches
  // the backdrop. `||` is needed for the label because `headerText` defaults to an empty string,
  // which `??` would keep.
  return (
    <ModalLayer isOpen={isShowing} onEscape={close} label={headerText || accessibilityLabel}>
      <View {...testProps(testID)} style={styles.fill}>
        <Animated.View style={[styles.shade, motion.shadeStyle]}>
          <Pressable aria-hidden tabIndex={-1} onPress={close} style={styles.fill} />
        </Animated.View>
        {(safeArea === 'top' || safeArea === 'both') && (
          <View style={[styles.passive, { height: top }, topSafeAreaStyles]} />
        )}
        <View style={[styles.passive, styles.free]} />
        <GestureDetector gesture={motion.swipe}>
          <Animated.View style={[styles.place, motion.sheetStyle]}>
            <View style={[styles.sheet, style]}>
              {customHeaderComponent ? customHeaderComponent() : header}
              <FailureBoundary>{children}</FailureBoundary>
              {(safeArea === 'bottom' || safeArea === 'both') && (
                <View style={[{ height: bottom }, bottomSafeAreaStyles]} />
              )}
            </View>
            {swipeIndicator && <View {...testProps(`${testID}.swipeIndicator`)} style={styles.handle} />}
          </Animated.View>
        </GestureDetector>
        {isShowing && isShielded && <TouchShieldView />}
      </View>
    </ModalLayer>
  );
};

/**
 * `free` takes up the spare height and so pushes the sheet down to the bottom edge. When the
 * content is too tall there is none to spare, and `flexShrink` on both `place` and `sheet` lets
 * the sheet become shorter instead of running off the screen.
 */
const stylesCreator = ({ colors: { product }, radius }: LegacyTheme) =>
  ({
    fill: { flex: 1 },
    shade: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' },
    passive: { pointerEvents: 'none' },
    free: { flexGrow: 1 },
    place: { flexShrink: 1 },
    sheet: {
      flexShrink: 1,
      padding: 24,
      borderTopStartRadius: 12,
      borderTopEndRadius: 12,
      backgroundColor: product.background.base,
    },
    handle: {
      position: 'absolute',
      top: 8,
      alignSelf: 'center',
      width: 44,
      height: 4,
      borderRadius: radius.pill,
      backgroundColor: product.surface.tonal.bold,
    },
    headerBelowHandle: { marginTop: 12 },
  }) as const;
