/*
 * Stacks the title bar with the profile button, an account card where one applies, and the tabs of
 * the trades list. The stores decide whether there is a card and in which form, while the model is
 * only passed on to the tabs.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { HomeAccountSummary } from '#/features/account-summary/components/home-summary/HomeAccountSummary';
import { EquityCardComponent } from '#/features/account-summary/components/home-summary/legacy/EquityCardComponent';
import { MainHeader } from '#/legacy-ui/components/screens/MainHeader';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioTradesHeaderTabsView } from '../header/PortfolioTradesHeaderTabsView';
import { ProfileButtonComponent } from '../header/ProfileButtonComponent';
import { gateTestIds } from './gateTestIds';

/**
 * Kept outside the component so that the title bar gets the same function on every render.
 */
const renderProfileButton = () => <ProfileButtonComponent />;
/**
 * The summary card takes a press handler, but above a blocked portfolio a press on it leads
 * nowhere.
 */
const doNothing = () => {};

/** What stands above a blocked portfolio. A temporary account shows its card there. */
export const PortfolioGateHeaderComponent = observer(({ model }: { model: TradesViewModel }) => {
  const {
    accountSummaryViewModel,
    featureFlagsStore,
    localeStore,
    portfolioGateViewModel,
    portfolioSettingsStore,
  } = useStores();
  // Both conditions must hold: a temporary account whose card is to be hidden gets only the tabs,
  // as does an account that isn't temporary. The flag's payload then picks the form,
  // HomeAccountSummary when it is truthy and EquityCardComponent otherwise.
  const hasCard = portfolioGateViewModel.isTemporaryAccount && !accountSummaryViewModel.shouldHideEquityCard;
  return (
    <View testID={gateTestIds.errorView.container}>
      <MainHeader
        testID="portfolio"
        title={localeStore.strings.portfolioScreen.name}
        customHeaderComponent={renderProfileButton}
      />
      <View style={styles.below}>
        {hasCard &&
          (featureFlagsStore.get('HOME_ACCOUNT_SUMMARY_WIDGET_2026_03').payload ? (
            <HomeAccountSummary onPress={doNothing} isMasking={portfolioSettingsStore.isMasked} />
          ) : (
            <EquityCardComponent />
          ))}
        <PortfolioTradesHeaderTabsView model={model} />
      </View>
    </View>
  );
});

/**
 * The side padding starts below the title bar, so it narrows the card and the tabs but not the
 * title.
 */
const styles = StyleSheet.create({
  below: { gap: spacing[16], paddingTop: spacing[16], paddingHorizontal: spacing[16] },
});
