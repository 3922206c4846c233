/*
 * Turns the route's parameters into two models and lays out the header, the list, the footer and
 * the close sheet. The first model drives the header, the state of the list and the footer; the
 * second holds the rows and drives the sheet. Both get the same symbol, type and location, which
 * keeps what they show in step.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { MarketClosedIcon } from '#/features/instruments/components/MarketClosedIcon';
import { MarketOpenCountdown } from '#/features/instruments/components/MarketOpenCountdown';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { RouteParams } from '#/navigation/routeParams';
import { TradesCloseSheet } from '../../components/close-sheet/TradesCloseSheet';
import { useTradesViewModel } from '../../hooks/useTradesViewModel';
import { SymbolTradesFooterComponent } from './SymbolTradesFooterComponent';
import { SymbolTradesListComponent } from './SymbolTradesListComponent';
import { symbolTradesTestIds as testIds } from './symbolTradesTestIds';
import { useSymbolTradesViewModel } from './useSymbolTradesViewModel';

/**
 * Kept outside the component so the header gets the same object at each render.
 */
const BACK_ICON = { strokeWidth: 1.5 };

/** The open positions, or the pending orders, of one instrument. */
export const SymbolTradesScreen = observer(() => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'SymbolTradesScreen'>>();
  const { symbol, type, location } = params;
  // There the bar of the tabs keeps it clear of the phone's lower edge.
  const isInTab = !!useNavigation().getParent('MainTabStack');
  // The route's key is unique to this entry in the navigation state, so two entries for the same
  // symbol are still told apart.
  const viewModel = useSymbolTradesViewModel({ symbol, type, location, routeKey: key });
  const trades = useTradesViewModel({ symbol, type, location });
  // The two names differ: screenId is the model's own collectionLocation, while location is the
  // one that came with the route.
  useScreenViewTracking({
    screenId: viewModel.collectionLocation,
    location,
    opts: { triggerFromBackground: true },
  });

  // The footer is there only while there are trades. The sheet stands outside that condition, so
  // it is not unmounted when the last trade goes.
  return (
    <Screen testID={testIds.screen} safeArea={isInTab ? 'top' : 'both'}>
      <SubHeader
        testID={testIds.header}
        title={symbol}
        titleStartIcon={viewModel.isClosed && <MarketClosedIcon />}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={viewModel.onNavigateBack}
      />
      {viewModel.isClosed && <MarketOpenCountdown testID={testIds.header} symbol={symbol} />}
      <SymbolTradesListComponent viewModel={viewModel} trades={trades} />
      {viewModel.hasTrades && <SymbolTradesFooterComponent viewModel={viewModel} />}
      <TradesCloseSheet model={trades} isInTab={isInTab} />
    </Screen>
  );
});
