/*
 * Shows progress bars of both kits side by side with fixed, stepped and animated values. One
 * number in the page's state drives the first bar and the whole row of types, so a single button
 * moves them together. The animated sample goes another way: it hands the bar a shared value that
 * changes without rendering the page. The remaining bars have constant values, chosen to show one
 * property each.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { Base2xBarChart } from '#/legacy-ui/components/bars/Base2xBarChart';
import { BaseProgressBar } from '#/legacy-ui/components/bars/BaseProgressBar';
import type { ProgressBarType } from '#/legacy-ui/components/bars/barStyles';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { ProgressBarView } from '#/ui-kit/components/progress/ProgressBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { Row, Sample, Section } from '../Sections';

/**
 * The type also serves as the sample's key, its name and the bar's testID, so an entry must not
 * appear twice.
 */
const TYPES: ProgressBarType[] = ['primary', 'success', 'warning', 'error', 'hidden'];

/**
 * Two finished steps, one begun and one untouched, so that full, partial and empty bars stand next
 * to each other. The names are keys as well as accessibility labels and must differ.
 */
const STEPS = [
  { name: 'Country', progress: 100 },
  { name: 'Personal details', progress: 100 },
  { name: 'Experience', progress: 40 },
  { name: 'Documents', progress: 0 },
];

/**
 * Draws one bar per step in a row. Without a height the prop is passed as undefined, which leaves
 * the choice to ProgressBarView.
 */
const Steps = ({ height }: { height?: number }) => (
  <View style={{ flexDirection: 'row', gap: spacing[4] }}>
    {STEPS.map(({ name, progress }) => (
      <ProgressBarView key={name} progress={progress} height={height} accessibilityLabel={name} />
    ))}
  </View>
);

/** Moved by an animated value of the owner. */
const DrivenBar = () => {
  // The shared value itself is passed to the bar, not the number in it. Reading the number during
  // render would give the bar a fixed value.
  const progress = useSharedValue(0);
  useEffect(() => {
    // Runs from 0 to 100 in three seconds and back in another three. The -1 repeats it without
    // end, and true reverses every second run instead of jumping back to 0. It starts in an effect
    // because a shared value should not be written during render.
    progress.value = withRepeat(withTiming(100, { duration: 3000 }), -1, true);
  }, [progress]);
  return (
    <View style={{ flexDirection: 'row' }}>
      <ProgressBarView progress={progress} accessibilityLabel="Loading" />
    </View>
  );
};

/**
 * In the two-value bars the percentages are not added up. For buyers and sellers the second value
 * is 100, not 36: it fills the bar, and the first covers 64 of it, which leaves 36 to see.
 */
export const BarsPage = () => {
  // The button adds 30 and wraps at 130: 40, 70, 100, 0, 30, 60, 90, 120, 20 and so on. It takes
  // 13 presses to come back to 40, and the bars are also given 110 and 120 on the way.
  const [progress, setProgress] = useState(40);
  return (
    <>
      <Section title="Progress">
        <Sample name={`${progress} %`}>
          <View style={{ flexDirection: 'row' }}>
            <ProgressBarView testID="upload" progress={progress} accessibilityLabel="Upload" />
          </View>
        </Sample>
        <Row>
          <ButtonView
            size="s"
            variant="tonal"
            text="Next value"
            onPress={() => setProgress((progress + 30) % 130)}
          />
        </Row>
        <Sample name="Steps">
          <Steps />
        </Sample>
        <Sample name="Steps, 2 points high">
          <Steps height={2} />
        </Sample>
        <Sample name="Moved by an animated value">
          <DrivenBar />
        </Sample>
        <View
          style={{
            flexDirection: 'row',
            padding: spacing[16],
            backgroundColor: darkTheme.colors.surface.primary,
          }}
        >
          <ProgressBarView progress={60} themeOverride={darkTheme} accessibilityLabel="Always dark" />
        </View>
      </Section>
      <Section title="Percentages">
        {TYPES.map((type) => (
          <Sample key={type} name={type}>
            <BaseProgressBar testID={type} type={type} progress={progress} />
          </Sample>
        ))}
        <Sample name="Own colours and height">
          <BaseProgressBar progress={65} progressColor="#8F5BFF" backgroundColor="#8F5BFF33" minHeight={16} />
        </Sample>
      </Section>
      <Section title="Two percentages in one bar">
        <Sample name="30 and 60 %">
          <Base2xBarChart testID="two" progress1={30} progress2={60} />
        </Sample>
        <Sample name="60 and 30 %: the first hides the second">
          <Base2xBarChart progress1={60} progress2={30} />
        </Sample>
        <Sample name="Buyers and sellers">
          <Base2xBarChart
            progress1={64}
            progress1Color="#00A86B"
            progress2={100}
            progress2Color="#DF1D2C"
            minHeight={4}
          />
          <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
            <TextView preset="Body/XS" color="success">
              64 % buy
            </TextView>
            <TextView preset="Body/XS" color="error">
              36 % sell
            </TextView>
          </View>
        </Sample>
      </Section>
    </>
  );
};
