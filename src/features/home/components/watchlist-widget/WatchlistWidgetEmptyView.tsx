/*
 * Tells a user without any watchlist so and offers to create one. The layout is WidgetEmptyView's;
 * this adds the picture, the texts and the test ids, and passes the press on to the caller.
 */
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { WidgetEmptyView } from '../widget/WidgetEmptyView';
import { watchlistWidgetTestIds } from './watchlistWidgetTestIds';

const { WatchlitEmpty } = illustrationRegistry;
/**
 * The first id marks the whole view, the second the link within it.
 */
const { container, createButton } = watchlistWidgetTestIds.empty;

type WatchlistWidgetEmptyViewProps = { onPressCreateWatchlist: () => void };

/** For who has no list at all. */
export const WatchlistWidgetEmptyView = ({ onPressCreateWatchlist }: WatchlistWidgetEmptyViewProps) => {
  const { createWatchlist, empty } = useStrings().homeScreen.watchlistWidget;
  return (
    <WidgetEmptyView
      testID={container}
      picture={<WatchlitEmpty width={60} height={60} />}
      message={empty}
      link={{ text: createWatchlist, onPress: onPressCreateWatchlist, testID: createButton }}
    />
  );
};
