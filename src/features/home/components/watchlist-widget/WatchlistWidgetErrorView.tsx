/*
 * Shows the error message with a retry button. WatchlistWidgetView uses it in place of the whole
 * content, and SelectedWatchlistComponent below the chips. `isRetrying` is read during render, so
 * the button follows the retry while it runs.
 */
import { observer } from 'mobx-react-lite';
import { useStrings } from '#/localisation/useStrings';
import type { WatchlistWidgetViewModel } from '../../view-models/WatchlistWidgetViewModel';
import { WidgetErrorView } from '../widget/WidgetMessageView';
import { watchlistWidgetTestIds } from './watchlistWidgetTestIds';

/** The lists have not come, or the selected one has not. */
export const WatchlistWidgetErrorView = observer(({ vm }: { vm: WatchlistWidgetViewModel }) => {
  const { error, retry } = useStrings().homeScreen.watchlistWidget;
  return (
    <WidgetErrorView
      testID={watchlistWidgetTestIds.error}
      message={error}
      button={{ text: retry, loading: vm.isRetrying, onPress: vm.onPressRetry }}
    />
  );
});
