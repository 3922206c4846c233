/*
 * Turns the route's parameters into a view model and shows either a waiting view or the form under
 * a header that stays in both cases. The choice hangs on whether market data are still loading, so
 * the form mounts when they have arrived and its focus on the price starts then. The header and
 * the form share the one view model.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { MarketOpenCountdown } from '#/features/instruments/components/MarketOpenCountdown';
import { Spinner } from '#/legacy-ui/components/buttons/Spinner';
import type { RouteParams } from '#/navigation/routeParams';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { PriceAlertFormView } from './PriceAlertFormView';
import { HeaderPriceAlertView } from './parts/HeaderPriceAlertView';
import { useCreatePriceAlertViewModel } from './useCreatePriceAlertViewModel';

/** Makes a price alert for an instrument, or changes one. */
export const PriceAlertScreen = observer(() => {
  const styles = useStyles();
  // The key belongs to this one entry in the navigator, so two openings for the same symbol differ
  // in it though their parameters may be equal.
  const { key, params } = useRoute<RouteProp<RouteParams, 'PriceAlertScreen'>>();
  const { symbol, alertId, editSource } = params;
  const { navigationStore } = useStores();
  const viewModel = useCreatePriceAlertViewModel(
    symbol,
    alertId,
    editSource as PriceAlertTab | undefined,
    key,
  );
  useScreenViewTracking({ screenId: 'Create price alert modal' });
  // The countdown needs both conditions, loading and a closed market; once the data are in, the
  // form shows even if the market is closed. An absent or empty alertId means a new alert, and any
  // other makes the form an edit.
  return (
    <View style={styles.screen}>
      <KeyboardAvoider>
        <HeaderPriceAlertView viewModel={viewModel} onPressExit={navigationStore.goBack} />
        {viewModel.isMarketDataLoading ? (
          <View style={styles.waiting}>
            <Spinner />
            {!viewModel.isMarketOpen && <MarketOpenCountdown symbol={symbol} />}
          </View>
        ) : (
          <PriceAlertFormView viewModel={viewModel} isEditing={!!alertId} />
        )}
      </KeyboardAvoider>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  waiting: { flex: 1, justifyContent: 'center', gap: spacing[16], padding: spacing[16] },
}));
