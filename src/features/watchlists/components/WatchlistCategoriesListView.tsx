/*
 * Draws the watchlists as a scrolling row of chips and reports the one pressed. The chips carry
 * just an id and a name, so a press is turned back into the full watchlist before it goes to the
 * view model.
 */
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { ScrollableChipsView } from '#/ui-kit/components/chips/ScrollableChipsView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { WatchlistType } from '../logic/Watchlist';
import { watchlistScreenTestIds } from './watchlistScreenTestIds';

type WatchlistCategoriesListViewProps = {
  vm: {
    /**
     * Chip ids must match those in allWatchlists, since a press is resolved through them.
     */
    readonly categoryChips: readonly { id: string; name: string }[];
    readonly allWatchlists: readonly WatchlistType[];
    readonly selectedCategory: Pick<WatchlistType, 'id'> | undefined;
    onSelectCategory: (watchlist: WatchlistType) => void;
  };
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** The colour of the surface around it. */
  gradientColor?: string;
};

/** One chip a watchlist, of which one is selected. */
export const WatchlistCategoriesListView = observer(
  ({ vm, contentContainerStyle, gradientColor }: WatchlistCategoriesListViewProps) => {
    const { colors } = useUIKitTheme();
    return (
      <ScrollableChipsView
        data={vm.categoryChips}
        selectedItem={vm.selectedCategory?.id}
        onPress={(id) => {
          // If the list has gone by the time its chip is pressed, nothing is found and the press
          // does nothing.
          const watchlist = vm.allWatchlists.find((each) => each.id === id);
          if (watchlist) vm.onSelectCategory(watchlist);
        }}
        contentContainerStyle={contentContainerStyle}
        gradientColor={gradientColor ?? colors.surface.desaturated.primary}
        testID={watchlistScreenTestIds.category.name}
      />
    );
  },
);
