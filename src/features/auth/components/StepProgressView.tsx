/*
 * A row of bars shows how far the user has come: passed steps are full, later ones empty, and the
 * current one is filled by a percentage or by a timed animation. Colours and sizes come from the
 * kit's progress bar presets.
 */
import { View } from 'react-native';
import { Filling, type FillingTime } from '#/platform/animation/Filling';
import { Transitioning } from '#/platform/animation/Transitioning';
import { clampPercentage, getPresetStyles } from '#/ui-kit/components/progress/progressBarStyles';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export type StepProgress = {
  countOfSteps?: number;
  /** Counted from 1. */
  currentStep?: number;
  /** In percent, or the time in which the step fills by itself. */
  currentStepProgress?: number | FillingTime;
};

const HEIGHT = 2;
/**
 * Used when no progress is given, so that the current bar shows a beginning. An explicit 0 stays
 * 0.
 */
const JUST_BEGUN = 10;

/** A bar for each step. They look like the kit's, which would bring the animation library to the first page. */
export const StepProgressView = ({
  countOfSteps = 0,
  currentStep = 0,
  currentStepProgress = JUST_BEGUN,
  theme,
  testID,
}: StepProgress & { theme: UIKitTheme; testID: string }) => {
  const { trackStyle, fillStyle } = getPresetStyles(theme, 'default', HEIGHT);
  const steps = Array.from({ length: countOfSteps }, (_, index) => index + 1);
  return (
    <View style={{ flexDirection: 'row', gap: theme.spacing[4] }}>
      {steps.map((step) => {
        // With four steps and currentStep 2 this gives 100, 10, 0, 0. A currentStep of 0 leaves
        // all bars empty, and 5 fills them all.
        const progress = step === currentStep ? currentStepProgress : step < currentStep ? 100 : 0;
        // A timed filling has no number to announce, so aria-valuenow is left out for it.
        const isNumber = typeof progress === 'number';
        return (
          <View
            key={step}
            testID={`${testID}.${step}`}
            accessibilityRole="progressbar"
            aria-valuemin={0}
            aria-valuemax={100}
            aria-valuenow={isNumber ? Math.round(clampPercentage(progress)) : undefined}
            style={trackStyle}
          >
            {isNumber ? (
              <Transitioning
                property="width"
                style={[fillStyle, { width: `${clampPercentage(progress)}%` }]}
              />
            ) : (
              <Filling {...progress} style={fillStyle} />
            )}
          </View>
        );
      })}
    </View>
  );
};
