import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { OnboardingHeaderView } from '../../components/OnboardingHeaderView';
import type { LandingCarouselItem } from '../../view-models/LandingScreenRedesignViewModel';
import { LandingPictureView } from './pictures/LandingPictureView';
import { useIsCompact } from './useIsCompact';

type LandingCarouselItemViewProps = {
  item: LandingCarouselItem;
  isActive: boolean;
  /** The page's time stands still. */
  isResting: boolean;
  countOfSteps: number;
  /** The page's size, and where the buttons begin that lie over it. Not known before the first layout. */
  frame?: { width: number; height: number; buttonsTop: number };
  onProgressComplete: () => void;
  testID: string;
};

const PAGE_MS = 4500;
/** Larger texts would run under the buttons. */
const LARGEST_TEXT = 1.3;

/** One page of the landing screen: a picture, the progress of its time, and its words. */
export const LandingCarouselItemView = ({
  item: { source, label, description, step },
  isActive,
  isResting,
  countOfSteps,
  frame,
  onProgressComplete,
  testID,
}: LandingCarouselItemViewProps) => {
  const styles = useStyles();
  const isCompact = useIsCompact();
  const [textBottom, setTextBottom] = useState<number>();
  const time = { durationMs: PAGE_MS, isPaused: isResting, onFull: onProgressComplete };
  return (
    <View testID={testID} style={StyleSheet.absoluteFill}>
      {frame && textBottom !== undefined && (
        <LandingPictureView
          picture={source}
          width={frame.width}
          height={frame.height}
          top={textBottom}
          bottom={frame.buttonsTop}
        />
      )}
      <View style={styles.content} onLayout={whenLaidOut(({ height }) => setTextBottom(height))}>
        {/* The logo is no button, and the area that turns the pages tells which one this is. */}
        <View aria-hidden>
          <OnboardingHeaderView
            testID={`${testID}.header`}
            leftIcon="Zelvarin"
            showProgressBar
            countOfSteps={countOfSteps}
            currentStep={step}
            currentStepProgress={isActive ? time : 0}
            themeOverride={darkTheme}
          />
        </View>
        <TextView
          accessibilityRole="header"
          preset={isCompact ? 'Heading/XL' : 'Heading/XXL'}
          maxFontSizeMultiplier={LARGEST_TEXT}
          style={[styles.label, isCompact && styles.compactLabel]}
        >
          {label}
        </TextView>
        <TextView
          preset={isCompact ? 'Label/SM' : 'Label/MD'}
          weight="regular"
          maxFontSizeMultiplier={LARGEST_TEXT}
          style={styles.description}
        >
          {description}
        </TextView>
      </View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  content: { paddingTop: safePaddings.paddingTop, paddingHorizontal: spacing[20] },
  label: { marginTop: spacing[32], color: darkTheme.colors.text.primary },
  compactLabel: { marginTop: spacing[16] },
  description: { marginTop: spacing[8], color: darkTheme.colors.text.secondary },
}));
