/*
 * Draws one tab's instruments as a sideways row of cards. The outer component chooses what to
 * show: outlines while the view model is loading, then the cards, or a text if the list is empty.
 * The inner one draws a few cards first and the others in a later render, and after a press brings
 * the pressed card to the middle. A hidden list stays mounted and is merely not displayed.
 */
import { observer } from 'mobx-react-lite';
import { useDeferredValue } from 'react';
import { ScrollView, View } from 'react-native';
import { InstrumentSwitchSymbolCardLoader } from '#/features/instruments/components/InstrumentSwitchSymbolCardLoader';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { useAutoHorizontalItemsScroll } from '#/ui-kit/components/chips/useAutoHorizontalItemsScroll';
import { CARD_HEIGHT } from '#/ui-kit/components/instrument-cards/cardStyles';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InstrumentExpandableHeaderViewModel } from '../../../view-models/InstrumentExpandableHeaderViewModel';
import { InstrumentSwitchSymbolCardComponent } from './InstrumentSwitchSymbolCardComponent';

/**
 * Serves twice: as the outlines to draw while loading, and by its length as the number of cards in
 * the first render.
 */
const FIRST_CARDS = [0, 1, 2];

type Props = {
  vm: InstrumentExpandableHeaderViewModel;
  symbols: readonly ProtoOrvoSymbol[];
  emptyText: string;
  isHidden: boolean;
  onItemPressed: (symbol: ProtoOrvoSymbol) => void;
  testID: string;
};

const Cards = observer(({ vm, symbols, onItemPressed }: Pick<Props, 'vm' | 'symbols' | 'onItemPressed'>) => {
  const styles = useStyles();
  // The hook knows the cards by symbol name: onItemLayout reports a place under it and
  // scrollToCenter asks for the same one. Names must therefore be unique in the list, as they must
  // for the React keys.
  const { scrollRef, onScrollViewLayout, onContentSizeChange, onItemLayout, scrollToCenter } =
    useAutoHorizontalItemsScroll();
  // Those out of sight do not hold up the panel's first drawing.
  const count = useDeferredValue(Number.POSITIVE_INFINITY, FIRST_CARDS.length);
  const press = (symbol: ProtoOrvoSymbol) => {
    onItemPressed(symbol);
    scrollToCenter(symbol.name);
  };
  // The count is 3 in the first render and infinite in the one React schedules after it. Of ten
  // symbols, slice yields three and then all ten; a list of two is complete at once.
  return (
    <ScrollView
      {...sidewaysRow}
      ref={scrollRef}
      onLayout={onScrollViewLayout}
      onContentSizeChange={onContentSizeChange}
      contentContainerStyle={styles.row}
    >
      {symbols.slice(0, count).map((symbol, index) => (
        <View key={symbol.name} onLayout={(event) => onItemLayout(symbol.name, event)}>
          <InstrumentSwitchSymbolCardComponent
            vm={vm}
            symbol={symbol}
            index={index}
            showSelected={symbol.name === vm.selectedSymbol?.name}
            onItemPressed={press}
          />
        </View>
      ))}
    </ScrollView>
  );
});

/** The cards of one tab, their outlines while the panel moves, or a word on why there are none. */
export const SwitchCardListComponent = observer(({ emptyText, isHidden, testID, ...cards }: Props) => {
  const styles = useStyles();
  // Loading is asked first, so an empty list does not show its text while the panel moves. Cards
  // is mounted anew after loading, and its count then starts at three again.
  return (
    <View testID={testID} style={isHidden && styles.hidden}>
      {cards.vm.loading ? (
        <View style={styles.row}>
          {FIRST_CARDS.map((index) => (
            <InstrumentSwitchSymbolCardLoader key={index} containerStyle={styles.loader} />
          ))}
        </View>
      ) : cards.symbols.length > 0 ? (
        <Cards {...cards} />
      ) : (
        <View style={styles.empty}>
          <TextView preset="Body/XS" color="secondary" align="center">
            {emptyText}
          </TextView>
        </View>
      )}
    </View>
  );
});

/**
 * The empty box has the same least height as a card, so the panel keeps its height when a list has
 * nothing to show. The row style is shared by outlines and cards, whose spacing comes from its
 * gap.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  hidden: { display: 'none' },
  row: { flexDirection: 'row', gap: spacing[8], paddingHorizontal: spacing[16] },
  loader: { marginEnd: 0 },
  empty: {
    minHeight: CARD_HEIGHT,
    justifyContent: 'center',
    marginHorizontal: spacing[16],
    paddingHorizontal: spacing[12],
    borderRadius: radius.sm,
    borderWidth: stroke.xs,
    borderStyle: 'dashed',
    borderColor: colors.stroke.secondary,
  },
}));
