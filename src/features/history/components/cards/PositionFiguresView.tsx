/*
 * Draws a position's side, volume, open price and result as columns, with a thin rule on either
 * side of the volume. drawColumn sets a value over its label and drawFigure makes the textual
 * values, so the columns share one look. Open price and result get a column only when the card has
 * them.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryPositionCard } from '../../view-models/HistoryCards';
import { TradeSideIconView } from './TradeSideIconView';

/**
 * Only the ids of the side, the volume and the profit are required. Where one of the others is
 * missing, its text is drawn without a test id.
 */
type PositionFiguresViewProps = Pick<
  HistoryPositionCard,
  'isBuy' | 'sideLabel' | 'volume' | 'volumeLabel' | 'openPrice' | 'result'
> & {
  testIds: Record<'side' | 'units' | 'pl', string> &
    Partial<Record<'sideLabel' | 'unitsLabel' | 'openPrice' | 'openPriceLabel' | 'plLabel', string>>;
};

/** What a position was and has brought, each figure over its label. */
export const PositionFiguresView = ({
  isBuy,
  sideLabel,
  volume,
  volumeLabel,
  openPrice,
  result,
  testIds,
}: PositionFiguresViewProps) => {
  const styles = useStyles();
  const { openPrice: openPriceLabel } = useStrings().historyScreenRedesign.positions.card;
  // Takes a node rather than a string because the side column holds an icon where the others hold
  // text.
  const drawColumn = (value: ReactNode, label: string, labelId?: string) => (
    <View style={styles.column}>
      {value}
      <TextView testID={labelId} preset="Body/SM" color="secondary">
        {label}
      </TextView>
    </View>
  );
  // color is the name of a style below, so a new value needs a style of the same name. Without it
  // no colour is added.
  const drawFigure = (text: string, testID?: string, color?: 'gain' | 'loss') => (
    <TextView
      testID={testID}
      preset="Label/SM"
      numberOfLines={1}
      style={[styles.figure, color && styles[color]]}
    >
      {text}
    </TextView>
  );
  return (
    <View style={styles.columns}>
      {drawColumn(<TradeSideIconView testID={testIds.side} isBuy={isBuy} />, sideLabel, testIds.sideLabel)}
      <View style={styles.rule} />
      {drawColumn(drawFigure(volume, testIds.units), volumeLabel, testIds.unitsLabel)}
      <View style={styles.rule} />
      {openPrice !== undefined &&
        drawColumn(drawFigure(openPrice, testIds.openPrice), openPriceLabel, testIds.openPriceLabel)}
      {result &&
        drawColumn(drawFigure(result.profit, testIds.pl, result.color), result.label, testIds.plLabel)}
    </View>
  );
};

/**
 * The lineHeight of 20 in figure equals the size of the side icon, so the values are equally high
 * and the labels below them line up. rule has no height of its own and stretches to that of the
 * row.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  columns: { flexDirection: 'row', gap: spacing[12] },
  column: { alignItems: 'flex-start', gap: spacing[4] },
  figure: { lineHeight: 20 },
  // On a card the plain shades have less contrast than small text needs.
  gain: { color: colors.trend.positive.bold },
  loss: { color: colors.trend.negative.bold },
  rule: { width: stroke.xs, alignSelf: 'stretch', backgroundColor: colors.stroke.primary },
}));
