/*
 * Frames the watchlist card: a title above and the lists below, both fed by one view model. The
 * title gets a press handler only when there is a watchlist tab to go to, and being an observer
 * the card follows a change of that.
 */
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { WidgetTitleView } from '../widget/WidgetTitleView';
import { useWatchlistWidgetViewModel } from './useWatchlistWidgetViewModel';
import { WatchlistWidgetView } from './WatchlistWidgetView';
import { watchlistWidgetTestIds as testIds } from './watchlistWidgetTestIds';

/** The user's lists at a glance: the first instruments of one, with live prices. */
export const HomeWatchlistWidgetComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const vm = useWatchlistWidgetViewModel();
  return (
    <BannerWidgetWrapperView testID={testIds.container} style={style} containerStyle={UNCLIPPED}>
      <WidgetTitleView
        testID={testIds.header}
        title={useStrings().homeScreen.watchlistWidget.title}
        onPress={vm.hasWatchlistTab ? vm.onPressHeader : undefined}
      />
      <WatchlistWidgetView vm={vm} />
    </BannerWidgetWrapperView>
  );
});

/**
 * Stays the same object from render to render, and is read only once the module has been
 * evaluated.
 */
const UNCLIPPED = { overflow: 'visible' } as const;
