/*
 * Puts the lots field, the slider and the margin details under each other, all working on one
 * size. The field writes through lotsInput, while the slider reads from lotsMarginViewModel and
 * reports through onSliderChange. The slider is an observer of its own, so that its frequent
 * changes leave the field alone.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { NumericSliderView } from '../../../components/size/NumericSliderView';
import { OrderMarginDetailsComponent } from '../../../components/size/OrderMarginDetailsComponent';
import { LotsComponent } from '../../../components/size-field/LotsComponent';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';
import { orderEntryTestIds } from '../orderEntryTestIds';

type Props = { viewModel: OrderEntryScreenViewModel };

/** Draws again when the market moves what the account can afford. */
const SliderComponent = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  // The handler is passed on without its object, so it has to work without a receiver. The limits,
  // the step and the value come from the same view model, and so belong together on each draw.
  const { lotsMarginViewModel: slider, onSliderChange } = viewModel;
  return (
    <NumericSliderView
      testID={orderEntryTestIds.lotsSlider}
      accessibilityLabel={viewModel.lotsLabel}
      accessibilityValueText={slider.formattedLots}
      minValue={slider.minSliderValue}
      maxValue={slider.maxSliderValue}
      value={slider.lotsValue}
      stepSize={slider.sliderStepSize}
      normalizerValue={slider.normalizerValue}
      disabled={slider.isSliderDisabled}
      activeTrackColor={slider.isInsufficientMargin ? styles.tooMuch : styles.affordable}
      extraWidthHorizontalPadding={styles.inset}
      onValueChange={onSliderChange}
    />
  );
});

/** How much is traded, and what of the account's money that binds. */
export const SizeComponent = observer(
  ({ viewModel, lotsInput }: Props & { lotsInput: NumericStepperViewModel }) => {
    const styles = useStyles();
    // Without a price input the price below is undefined. The flag for a market order goes along
    // with it, so the margin details need not infer the order type from the price.
    const { marginDetails, priceInput, isMarketOrderDisplayed, side } = viewModel;
    return (
      <View>
        <LotsComponent vm={lotsInput} label={viewModel.lotsLabel} placeholder={viewModel.lotsPlaceholder} />
        <View style={styles.slider}>
          <SliderComponent viewModel={viewModel} />
        </View>
        <OrderMarginDetailsComponent
          isMarketOrder={isMarketOrderDisplayed}
          side={side}
          price={priceInput?.value}
          lotsViewModel={lotsInput}
          marginDetailsViewModel={marginDetails}
        />
      </View>
    );
  },
);

/**
 * The first three are plain values for the slider's props, a number and two colours, and not style
 * objects.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  inset: spacing[32],
  affordable: colors.surface.fixed.brand.default,
  tooMuch: colors.surface.negative.default,
  // The line for messages above it is mostly empty.
  slider: { marginTop: spacing[8], marginBottom: spacing[16] },
}));
