/*
 * Chooses between its children and an alert with a refresh button, by the gate's error and the
 * state of the home store's request. As an observer it goes back to the children by itself once
 * the error is gone.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { useStores } from '#/root/useStores';

/** Shows its children, unless the instruments cannot be had. */
export const MarketDataErrorGate = observer(({ children }: PropsWithChildren) => {
  const { homeStore, localeStore, marketDataGateViewModel } = useStores();
  const { common, discoverScreen } = localeStore.strings;
  // A refresh under way brings the children back although the error still stands. If it stands
  // when the refresh ends, the alert returns.
  if (!marketDataGateViewModel.error || homeStore.request.isRefreshing) return children;
  return (
    <View accessibilityRole="alert">
      <IllustratedMessageView
        testID="market-data-error"
        illustration="ListRetrievingErrors"
        subtitle={discoverScreen.favoriteWatchlist.errorListView.message}
        buttonTitle={common.buttons.refresh}
        // Whatever fails tells of it by itself.
        onPress={() => homeStore.onRefresh().catch(() => {})}
      />
    </View>
  );
});
