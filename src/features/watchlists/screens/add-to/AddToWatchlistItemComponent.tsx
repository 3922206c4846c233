/*
 * Draws one list as a checkbox row that keeps no state of its own. The view model tells whether
 * the list holds the instrument and whether the row is busy, and a press hands the list back to
 * it. The tick therefore changes only when the view model does, not with the press itself.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { BusyCheckboxView } from '#/features/instruments/components/BusyCheckboxView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { Watchlist } from '../../logic/Watchlist';
import type { AddToWatchlistViewModel } from '../../view-models/add-to/AddToWatchlistViewModel';
import { addToWatchlistTestIds } from './addToWatchlistTestIds';

type AddToWatchlistItemComponentProps = { watchlist: Watchlist; vm: AddToWatchlistViewModel };

/** One list. The whole row is its checkbox. */
export const AddToWatchlistItemComponent = observer(({ watchlist, vm }: AddToWatchlistItemComponentProps) => (
  <BusyCheckboxView
    testID={`${addToWatchlistTestIds.row}.${watchlist.id}`}
    label={watchlist.name}
    checked={vm.containsSymbol(watchlist)}
    isBusy={vm.isWatchlistLoading(watchlist.id)}
    onToggle={() => vm.onAddRemoveSymbolToWatchlistPress(watchlist)}
    hitSlop={0}
    style={styles.row}
    textsContainerStyle={styles.name}
  />
));

/**
 * With the row reversed, the gap between name and box belongs at the end of the name, not at its
 * start.
 */
const styles = StyleSheet.create({
  // The box comes last.
  row: { flexDirection: 'row-reverse', alignItems: 'center', paddingVertical: spacing[12] },
  name: { marginStart: 0, marginEnd: spacing[12] },
});
