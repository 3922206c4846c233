import { observer } from 'mobx-react-lite';
import { memo, useCallback, useDeferredValue, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BusyCheckboxView } from '#/features/instruments/components/BusyCheckboxView';
import type { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { useStrings } from '#/localisation/useStrings';

export type WatchlistToggles = Pick<
  SearchViewModel,
  'isInWatchlist' | 'isWatchlistLoading' | 'toggleWatchlist'
>;

type ToggleProps = { symbolName: string; toggles: WatchlistToggles; onToggle: () => void; testID: string };

const Toggle = observer(({ symbolName, toggles, onToggle, testID }: ToggleProps) => {
  const { title } = useStrings().watchlistsScreen.addToWatchlist;
  return (
    <BusyCheckboxView
      testID={testID}
      accessibilityLabel={`${title}: ${symbolName}`}
      checked={toggles.isInWatchlist(symbolName).length > 0}
      isBusy={toggles.isWatchlistLoading(symbolName)}
      onToggle={onToggle}
    />
  );
});

type WatchlistToggleViewProps = {
  symbolName: string;
  toggles: WatchlistToggles;
  /** The row's. */
  rowTestID: string;
};

/**
 * Whether an instrument is in a list of the user's. It is drawn a moment after its row, so that the search answers
 * each key at once.
 */
export const WatchlistToggleView = memo(({ symbolName, toggles, rowTestID }: WatchlistToggleViewProps) => {
  const drawnName = useDeferredValue(symbolName, '');
  const drawnTestID = useDeferredValue(rowTestID);
  // A tap is meant for the name that the row shows.
  const latestName = useRef(symbolName);
  useLayoutEffect(() => {
    latestName.current = symbolName;
  });
  const onToggle = useCallback(() => toggles.toggleWatchlist(latestName.current), [toggles]);
  return (
    <View style={styles.room}>
      {drawnName !== '' && (
        <Toggle
          symbolName={drawnName}
          toggles={toggles}
          onToggle={onToggle}
          testID={`${drawnTestID}.addWatchlistButton`}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ room: { width: 24, height: 24 } });
