import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { BusyCheckboxView } from '#/features/instruments/components/BusyCheckboxView';
import type { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { useStrings } from '#/localisation/useStrings';

export type WatchlistToggles = Pick<
  SearchViewModel,
  'isInWatchlist' | 'isWatchlistLoading' | 'toggleWatchlist'
>;

type WatchlistToggleViewProps = {
  symbolName: string;
  toggles: WatchlistToggles;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** Whether an instrument is in a list of the user's. It draws apart from its row, which follows the price. */
export const WatchlistToggleView = observer(
  ({ symbolName, toggles, style, testID }: WatchlistToggleViewProps) => {
    const { title } = useStrings().watchlistsScreen.addToWatchlist;
    return (
      <BusyCheckboxView
        testID={testID}
        accessibilityLabel={`${title}: ${symbolName}`}
        checked={toggles.isInWatchlist(symbolName).length > 0}
        isBusy={toggles.isWatchlistLoading(symbolName)}
        onToggle={() => toggles.toggleWatchlist(symbolName)}
        wrapperStyle={style}
      />
    );
  },
);
