/*
 * Draws one card of the quick switch: name and profit above, price and daily change below. The
 * figures are read from the shared view model by the symbol's name, inside two small observers, so
 * a new price redraws the row that reads it and not the whole card. The card itself reads no
 * figures; it handles the press and the look of the selected state, and passes the rest of its
 * props to both rows.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { switchCardTestIds } from '#/features/instruments/components/switchCardTestIds';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { Pressable } from '#/platform/controls/Pressable';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { useStores } from '#/root/useStores';
import { CARD_HEIGHT } from '#/ui-kit/components/instrument-cards/cardStyles';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InstrumentExpandableHeaderViewModel } from '../../../view-models/InstrumentExpandableHeaderViewModel';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';

const { item: testIds } = switchCardTestIds;
/**
 * For React Native a maxFontSizeMultiplier of 0 means no upper limit, which also overrides a limit
 * inherited from a parent.
 */
const UNLIMITED = 0;

type RowProps = {
  vm: InstrumentExpandableHeaderViewModel;
  symbol: ProtoOrvoSymbol;
  /** The card's place, which tells its test ids from those of its neighbours. */
  index: number;
};

const SymbolProfitComponent = observer(({ vm, symbol: { name }, index }: RowProps) => {
  const styles = useStyles();
  // Undefined leaves the figure out, and the name has the row to itself. The test is against
  // undefined, so any text, even an empty one, still counts as a profit.
  const profit = vm.getSymbolFormattedProfitLoss(name);
  return (
    <View style={styles.row}>
      <TextView
        testID={`${testIds.symbolName}-${index}`}
        preset="Label/SM"
        numberOfLines={1}
        style={styles.name}
      >
        {name}
      </TextView>
      {profit !== undefined && (
        <TrendingTextView
          testID={`${instrumentScreenTestIds.header.expanded.profitLoss}-${index}`}
          value={profit}
          status={vm.getSymbolProfitLossStatus(name)}
          maxFontSizeMultiplier={UNLIMITED}
          textStyles={styles.figure}
        />
      )}
    </View>
  );
});

const SymbolPriceComponent = observer(({ vm, symbol: { digits, name }, index }: RowProps) => {
  const styles = useStyles();
  // The function is taken off its store, so it has to work without being called as a method.
  const { formatNumber } = useStores().numericFormatterStore;
  // A bid that isPrice refuses shows as a dash. One that passes is turned into a string and
  // formatted with the symbol's own digits.
  const bid = vm.getBidForSymbol(name);
  // Percent and status come from one object, so the figure and its trend belong to the same
  // reading. Without it the price stands alone.
  const change = vm.getSymbolDailyChange(name);
  return (
    <View style={styles.row}>
      <NumberView
        testID={`${testIds.price}-${index}`}
        value={isPrice(bid) ? formatNumber({ value: String(bid), digits }) : '-'}
        style={styles.price}
      />
      {change && (
        <TrendingTextView
          testID={`${testIds.priceChangePercentage}-${index}`}
          value={change.percent}
          status={change.status}
          maxFontSizeMultiplier={UNLIMITED}
          textStyles={styles.figure}
        />
      )}
    </View>
  );
});

type CardProps = RowProps & { showSelected: boolean; onItemPressed: (symbol: ProtoOrvoSymbol) => void };

/** An instrument of the quick switch: the profit of its positions over its price. */
export const InstrumentSwitchSymbolCardComponent = ({ showSelected, onItemPressed, ...row }: CardProps) => {
  // Selection stays out of the row props. As observer also memoises a component, a card that is
  // merely selected or deselected does not draw its rows again.
  const styles = useStyles();
  return (
    <Pressable
      testID={`${testIds.container}-${row.index}`}
      accessibilityRole="button"
      accessibilityState={{ selected: showSelected }}
      onPress={() => onItemPressed(row.symbol)}
      style={({ pressed }) => [styles.card, showSelected && styles.selected, pressed && styles.pressed]}
    >
      <SymbolProfitComponent {...row} />
      <SymbolPriceComponent {...row} />
    </Pressable>
  );
};

/**
 * The border is there from the start, transparent, so selecting a card changes a colour and not
 * its size. Pressed touches the background alone and can show together with selected. Tabular
 * digits are equally wide, which keeps changing figures from jittering.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke, typeface } }) => ({
  card: {
    minWidth: 136,
    minHeight: CARD_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: spacing[12],
    borderRadius: radius.sm,
    borderWidth: stroke.xs,
    borderColor: 'transparent',
    backgroundColor: colors.surface.tonal.default,
  },
  selected: { borderColor: colors.stroke.brand.default },
  pressed: { backgroundColor: colors.surface.tonal.bold },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[8] },
  name: { flexShrink: 1 },
  price: typeface.body.xs,
  figure: { fontVariant: ['tabular-nums'] },
}));
