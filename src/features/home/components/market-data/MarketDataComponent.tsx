/*
 * Draws one category of instruments in one of three ways: nothing while no category is chosen,
 * placeholders while the category asks for them, and otherwise a compact row for each symbol with,
 * if wanted, a button to the rest. The category comes through a function that is called inside the
 * observer, so a change in what it reads redraws this component, and the parent that passed the
 * function need not redraw.
 */
import { observer } from 'mobx-react-lite';
import { NamedSymbolRow } from '#/features/instruments/components/NamedSymbolRow';
import { SymbolRowSkeletonsView } from '#/features/instruments/components/SymbolRowSkeletonsView';
import type { ScreenCategory } from '#/features/instruments/view-models/MarketDataViewModel';
import { MarketsViewAllButton } from './MarketsViewAllButton';

type MarketDataComponentProps = {
  selectedCategory: () => ScreenCategory | undefined;
  screen: string;
  onPressShowMore: (category: ScreenCategory) => void;
  testID: string;
};

/** The first instruments of a category with their prices. */
export const MarketDataComponent = observer(
  ({ selectedCategory, screen, onPressShowMore, testID }: MarketDataComponentProps) => {
    const category = selectedCategory();
    if (!category) return null;
    const { name, showMore, skeletonCount = 0, symbols, type } = category;
    // A count above zero wins over symbols that are already there. A category without a count
    // falls to 0 and goes on to its rows.
    if (skeletonCount > 0) {
      return <SymbolRowSkeletonsView count={skeletonCount} isCompact testID={`${testID}.skeleton`} />;
    }
    return (
      <>
        {symbols.map((symbol) => (
          <NamedSymbolRow
            key={symbol}
            name={symbol}
            isCompact
            entryType={screen.toLowerCase()}
            screenId={screen}
            location={`${screen} - ${type}`}
            testID={`${testID}.symbolRow`}
            placeholderTestID={`${testID}.skeleton.placeholder`}
          />
        ))}
        {showMore && (
          <MarketsViewAllButton
            name={name}
            testID={`${name}-view-all-button`}
            onPress={() => onPressShowMore(category)}
          />
        )}
      </>
    );
  },
);
