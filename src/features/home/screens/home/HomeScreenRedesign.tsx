import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useOnView } from '#/features/instruments/hooks/useOnView';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { HomeAccountStatusWidgetComponent } from '../../components/account-status/HomeAccountStatusWidgetComponent';
import { HomeContextualBannerComponent } from '../../components/account-status/legacy/HomeContextualBannerComponent';
import { AccountSummaryComponent } from '../../components/account-summary/AccountSummaryComponent';
import { GradientBackgroundView } from '../../components/app-bar/GradientBackgroundView';
import { HomeAppBarComponent } from '../../components/app-bar/HomeAppBarComponent';
import { MoneyActionsComponent } from '../../components/money-actions/MoneyActionsComponent';
import { HomeNewsWidgetComponent } from '../../components/news/HomeNewsWidgetComponent';
import { HomePortfolioWidgetComponent } from '../../components/portfolio-widget/HomePortfolioWidgetComponent';
import { HomePriceAlertsWidgetComponent } from '../../components/price-alerts-widget/HomePriceAlertsWidgetComponent';
import { HomeWatchlistWidgetComponent } from '../../components/watchlist-widget/HomeWatchlistWidgetComponent';
import { usePricesAhead } from '../../components/watchlist-widget/usePricesAhead';
import { HomeScreenRedesignViewModel } from '../../view-models/HomeScreenRedesignViewModel';
import { HomeTradingAccountGate } from './HomeTradingAccountGate';
import { HomeWidgetsScrollView } from './HomeWidgetsScrollView';
import { widgetStyle as style } from './widgetStyle';

/** The first screen of the Home tab: what the account holds, and what its owner might do next. */
export const HomeScreenRedesign = observer(() => {
  const stores = useStores();
  const vm = useViewModel(() => new HomeScreenRedesignViewModel(stores), [stores]);
  const styles = useStyles();
  usePricesAhead(vm.isWatchlistWidgetEnabled);
  useScreenViewTracking({ screenId: 'Home', opts: { triggerFromBackground: true } });
  useOnView(stores.homeStore.onView);

  return (
    <View testID="home-screen-redesign" style={styles.screen}>
      <GradientBackgroundView />
      <HomeAppBarComponent />
      <HomeTradingAccountGate>
        <HomeWidgetsScrollView
          isRefreshing={vm.isRefreshing}
          refresh={vm.onRefresh}
          hasPricesAhead={vm.isWatchlistWidgetEnabled}
        >
          {vm.isAccountStatusWidgetEnabled ? (
            <HomeAccountStatusWidgetComponent style={style} />
          ) : (
            <HomeContextualBannerComponent style={style} />
          )}
          {vm.isAccountSummaryWidgetEnabled && <AccountSummaryComponent style={style} />}
          {vm.isPaymentsWidgetEnabled && <MoneyActionsComponent style={style} />}
          {vm.isPortfolioWidgetEnabled && <HomePortfolioWidgetComponent style={style} />}
          {vm.isWatchlistWidgetEnabled && <HomeWatchlistWidgetComponent style={style} />}
          {vm.isPriceAlertsWidgetEnabled && <HomePriceAlertsWidgetComponent style={style} />}
          {vm.isNewsWidgetEnabled && <HomeNewsWidgetComponent style={style} />}
        </HomeWidgetsScrollView>
      </HomeTradingAccountGate>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors } }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
}));
