/*
 * Frames the alerts of one instrument as a screen with a header and a back button. The route's
 * parameters carry the symbol, the starting tab and whether the screen is a modal. The symbol goes
 * into the title, the tracking id and the list, while the modal flag decides both the safe area
 * and the room that the list leaves at its foot.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStrings } from '#/localisation/useStrings';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { priceAlertTestIds } from '../../components/list/priceAlertTestIds';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { SymbolPriceAlertComponent } from './SymbolPriceAlertComponent';

const testIds = priceAlertTestIds.symbolPriceAlerts;
/**
 * One object for all renders, so the header does not get a changed prop each time.
 */
const BACK_ICON = { strokeWidth: 1.5 };

/** All price alerts of one instrument. */
export const SymbolPriceAlertsScreen = observer(() => {
  const { symbol, initialTab, isModal } =
    useRoute<RouteProp<RouteParams, 'SymbolPriceAlertsScreen'>>().params;
  const { navigationStore } = useStores();
  const { priceAlertsTitle } = useStrings().priceAlerts;
  // The id contains the symbol, so each instrument is tracked as a screen of its own.
  useScreenViewTracking({ screenId: `Price Alerts - ${symbol}` });
  return (
    // In a tab the bar of the tabs keeps it clear of the phone's lower edge.
    <Screen testID={testIds.screen} safeArea={isModal ? 'both' : 'top'}>
      <SubHeader
        testID={testIds.header}
        title={priceAlertsTitle(symbol)}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={navigationStore.goBack}
      />
      <SymbolPriceAlertComponent
        symbol={symbol}
        initialTab={initialTab as PriceAlertTab | undefined}
        isModal={isModal}
      />
    </Screen>
  );
});
