/*
 * Draws a sheet at the bottom of a modal layer, with a faint shade and an unseen press target
 * behind it that are there only while the sheet is showing. `isShowing` drives both directions:
 * when it turns false the shade fades out, the press target goes, and the motion hook slides the
 * panel down. The backdrop, the button and Escape all end in `onDismiss`, which only asks. The
 * tree can drop the sheet once the hook calls `onGone`, at the end of the slide.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { BaseButton } from '../buttons/BaseButton';
import { SheetBodyView } from './SheetBodyView';
import { useSheetMotion } from './useSheetMotion';

type BottomSheetModalViewProps = {
  isShowing: boolean;
  /** The user wants the sheet closed. */
  onDismiss: () => void;
  /** The sheet can be taken out of the tree. */
  onGone: () => void;
  /**
   * In milliseconds. The shade fades in over the same time as the panel slides up.
   */
  slideInDuration: number;
  slideOutDuration: number;
  children?: ReactNode;
  buttonText?: string;
  contentStyle?: StyleProp<ViewStyle>;
  label?: string;
  testID: string;
};

const ignore = () => {};

/** A sheet from when it comes in until it has gone. */
export const BottomSheetModalView = ({
  isShowing,
  onDismiss,
  onGone,
  slideInDuration,
  slideOutDuration,
  children,
  buttonText,
  contentStyle,
  label,
  testID,
}: BottomSheetModalViewProps) => {
  const { styles } = useTheme(stylesCreator);
  // The top inset pads the screen, so a tall sheet stops below the status bar. The bottom one
  // becomes a spacer inside the panel, so the panel's background still reaches the edge of the
  // screen.
  const { top, bottom } = useSafeAreaInsets();
  // The duration follows the direction: with 300 in and 50 out, the draw that turns `isShowing`
  // false already hands over 50, which the hook reads when it starts the slide. The gesture is
  // switched off and not attached here, so `onSwipe` has nothing to do.
  const { sheetStyle } = useSheetMotion({
    isShowing,
    durationMs: isShowing ? slideInDuration : slideOutDuration,
    isSwipeable: false,
    onSwipe: ignore,
    onGone,
  });
  // With an empty `testID` the `&&` passes the empty string on instead of making a bare
  // `.pressable`. With `expired` the backdrop gets `expired.pressable`.
  const idOf = (part: string) => testProps(testID && `${testID}.${part}`);

  return (
    <ModalLayer isOpen={isShowing} onEscape={onDismiss} label={label}>
      <View {...testProps(testID)} style={[styles.screen, { paddingTop: top }]}>
        {isShowing && (
          <>
            <Animated.View
              entering={FadeIn.duration(slideInDuration)}
              exiting={FadeOut.duration(slideOutDuration)}
              style={styles.shade}
            />
            <Pressable
              {...idOf('pressable')}
              aria-hidden
              tabIndex={-1}
              onPress={onDismiss}
              style={StyleSheet.absoluteFill}
            />
          </>
        )}
        <Animated.View style={[styles.place, sheetStyle]}>
          <View {...idOf('contentWrapper')} style={[styles.panel, contentStyle]}>
            <SheetBodyView>{children}</SheetBodyView>
            {!!buttonText && (
              <BaseButton
                testID={testID && `${testID}.button`}
                buttonType="Primary"
                buttonSize="Large"
                text={buttonText}
                onPress={onDismiss}
              />
            )}
            <View style={{ height: bottom }} />
          </View>
        </Animated.View>
      </View>
    </ModalLayer>
  );
};

/**
 * The `10` behind the shade's colour is a hex alpha, 16 of 255 or about 6%, so `backgroundModal`
 * has to be a six-digit hex colour. `place` and `panel` both shrink, so content that is too high
 * scrolls in the body instead of pushing the panel out at the top.
 */
const stylesCreator = ({ colors: { product }, darkColors }: LegacyTheme) =>
  ({
    screen: { flex: 1, justifyContent: 'flex-end' },
    shade: { ...StyleSheet.absoluteFill, backgroundColor: `${darkColors.backgroundModal}10` },
    place: { flexShrink: 1 },
    panel: {
      flexShrink: 1,
      padding: 24,
      borderTopStartRadius: 12,
      borderTopEndRadius: 12,
      backgroundColor: product.background.base,
      // Screens of the dark theme have the same colour, and the shade is faint.
      boxShadow: `0 0 0 1px ${product.stroke.primarySoft}`,
    },
  }) as const;
