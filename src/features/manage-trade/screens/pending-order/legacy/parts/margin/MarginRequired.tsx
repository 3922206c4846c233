/*
 * Shows the margin that a pending order needs, its share of the free margin as text and as a bar,
 * and the free margin itself, with a warning and a way to add funds when there is too little. The
 * model is handed down to small observers, so that a changed figure redraws only the parts that
 * read it. The required margin, the bar and the warning all go through getMargin, which gives
 * undefined without a size or a full margin, so they agree on when nothing is known.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarginRequiredModal } from '#/features/order-entry/components/margin-required/MarginRequiredModal';
import { BaseProgressBar } from '#/legacy-ui/components/sections/BaseProgressBar';
import { Section } from '#/legacy-ui/components/sections/Section';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Appearing } from '#/platform/animation/Appearing';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { ManagePendingOrderViewModel } from '../../../../../view-models/order/ManagePendingOrderViewModel';
import { marginTestIds } from './marginTestIds';
import { useRateState } from './useRateState';

type ModelProps = { model: ManagePendingOrderViewModel };

/**
 * A long figure stays on one line and shrinks for it, down to 70% of its font size at the least.
 */
const ONE_LINE = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.7 };

const UNKNOWN = '-';

/** Nothing while it cannot be worked out. Without a size the model gives the figures of the smallest one. */
const getMargin = ({ lotsValue, margin }: ModelProps['model']) =>
  lotsValue && margin.fullMargin !== undefined ? margin : undefined;

/** With its share of the free margin, as in "$250.00 (25.00%)". */
const getMarginText = (model: ModelProps['model']) => {
  const margin = getMargin(model);
  // A size of 0 counts as no size, so it gives the dash just as an empty field does.
  if (!margin) return UNKNOWN;
  const { numericFormatterStore } = model;
  // A margin that comes without a percentage is shown with a share of 0 instead of failing in the
  // formatter.
  const { marginInPercentage: value = '0' } = margin;
  // When the margin is too low, the share is replaced by a dash, as in "$250.00 (-%)". Otherwise
  // it is formatted with its unit, and hidden if the user masks amounts.
  const share = margin.isLowMargin
    ? '-%'
    : numericFormatterStore.formatNumber({
        value,
        shouldShowUnit: true,
        isMasking: numericFormatterStore.isMasked,
      });
  return `${margin.margin} (${share})`;
};

/**
 * Shows the margin, or a notice in its place once useRateState reports the rate as missing. While
 * the rate is only awaited, the figure keeps its place and reads as a dash if there is no margin
 * yet.
 */
const RequiredMargin = observer(({ model }: ModelProps) => {
  const styles = useStyles();
  const { noConversionRate } = useStrings().tradingScreen.orderEntry.marginRequired;
  return useRateState(model) === 'missing' ? (
    <TextView
      testID={marginTestIds.noConversionText}
      preset="Body/XS"
      color="secondary"
      align="right"
      style={styles.notice}
    >
      {noConversionRate}
    </TextView>
  ) : (
    <NumberView
      {...ONE_LINE}
      testID={marginTestIds.value}
      value={getMarginText(model)}
      style={[styles.figure, getMargin(model)?.isLowMargin && styles.error]}
    />
  );
});

/**
 * Draws the share on a scale up to 100, so a percentage of "25" becomes a progress of 25.
 */
const ShareBar = observer(({ model }: ModelProps) => {
  const styles = useStyles();
  const { name } = useStrings().tradingScreen.orderEntry.marginRequired;
  // Without a known margin both are undefined, which leaves the bar at 0 and in its usual colour.
  const { isLowMargin, marginInPercentage } = getMargin(model) ?? {};
  // With the size and the price in their fields, the share would tell the free margin.
  const share = model.numericFormatterStore.isMasked ? 0 : Number(marginInPercentage ?? 0);
  // The test for a low margin comes before the share, so the bar is full and in the warning colour
  // even while amounts are masked.
  return (
    <BaseProgressBar
      testID={marginTestIds.progressBar}
      accessibilityLabel={name}
      progress={isLowMargin ? 100 : share}
      height={8}
      color={isLowMargin ? styles.lowColor : styles.barColor}
      unfilledColor={styles.trackColor}
    />
  );
});

/**
 * Does not go through getMargin, because the free margin is known without a size. The test is for
 * undefined, so a free margin of 0 still shows as an amount and not as a dash.
 */
const FreeMargin = observer(({ model: { marginDetails } }: ModelProps) => (
  <NumberView
    {...ONE_LINE}
    testID={marginTestIds.freeMargin}
    value={marginDetails.freeMargin === undefined ? UNKNOWN : marginDetails.availableMargin}
    style={useStyles().figure}
  />
));

/** Reports count it with the deposits of the profile's drawer. */
const addFunds = ({ marginDetails }: ModelProps['model']) =>
  marginDetails.onAddFundsPress('Deposit', 'Profile Drawer');

/**
 * Comparing with true turns an unknown margin into a plain false, so the warning stays hidden
 * while the size is being cleared or the margin is not yet worked out.
 */
const LowMarginWarning = observer(({ model }: ModelProps) => {
  const { button, description, title } = useStrings().tradingScreen.orderEntry.BaseCard;
  return (
    <Appearing isShown={getMargin(model)?.isLowMargin === true}>
      <NotEnoughMarginErrorView
        isCompact
        testID={marginTestIds.lowMargin}
        label={title}
        description={description}
        addFundsLabel={button}
        onAddFundsPress={() => addFunds(model)}
      />
    </Appearing>
  );
});

/** Draws again with every key in the fields for size and price, and nothing else with it. */
const Explanation = observer(({ model }: ModelProps) => (
  <MarginRequiredModal
    marginDetailsViewModel={model.marginDetails}
    lots={model.lotsValue}
    tradeSide={model.side}
    price={model.entryPrice}
    isAtMarginPrice
    testID={marginTestIds.marginRequiredModal.name}
    onAddFunds={() => addFunds(model)}
  />
));

/** What the order will take of the account's free margin, and the way to more when that is too little. */
export const MarginRequired = ({ model }: ModelProps) => {
  // This component is no observer. A figure of the model that is read directly here would not
  // follow its changes, so it has to be read in one of the observers above.
  const styles = useStyles();
  const { freeMargin, name } = useStrings().tradingScreen.orderEntry.marginRequired;
  return (
    <View style={styles.block}>
      <View testID={marginTestIds.marginContainer} style={styles.card}>
        <Section
          testID={marginTestIds.header}
          title={name}
          onTooltipPress={model.marginDetails.onTooltipPress}
          containerStyle={styles.heading}
          headerContainerStyle={styles.wrapping}
          sibling={<RequiredMargin model={model} />}
        />
        <ShareBar model={model} />
        <View style={styles.row}>
          <TextView preset="Body/SM" color="secondary" style={styles.label}>
            {freeMargin}
          </TextView>
          <FreeMargin model={model} />
        </View>
      </View>
      <LowMarginWarning model={model} />
      <Explanation model={model} />
    </View>
  );
};

/**
 * The three colours are values for the props of the progress bar, while the other entries are
 * styles. The error style comes after the figure style where they are combined, so its colour
 * wins.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, radius, stroke } }) =>
    ({
      barColor: colors.product.border.primary,
      lowColor: colors.product.brand.destructive,
      trackColor: colors.product.button.secondary.default,
      block: { gap: 8 },
      card: {
        gap: 12,
        padding: 16,
        borderWidth: stroke.xs,
        borderColor: colors.product.stroke.primary,
        borderRadius: radius.sm,
      },
      heading: { width: '100%' },
      // A long figure goes below the title before it breaks the title's words.
      wrapping: { flexWrap: 'wrap' },
      row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
      label: { flexShrink: 1 },
      // Its label makes room before it shrinks.
      figure: { maxWidth: '70%', marginStart: 'auto', textAlign: 'right' },
      notice: { flexShrink: 1, marginStart: 'auto' },
      error: { color: colors.product.text.error },
    }) as const,
);
