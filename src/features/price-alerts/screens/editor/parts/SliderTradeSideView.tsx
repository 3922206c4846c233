/*
 * Draws the switch between sell and buy in two passes. A hidden row with the same two words is
 * laid out first, and its width then lets the slider appear with room for them in the current
 * language. The row stays mounted, so a new layout of the words can update the width. A chosen
 * side goes to the view model, which also gives the starting side and disables the slider while it
 * is loading.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useStrings } from '#/localisation/useStrings';
import { getFontScale } from '#/platform/text/fontScale';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { CreatePriceAlertViewModel } from '../../../view-models/editor/CreatePriceAlertViewModel';
import { priceAlertScreenTestIds as testIds } from '../priceAlertScreenTestIds';

/** Chooses the side of the market that the alert watches. It is as wide as its words need. */
export const SliderTradeSideView = observer(({ viewModel }: { viewModel: CreatePriceAlertViewModel }) => {
  const styles = useStyles();
  const { buy, sell } = useStrings().tradingScreen.orderEntry.instrumentInformation.buttons;
  // No width is known before the first layout, and the slider is left out until then. The measured
  // width already contains the user's font scale, so it is divided by it and rounded up: 181 at a
  // scale of 1.5 becomes 121, where rounding down would leave too little room.
  const [words, onLayout] = useComponentSize();
  return (
    <View style={styles.area}>
      <View aria-hidden testID="sliderTradeSide.measurementRow" onLayout={onLayout} style={styles.measured}>
        {[sell, buy].map((title) => (
          <TextView key={title} preset="Label/XS" style={styles.word}>
            {title}
          </TextView>
        ))}
      </View>
      {!!words?.width && (
        <SwitchSliderView
          tabs={[
            { ...styles.titles, title: sell, colorActive: styles.sellColor, testId: testIds.sellSlider },
            { ...styles.titles, title: buy, colorActive: styles.buyColor, testId: testIds.buySlider },
          ]}
          initialValue={viewModel.initialPositionForSlider}
          onSelect={viewModel.onSelectTradeSide}
          disabled={viewModel.isLoading}
          sliderWidth={Math.ceil(words.width / getFontScale())}
        />
      )}
    </View>
  );
});

/**
 * `measured` lies outside the flow and is invisible, so it neither moves the slider nor takes
 * touches. The padding of `word` is part of the measured width and so becomes the space around
 * each title.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, fontScale }) => ({
  titles: { colorTitleActive: colors.text.fixed.inverse.primary, colorTitleInactive: colors.text.secondary },
  sellColor: colors.surface.fixed.negative.default,
  buyColor: colors.surface.fixed.positive.default,
  // The slider's own height, so that nothing below moves when it appears.
  area: { minHeight: spacing[32] * fontScale, alignItems: 'center' },
  measured: {
    position: 'absolute',
    top: 0,
    start: 0,
    flexDirection: 'row',
    opacity: 0,
    pointerEvents: 'none',
  },
  word: { paddingHorizontal: spacing[24] },
}));
