import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ComponentRef, useEffect, useRef } from 'react';
import { type ScrollView, View } from 'react-native';
import { useOnView } from '#/features/instruments/hooks/useOnView';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { HomeAccountStatusWidgetComponent } from '../../../components/account-status/HomeAccountStatusWidgetComponent';
import { HomeContextualBannerComponent } from '../../../components/account-status/legacy/HomeContextualBannerComponent';
import { AccountSummaryComponent } from '../../../components/account-summary/AccountSummaryComponent';
import { HomeAccountSummaryComponent } from '../../../components/account-summary/legacy/HomeAccountSummaryComponent';
import { GradientBackgroundView } from '../../../components/app-bar/GradientBackgroundView';
import { HomeAppBarComponent } from '../../../components/app-bar/HomeAppBarComponent';
import { LegacyHomeAppBarComponent } from '../../../components/app-bar/legacy/LegacyHomeAppBarComponent';
import { HomeMarketDataComponent } from '../../../components/market-data/HomeMarketDataComponent';
import { HomeNewsWidgetComponent } from '../../../components/news/HomeNewsWidgetComponent';
import { HomeNewsListComponent } from '../../../components/news/legacy/HomeNewsListComponent';
import { HomePortfolioWidgetComponent } from '../../../components/portfolio-widget/HomePortfolioWidgetComponent';
import { HomeTradesComponent } from '../../../components/portfolio-widget/legacy/HomeTradesComponent';
import { HomePriceAlertsWidgetComponent } from '../../../components/price-alerts-widget/HomePriceAlertsWidgetComponent';
import { HomeTrendingSymbolsListComponent } from '../../../components/trending/HomeTrendingSymbolsListComponent';
import { HomeWatchlistWidgetComponent } from '../../../components/watchlist-widget/HomeWatchlistWidgetComponent';
import type { HomeFlag } from '../../../logic/HomeFlag';
import { HomeScreenRedesignViewModel } from '../../../view-models/HomeScreenRedesignViewModel';
import { HomeTradingAccountGate } from '../HomeTradingAccountGate';
import { HomeWidgetsScrollView } from '../HomeWidgetsScrollView';
import { widgetStyle as style } from '../widgetStyle';

const useScrollToTop = () => {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const navigation = useNavigation();
  useEffect(
    () =>
      navigation
        .getParent<BottomTabNavigationProp<ParamListBase> | undefined>('MainTabStack')
        ?.addListener('tabPress', () => {
          if (navigation.isFocused()) scrollView.current?.scrollTo({ y: 0, animated: true });
        }),
    [navigation],
  );
  return scrollView;
};

/** The older home screen, in which each widget has an older one that its flag replaces. */
export const HomeScreenRefactored = observer(() => {
  const stores = useStores();
  const { featureFlagsStore, homeStore } = stores;
  const vm = useViewModel(() => new HomeScreenRedesignViewModel(stores), [stores]);
  const styles = useStyles();
  useOnView(homeStore.onView);
  const isOn = (flag: HomeFlag) => featureFlagsStore.get(flag).payload === true;
  const isGated = vm.shouldGateOnboardingWidgets;

  const summary = isOn('HOME_ACCOUNT_SUMMARY_WIDGET_2026_03') ? (
    <AccountSummaryComponent style={style} />
  ) : (
    <HomeAccountSummaryComponent style={style} />
  );
  const trades = isOn('HOME_PORTFOLIO_WIDGET_2026_03') ? (
    <HomePortfolioWidgetComponent style={style} />
  ) : (
    <HomeTradesComponent style={style} />
  );
  return (
    <View style={styles.screen}>
      {isOn('HOME_SCREEN_HEADER_WIDGET_2026_04') ? (
        <>
          <GradientBackgroundView />
          <HomeAppBarComponent />
        </>
      ) : (
        <LegacyHomeAppBarComponent style={styles.olderHeader} />
      )}
      <HomeTradingAccountGate>
        <HomeWidgetsScrollView
          ref={useScrollToTop()}
          isRefreshing={homeStore.request.isRefreshing}
          refresh={homeStore.onRefresh}
        >
          {isOn('HOME_ACCOUNT_STATUS_WIDGET_2026_03') ? (
            <HomeAccountStatusWidgetComponent style={style} />
          ) : (
            <HomeContextualBannerComponent style={style} />
          )}
          {!isGated && summary}
          {!isGated && trades}
          {isOn('HOME_SCREEN_WATCHLIST_WIDGET_2026_04') && <HomeWatchlistWidgetComponent style={style} />}
          {isOn('HOME_MARKET_WIDGET_2026_03') && <HomeMarketDataComponent style={style} />}
          {isOn('HOME_TRENDING_SYMBOLS_WIDGET_2026_05') && <HomeTrendingSymbolsListComponent style={style} />}
          {vm.isPriceAlertsWidgetEnabled && <HomePriceAlertsWidgetComponent style={style} />}
          {isOn('HOME_NEWS_WIDGET_2026_03') ? (
            <HomeNewsWidgetComponent style={style} />
          ) : (
            <HomeNewsListComponent style={style} />
          )}
        </HomeWidgetsScrollView>
      </HomeTradingAccountGate>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  olderHeader: { paddingTop: safePaddings.paddingTop },
}));
