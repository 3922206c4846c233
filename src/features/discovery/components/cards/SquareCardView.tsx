/*
 * Draws an instrument's card in two parts, so a new price can be drawn without its frame. The
 * frame shows the market state and the name and takes the figures as its children. The figures
 * turn bid, change and points into a price, an arrow, a percentage and a chart, with one trend
 * status behind the colours of both arrow and line. Sizes follow the card scale, and values that
 * are absent become blanks or dashes.
 */
import { memo, type PropsWithChildren } from 'react';
import { View } from 'react-native';
import { MarketOpenStateView } from '#/features/instruments/components/symbol-header/MarketOpenStateView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { getTrendTextColor } from '#/ui-kit/components/text/getTrendTextColor';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { type CardFigures, type CardFrame, getCardScale, LARGEST_TEXT } from './cardParts';
import { PreviewChartView } from './PreviewChartView';

/**
 * Measured before scaling: PreviewChartView multiplies width and height by the card scale. The
 * highest value lies at y 8 and the lowest at 45 - 10 = 35, which keeps the line off both edges.
 */
const CHART_BOX = { width: 120, height: 45, above: 8, below: 10 };
const RISING = { transform: [{ rotate: '180deg' }] };

/**
 * With the largest text, 1.5, a card is 180 by 193.5. The list takes the height of its row from
 * here and the card its own style, so both must keep using this function.
 */
export const getSquareCardSize = () => ({ width: 120 * getCardScale(), height: 129 * getCardScale() });

/** The frame of an instrument's card. */
export const SquareCardView = ({ name, marketStatus, testID, children }: PropsWithChildren<CardFrame>) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.card}>
      <View style={styles.head}>
        <MarketOpenStateView marketStatus={marketStatus} />
        {name === undefined ? (
          <View style={styles.blank} />
        ) : (
          <TextView
            preset="Label/SM"
            numberOfLines={1}
            maxFontSizeMultiplier={LARGEST_TEXT}
            style={styles.name}
          >
            {name}
          </TextView>
        )}
      </View>
      {children}
    </View>
  );
};

/** Most prices leave it as it is. */
const TrendArrow = memo(({ color, isRising }: { color: string; isRising: boolean }) => (
  <IconView icon="ArrowFilled" size={8} tint={color} style={isRising && RISING} />
));

/** The price of an instrument, its change since the last close, and how it has gone. */
export const SquareCardFiguresView = ({ bid, change, isTradingClosed, points }: CardFigures) => {
  const styles = useStyles();
  // With trading closed or no change known, no side is taken: the arrow goes away and the colour
  // is the neutral one, even if the last change was a rise.
  const status = isTradingClosed || !change ? 'neutral' : change.status;
  const color = getTrendTextColor({ theme: styles.theme, status });
  // Blanks stand for a bid that may still come; once trading is closed, a missing bid becomes
  // dashes instead. Points that are undefined or empty give the chart the waiting colour, so a
  // tick does not recolour it.
  return (
    <>
      {bid === undefined && !isTradingClosed ? (
        <View style={styles.figures}>
          <View style={styles.blank} />
          <View style={[styles.blank, styles.shortBlank]} />
        </View>
      ) : (
        <View style={styles.figures}>
          <NumberView
            value={bid ?? '- -'}
            numberOfLines={1}
            maxFontSizeMultiplier={LARGEST_TEXT}
            style={styles.price}
          />
          <View style={styles.change}>
            {status !== 'neutral' && <TrendArrow color={color} isRising={status === 'positive'} />}
            <TrendingTextView
              value={change?.percent ?? '- -%'}
              status={status}
              maxFontSizeMultiplier={LARGEST_TEXT}
              textStyles={styles.percent}
            />
          </View>
        </View>
      )}
      <PreviewChartView points={points} color={points?.length ? color : styles.waiting} box={CHART_BOX} />
    </>
  );
};

/**
 * The theme travels with the styles because getTrendTextColor needs it. Blanks and texts share the
 * fixed height of the figures, so the chart does not move when the first price arrives. At scale
 * 1, line heights of 16 and 14 leave 2 of the 32 for the gap.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, stroke, typeface } = theme;
  const scale = getCardScale();
  return {
    theme,
    waiting: colors.text.disabled,
    card: {
      ...getSquareCardSize(),
      justifyContent: 'space-between',
      paddingTop: spacing[12],
      borderRadius: radius.md,
      borderWidth: stroke.xs,
      borderColor: colors.stroke.secondary,
      backgroundColor: colors.surface.primary,
      overflow: 'hidden',
    },
    head: { gap: spacing[4], paddingHorizontal: spacing[12] },
    name: { lineHeight: 16 },
    figures: { height: 32 * scale, gap: spacing[2], paddingHorizontal: spacing[12] },
    price: { ...typeface.body.sm, lineHeight: 16 },
    change: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
    percent: { lineHeight: 14, fontVariant: ['tabular-nums'] },
    blank: {
      width: '75%',
      height: 14 * scale,
      borderRadius: radius.xs,
      backgroundColor: colors.surface.tonal.default,
    },
    shortBlank: { width: '45%' },
  };
});
