/*
 * Draws the bubble that explains a control: a title, a description, an optional step counter, one
 * button and a tongue. Its position comes from placeTooltip at every render, which needs the
 * bubble's own height. So the first render works with a height of 0 and stays invisible; onLayout
 * then delivers the size, and the next render shows the bubble in its final place.
 */
import { useEffect, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { EducationTooltip, Layout } from '../logic/FocusedComponent';
import { getTooltipWidth, placeTooltip } from '../logic/placeTooltip';
import { TooltipTongueComponent } from './TooltipTongueComponent';

type EducationToolTipViewProps = {
  tooltip: EducationTooltip;
  focusedLayout: Layout;
  focusedComponentPadding: number;
  /**
   * The full screen, unsafe edges included, because placeTooltip subtracts the insets itself.
   */
  screen: { width: number; height: number };
  onPressPrimary: () => void;
};

export const EducationToolTipView = ({
  tooltip,
  focusedLayout,
  focusedComponentPadding,
  screen,
  onPressPrimary,
}: EducationToolTipViewProps) => {
  const styles = useStyles();
  const { top, bottom } = useSafeAreaInsets();
  const [size, onLayout] = useComponentSize();
  // The width is computed, not measured, so text wraps the same way before and after measuring. On
  // a screen 390 wide it is 256 at font scale 1, and 374 at 1.5, where 384 would leave no margin.
  const width = getTooltipWidth(screen.width, getFontScale());
  const place = placeTooltip({
    target: focusedLayout,
    padding: focusedComponentPadding,
    tooltip,
    size: { width, height: size?.height ?? 0 },
    screen: { ...screen, top, bottom },
    isRTL,
  });
  const { strings, testId, currentStep, totalSteps } = tooltip;
  // With the testId "tip" the title becomes "tip.title"; without a testId the parts get none
  // either.
  const nameOf = (part: string) => testId && `${testId}.${part}`;
  const button = useRef<ViewInstance>(null);
  // Runs on mount only, so a bubble that follows its moving control does not pull the focus back
  // at each render.
  useEffect(() => button.current?.focus(), []);
  return (
    <View
      testID={testId}
      onLayout={onLayout}
      style={[styles.body, { left: place.left, top: place.top, width }, !size && styles.unmeasured]}
    >
      <TextView testID={nameOf('title')} preset="Label/SM" accessibilityRole="header">
        {strings.title}
      </TextView>
      <TextView testID={nameOf('description')} preset="Body/SM" color="secondary">
        {strings.description}
      </TextView>
      <View style={styles.row}>
        {!!currentStep && !!totalSteps && (
          <TextView preset="Body/XS">
            {currentStep}
            <TextView preset="Body/XS" color="secondary">
              /{totalSteps}
            </TextView>
          </TextView>
        )}
        <ButtonView
          {...({ ref: button } as object)}
          testID={nameOf('dismiss')}
          size="xs"
          text={strings.dismissButton}
          onPress={onPressPrimary}
          style={styles.button}
        />
      </View>
      <TooltipTongueComponent
        side={place.side}
        offset={place.tongueLeft - styles.body.borderWidth}
        color={styles.body.backgroundColor}
        edgeColor={styles.body.borderColor}
        testID={nameOf('tongue')}
      />
    </View>
  );
};

/**
 * The tongue takes its colours from body and subtracts body's border width, since an absolute
 * child is placed from inside the border while tongueLeft counts from the outer edge.
 */
const useStyles = makeStyles(({ theme: { colors, dark, radius, spacing, stroke } }) => ({
  body: {
    position: 'absolute',
    gap: spacing[8],
    padding: spacing[12],
    borderRadius: radius.sm,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    // The shade turns everything else as dark as the screen is in the dark theme.
    backgroundColor: dark ? colors.surface.secondary : colors.surface.primary,
    direction: isRTL ? 'rtl' : 'ltr',
  },
  unmeasured: { opacity: 0 },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: spacing[8] },
  button: { marginStart: 'auto' },
}));
