/*
 * Draws the account block of the home screen in one of three states: nothing, a placeholder, or
 * the banner, whose figures may themselves still be loading. One summary view model from the
 * stores decides which, and the same object goes down to the equity and margin sections. The
 * warning stands below the banner in the same outer view, and its button starts a deposit.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AccountSummaryNotificationComponent } from '#/features/account-summary/components/AccountSummaryNotificationComponent';
import { StaleMetricsComponent } from '#/features/account-summary/components/StaleMetricsComponent';
import { Appearing } from '#/platform/animation/Appearing';
import { useStores } from '#/root/useStores';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { getRiskLevelChipColors } from '../../logic/getRiskLevelChipColors';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { AccountInfoView } from './AccountInfoView';
import { AccountSummaryEquitySectionView } from './AccountSummaryEquitySectionView';
import { AccountSummaryMarginSectionView } from './AccountSummaryMarginSectionView';
import {
  SkeletonAccountInfoView,
  SkeletonAccountSummaryEquitySectionView,
  SkeletonAccountSummaryMarginSectionView,
} from './AccountSummarySkeletons';

/** The account in use: its equity, its margin, and a warning when that runs short. */
export const AccountSummaryComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const {
    accountSummaryViewModel: summary,
    authStore,
    portfolioActionButtonViewModel,
    tradingAccountsStore,
  } = useStores();
  const theme = useUIKitTheme();
  // The hooks stand above this branch, because React needs the same hooks in the same order at
  // each render.
  if (summary.shouldHideAccountSummary) {
    // Signed in and still loading gives the three skeletons, unless the store already knows that
    // there are no accounts. Signed out gives nothing, even while something loads.
    const isAwaited = authStore.isAuthorized && tradingAccountsStore.isLoading;
    // What lies below keeps its place when the accounts come.
    return isAwaited && !tradingAccountsStore.hasNoTradingAccounts ? (
      <BannerWidgetWrapperView style={style}>
        <SkeletonAccountInfoView />
        <SkeletonAccountSummaryEquitySectionView />
        <SkeletonAccountSummaryMarginSectionView />
      </BannerWidgetWrapperView>
    ) : null;
  }
  // Read during render, so that the observer draws again when one of them changes.
  const { isLoading, marginLevelStatus, rawMarginLevelStatus } = summary;
  // Both sections take the same two props, so the gauge and the used margin get their colours from
  // one status and cannot disagree.
  const section = {
    accountSummaryViewModel: summary,
    riskLevelChipColors: getRiskLevelChipColors(marginLevelStatus.status, theme),
  };
  // The style from outside sits on this view and not on the banner, so that it places banner and
  // warning together.
  return (
    <View style={style}>
      <BannerWidgetWrapperView testID={homeScreenTestIds.accountSummary.container}>
        <AccountInfoView isLoading={isLoading} />
        {isLoading ? (
          <>
            <SkeletonAccountSummaryEquitySectionView />
            <SkeletonAccountSummaryMarginSectionView />
          </>
        ) : (
          <>
            <AccountSummaryEquitySectionView {...section} />
            <AccountSummaryMarginSectionView {...section} />
            <StaleMetricsComponent />
          </>
        )}
      </BannerWidgetWrapperView>
      <Appearing isShown={!summary.shouldHideNotificationBanner} leavesUpward style={styles.warning}>
        <AccountSummaryNotificationComponent
          // As it is now: on its way out the banner goes on saying what it said.
          accountSummaryViewModel={{ rawMarginLevelStatus }}
          onAddFundsPress={() =>
            portfolioActionButtonViewModel.onDepositPress(
              'Add funds',
              'Home Screen - Equity Card - Notification',
            )
          }
        />
      </Appearing>
    </View>
  );
});

/**
 * The gap above the warning belongs to its own wrapper, so the banner does not have to know
 * whether one follows.
 */
const styles = StyleSheet.create({ warning: { paddingTop: spacing[16] } });
