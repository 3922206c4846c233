/*
 * Draws one coach mark as a modal layer: a shade, a surface that dismisses on press, an outline
 * around the lit control, and the tooltip on top. The layer is measured first, and its size then
 * feeds both the shade and the tooltip. What happens on a press is left to the view model; this
 * code only picks the handler that suits the state.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Pressable } from '#/platform/controls/Pressable';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import {
  drawShade,
  getCornerRadius,
  getFocusedComponentPadding,
  getLitFrame,
} from '../logic/coachMarkLayout';
import { type EducationState, EducationStates as States } from '../logic/EducationStates';
import type { FocusedComponent } from '../logic/FocusedComponent';
import type { EducationViewModel } from '../view-models/EducationViewModel';
import { EducationToolTipView } from './EducationToolTipView';

type EducationOverlayViewProps = { focused: FocusedComponent; state: EducationState; vm: EducationViewModel };

const FADE_MS = 200;

/**
 * Two states have handlers of their own. All others, including any added later, fall through to
 * `onPressTooltipDismiss`.
 */
const getButtonAction = (vm: EducationViewModel, state: EducationState) => {
  if (state === States.ECONOMIC_CALENDAR_ENTRY_POINT) return vm.onEconomicCalendarEntryPointPrimaryPress;
  return state === States.ECONOMIC_CALENDAR_COACH_NAVIGATION
    ? vm.onEconomicCalendarDatePickerCoachDismiss
    : vm.onPressTooltipDismiss;
};

/** Shades all but the control, which stays as live as it is, and says beside it what it is for. */
export const EducationOverlayView = observer(({ focused, state, vm }: EducationOverlayViewProps) => {
  const { colors, opacity: shades, stroke } = useUIKitTheme();
  // There is no size until the first layout, so nothing is drawn before then. The view that
  // carries `onLayout` must therefore stay outside the `size` check, or it would never be
  // measured.
  const [size, onLayout] = useComponentSize();
  const opacity = useSharedValue(0);
  // Runs once per mount, as the shared value keeps its identity. A tip that replaces another while
  // this stays mounted does not fade in again.
  useEffect(() => {
    opacity.value = withTiming(1, { duration: FADE_MS });
  }, [opacity]);
  const appearance = useAnimatedStyle(() => ({ opacity: opacity.value }));

  const { layout, tooltip } = focused;
  const padding = getFocusedComponentPadding(state);
  // The shade and the outline both use this frame and the same corner radius, which keeps them
  // aligned. The tooltip gets the layout and the padding separately, so it must be given the same
  // padding.
  const frame = getLitFrame(focused, padding);
  const cornerRadius = getCornerRadius(state);
  // Also the tooltip's key: a new title mounts a fresh tooltip, while two tips with equal titles
  // would share one and its state.
  const { title } = tooltip.strings;
  return (
    <ModalLayer isOpen onEscape={vm.onOverrideHardwareBack} label={title}>
      <Animated.View onLayout={onLayout} style={[styles.layer, appearance]}>
        {size && (
          <>
            <Svg width={size.width} height={size.height} style={styles.shade}>
              <Path
                d={drawShade(size, frame, cornerRadius)}
                fill={shades.overlay.default}
                fillRule="evenodd"
              />
            </Svg>
            <Pressable
              aria-hidden
              tabIndex={-1}
              onPress={vm.onDismissPopOver}
              style={StyleSheet.absoluteFill}
            />
            <View
              style={[
                styles.frame,
                { left: frame.x, top: frame.y, width: frame.width, height: frame.height },
                { borderRadius: cornerRadius, borderWidth: stroke.xs, borderColor: colors.stroke.primary },
              ]}
            />
            <EducationToolTipView
              key={title}
              tooltip={tooltip}
              focusedLayout={layout}
              focusedComponentPadding={padding}
              screen={size}
              onPressPrimary={getButtonAction(vm, state)}
            />
          </>
        )}
      </Animated.View>
    </ModalLayer>
  );
});

/**
 * The outline lies above the dismissing surface, so it takes no pointer events and presses within
 * it pass through.
 */
const styles = StyleSheet.create({
  // Places are counted from the left in every layout.
  layer: { ...StyleSheet.absoluteFill, direction: 'ltr' },
  shade: { position: 'absolute' },
  frame: { position: 'absolute', pointerEvents: 'none' },
});
