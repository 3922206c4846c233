/*
 * Draws a row of three cells for a pending order: its side as an icon, the current market price
 * and the distance from that price to the order's own. The two figures are observers of their own,
 * so a new price redraws them and not the panel, which reads only the side from the model. Cell
 * adds the caption and the dividing line to whatever it is given.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import { Exact } from '#/features/trading/logic/Exact';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ManagePendingOrderViewModel } from '../../../../../view-models/order/ManagePendingOrderViewModel';
import { statsTestIds } from './statsTestIds';

type ModelProps = { model: ManagePendingOrderViewModel };

const UNKNOWN = '-';

/** How far the market is from the price of the order as it is being edited. */
const getDistance = ({ entryPrice, marketPrice, numericFormatterStore, symbol }: ModelProps['model']) =>
  entryPrice && marketPrice
    ? numericFormatterStore.formatNumber({
        value: Exact.sub(marketPrice, entryPrice).abs().toFixed(),
        digits: getDecimalPlacesFromIncrement(symbol?.priceIncrement),
      })
    : UNKNOWN;

/**
 * The cells share the width equally, so a long figure shrinks, to 70% at the least, before it is
 * cut off.
 */
const ONE_LINE = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.7 };

/**
 * Takes the text that the model has formatted already, and a dash while there is none.
 */
const MarketPrice = observer(({ model }: ModelProps) => (
  <NumberView
    {...ONE_LINE}
    testID={statsTestIds.action.title}
    value={model.formattedMarketPrice ?? UNKNOWN}
    style={useStyles().figure}
  />
));

/**
 * The distance has no sign: a market at 1.0950 and an order at 1.1000 give 0.0050 with four
 * digits, and so they do the other way round. If either price is missing or 0, the dash is shown.
 */
const Distance = observer(({ model }: ModelProps) => (
  <NumberView
    {...ONE_LINE}
    testID={statsTestIds.distance.title}
    value={getDistance(model)}
    style={useStyles().figure}
  />
));

/**
 * The test ID belongs to the caption below the content. The content brings an ID of its own.
 */
type CellProps = PropsWithChildren<{ description: string; testID: string; isFirst?: boolean }>;

const Cell = ({ description, testID, isFirst = false, children }: CellProps) => {
  // The line is at the start of a cell and left out for the first, so three cells get two lines,
  // both between cells. Start and not left keeps this right in languages read from right to left.
  const styles = useStyles();
  return (
    <View style={[styles.cell, !isFirst && styles.divided]}>
      {children}
      <TextView testID={testID} preset="Body/XS" color="secondary" align="center">
        {description}
      </TextView>
    </View>
  );
};

/** The side of the order, the price at which it would deal now, and how far that is from its own. */
export const StatsPanel = observer(({ model }: ModelProps) => {
  const styles = useStyles();
  const { modifyOrderModal, pendingOrder } = useStrings().portfolioScreen.orders;
  const { distance, side } = modifyOrderModal.stats;
  // Picks the caption, icon, test ID and tint together. The price is captioned as the ask for a
  // buy and as the bid for a sell, since those are the prices at which each would deal.
  const { isBuy } = model;
  return (
    <View testID={statsTestIds.view} style={styles.panel}>
      <Cell isFirst description={isBuy ? side.buy : side.sell} testID={statsTestIds.side.description}>
        <IconView
          testID={isBuy ? statsTestIds.side.icon.uptrend : statsTestIds.side.icon.downtrend}
          icon={isBuy ? 'TrendUp' : 'TrendDown'}
          size={20}
          tint={isBuy ? styles.buyColor : styles.sellColor}
        />
      </Cell>
      <Cell
        description={isBuy ? pendingOrder.side.ask : pendingOrder.side.bid}
        testID={statsTestIds.action.description}
      >
        <MarketPrice model={model} />
      </Cell>
      <Cell description={distance} testID={statsTestIds.distance.description}>
        <Distance model={model} />
      </Cell>
    </View>
  );
});

/**
 * Cells in the row stretch to the same height and push their content to the bottom, so captions of
 * one line are level although the icon and the figures differ in height.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke, typeface } }) => ({
  buyColor: colors.text.positive.default,
  sellColor: colors.text.negative.default,
  panel: { flexDirection: 'row' },
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: spacing[4],
    paddingHorizontal: spacing[8],
  },
  divided: { borderStartWidth: stroke.xs, borderColor: colors.stroke.secondary },
  figure: { ...typeface.label.md, textAlign: 'center' },
}));
