/*
 * Shows the slider for the lots, its error message and a row of three figures, all fed by one
 * model. A drag goes to the model's handler, and the slider's value, the formatted lots and the
 * margin come back from it. Each part observes what it reads, and the figures get functions, so
 * moving the slider redraws the parts that changed and not the whole block. Too little margin
 * shows in two places at once: the slider's track and the available margin. While there are no
 * formatted lots, a dash stands for them.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FieldMessageView } from '#/features/order-entry/components/FieldMessageView';
import { NumericSliderView } from '#/features/order-entry/components/size/NumericSliderView';
import type { LotsMarginViewModel } from '#/features/trading/view-models/LotsMarginViewModel';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartLabelValueView } from './ChartLabelValueView';
import { chartFullScreenTestIds } from './chartFullScreenTestIds';

const testIds = chartFullScreenTestIds.lotsAndMargin;
/**
 * Shared by the slider and the error, so that the message starts under the end of the track.
 */
const SLIDER_INSET = 32;

type Props = { viewModel: LotsMarginViewModel };

/**
 * Holds no value of its own: range, step and position all come from the model, so the thumb shows
 * what the model made of the drag. The formatted lots are given to screen readers in place of the
 * bare number.
 */
const LotsSlider = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  // The active track takes the negative colour while the margin is insufficient and the brand
  // colour otherwise.
  const { brand, negative } = styles.colors.surface;
  return (
    <View style={styles.slider}>
      <NumericSliderView
        testID={testIds.slider}
        accessibilityLabel={viewModel.lotsLabel}
        accessibilityValueText={viewModel.formattedLots}
        minValue={viewModel.minSliderValue}
        maxValue={viewModel.maxSliderValue}
        value={viewModel.lotsValue}
        disabled={viewModel.isSliderDisabled}
        isThumbHidden={viewModel.isSliderThumbHidden}
        stepSize={viewModel.sliderStepSize}
        normalizerValue={viewModel.normalizerValue}
        onValueChange={viewModel.onSliderValueChange}
        activeTrackColor={viewModel.isInsufficientMargin ? negative.default : brand.default}
      />
    </View>
  );
});

/**
 * The message is taken out of the model in the parameters, which still happens during the observed
 * render, so a new error redraws this part. The view is there without a message too, and its top
 * margin stays.
 */
const LotsError = observer(({ viewModel: { errorMessage } }: Props) => (
  <View style={useStyles().error}>
    <FieldMessageView testID={testIds.error} message={errorMessage} />
  </View>
));

/**
 * One flag turns the figure into a way to add funds. With too little margin the value becomes a
 * button, takes the error colour and gets a framed plus; otherwise the handler is undefined and
 * the row is plain. The plus carries the accessibility label, since the number alone does not say
 * what a tap does.
 */
const AvailableMargin = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  const { orderEntryScreen, portfolioScreen } = useStrings();
  const { isInsufficientMargin } = viewModel;
  // Text and icon share this colour, and the frame around the plus takes the same one from the
  // styles.
  const color = styles.colors.text.error;
  return (
    <ChartLabelValueView
      testID={testIds.availableMargin}
      label={portfolioScreen.marginDetailView.availableMarginTitle}
      value={() => viewModel.availableMargin}
      onValuePress={isInsufficientMargin ? viewModel.onAddFundsPress : undefined}
      containerStyle={styles.atEnd}
      valueStyle={isInsufficientMargin && { color }}
      valueChildren={
        isInsufficientMargin && (
          <View style={styles.plus}>
            <IconView
              icon="Plus"
              size={12}
              tint={color}
              accessibilityLabel={orderEntryScreen.margin.addFunds}
            />
          </View>
        )
      }
    />
  );
});

/** The size of the next order, and what it takes of the margin. */
export const LotsAndMarginComponent = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  // The label of this figure can be tapped, not its value, and the help icon beside the label
  // marks it.
  const { marginRequired } = useStrings().instrumentScreen.margin;
  return (
    <View testID={testIds.view}>
      <LotsSlider viewModel={viewModel} />
      <LotsError viewModel={viewModel} />
      <View style={styles.figures}>
        <ChartLabelValueView
          testID={testIds.lots}
          label={viewModel.lotsLabel}
          value={() => viewModel.formattedLots ?? '-'}
        />
        <ChartLabelValueView
          testID={testIds.marginRequired}
          label={marginRequired}
          labelChildren={<IconView icon="Help" size={12} tint={styles.colors.icon.secondary} />}
          onLabelPress={viewModel.onMarginRequiredLabelPress}
          value={() => viewModel.marginRequiredValue}
        />
        <AvailableMargin viewModel={viewModel} />
      </View>
    </View>
  );
});

/**
 * The colours are handed on with the styles because icons and the slider take a colour as a prop,
 * not as a style.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  colors,
  // A finger may miss the slider by this much, and must not hit it on the buttons above.
  slider: { marginTop: spacing[24], paddingHorizontal: SLIDER_INSET },
  error: { marginTop: spacing[8], paddingHorizontal: SLIDER_INSET },
  figures: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: spacing[16],
    marginTop: spacing[4],
    paddingHorizontal: spacing[16],
  },
  atEnd: { alignItems: 'flex-end' },
  plus: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 16,
    height: 16,
    borderWidth: stroke.xs,
    borderColor: colors.text.error,
    borderRadius: radius.xs,
  },
}));
