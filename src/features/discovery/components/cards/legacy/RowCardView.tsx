/*
 * Draws the row look of an instrument's card, with the same props as the square one, so that
 * CARD_LOOKS can exchange them. The frame shows the name and, when the market is closed, an icon
 * and a line that says so. The figures put price and change side by side above the chart and leave
 * them out once trading is closed. An empty chart is replaced by a text, while one still on its
 * way is left to PreviewChartView and its wave.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { MarketClosedIcon } from '#/features/instruments/components/MarketClosedIcon';
import { useStrings } from '#/localisation/useStrings';
import { getTrendTextColor } from '#/ui-kit/components/text/getTrendTextColor';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { type CardFigures, type CardFrame, getCardScale, LARGEST_TEXT } from '../cardParts';
import { PreviewChartView } from '../PreviewChartView';

/**
 * Narrower than the 128 of the card, which has padding on all sides here. PreviewChartView applies
 * the scale, so these stay unscaled.
 */
const CHART_BOX = { width: 102, height: 24, above: 1, below: 1 };
/**
 * The line about the closed market shrinks to fit its width, but not below this size.
 */
const SMALLEST_TEXT = 9;

/**
 * With the largest text, 1.5, this gives 192 by 150. The list takes the height of its row from it,
 * so the card's style has to use it too.
 */
export const getRowCardSize = () => ({ width: 128 * getCardScale(), height: 100 * getCardScale() });

/**
 * The props are spread last, so a caller can replace the defaults, as the name does with its own
 * preset.
 */
const LineView = (props: TextViewProps) => (
  <TextView preset="Body/XS" numberOfLines={1} maxFontSizeMultiplier={LARGEST_TEXT} {...props} />
);

/** The frame of an instrument's card in the older generation. */
export const RowCardView = ({ name, marketStatus, testID, children }: PropsWithChildren<CardFrame>) => {
  const styles = useStyles();
  const { marketClosed } = useStrings().discoverScreen.trending.card;
  // The frame goes by marketStatus, the figures by isTradingClosed. A live card gets the two from
  // different stores, so neither part should count on the other having changed already.
  const isClosed = marketStatus === 'market-closed';
  return (
    <View testID={testID} style={styles.card}>
      <View style={styles.head}>
        {isClosed && <MarketClosedIcon size={14} />}
        {name === undefined ? (
          <View style={styles.blank} />
        ) : (
          <LineView preset="Label/SM" style={styles.name}>
            {name}
          </LineView>
        )}
      </View>
      {isClosed && (
        <LineView color="secondary" adjustsFontSizeToFit minFontSize={SMALLEST_TEXT}>
          {marketClosed}
        </LineView>
      )}
      {children}
    </View>
  );
};

/** While the market is open, the price and its change; always, how it has gone. */
export const RowCardFiguresView = ({ bid, change, isTradingClosed, points }: CardFigures) => {
  const styles = useStyles();
  const { chartLine } = useStrings().discoverScreen.trending;
  // With trading closed, the change is not drawn, and the neutral status is left to colour the
  // line of the chart.
  const status = isTradingClosed || !change ? 'neutral' : change.status;
  // The check for an empty chart needs the exact 0: undefined points must go on to
  // PreviewChartView, which draws the wave for them in the waiting colour. Past that check, points
  // that exist hold at least one value, so the colour need only ask whether they are there.
  return (
    <>
      {!isTradingClosed && (
        <View style={styles.figures}>
          {bid === undefined ? (
            <View style={styles.blank} />
          ) : (
            <>
              <NumberView
                value={bid}
                numberOfLines={1}
                maxFontSizeMultiplier={LARGEST_TEXT}
                style={styles.price}
              />
              <TrendingTextView
                value={change?.percent}
                status={status}
                maxFontSizeMultiplier={LARGEST_TEXT}
                textStyles={styles.percent}
              />
            </>
          )}
        </View>
      )}
      {points?.length === 0 ? (
        <LineView color="secondary">{chartLine.placeholder}</LineView>
      ) : (
        <PreviewChartView
          points={points}
          color={points ? getTrendTextColor({ theme: styles.theme, status }) : styles.waiting}
          box={CHART_BOX}
        />
      )}
    </>
  );
};

/**
 * The theme is returned as well because the colour of the trend is worked out from it. Blank and
 * price share a row of fixed height, 18 at scale 1 and 27 at 1.5, so the chart stays put when the
 * first bid replaces the blank.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, stroke, typeface } = theme;
  const scale = getCardScale();
  return {
    theme,
    waiting: colors.text.disabled,
    card: {
      ...getRowCardSize(),
      justifyContent: 'space-between',
      padding: spacing[12],
      borderRadius: radius.sm,
      borderWidth: stroke.xs,
      borderColor: colors.stroke.secondary,
      backgroundColor: colors.surface.primary,
    },
    head: { flexDirection: 'row', alignItems: 'center' },
    name: { flexShrink: 1 },
    figures: {
      height: 18 * scale,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: spacing[4],
    },
    price: { ...typeface.body.xs, flexShrink: 1 },
    percent: { fontVariant: ['tabular-nums'] },
    blank: {
      width: '60%',
      height: 14 * scale,
      borderRadius: radius.xs,
      backgroundColor: colors.surface.tonal.default,
    },
  };
});
