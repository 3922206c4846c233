/*
 * Builds the list's header, with a feature flag choosing between the newer summary and the older
 * card. Both put their figures into the collapsing part named "card" and keep the warning outside
 * it. When the account summary says to hide the equity card, neither is drawn and their warnings
 * go with them, while the tabs stay. A fading edge closes the header above the rows.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { AccountSummaryNotificationComponent } from '#/features/account-summary/components/AccountSummaryNotificationComponent';
import { HomeAccountSummary } from '#/features/account-summary/components/home-summary/HomeAccountSummary';
import { EquityCardComponent } from '#/features/account-summary/components/home-summary/legacy/EquityCardComponent';
import { MarginLevelComponent } from '#/features/account-summary/components/margin-level/MarginLevelComponent';
import { useEquityCardViewModel } from '#/features/account-summary/hooks/useEquityCardViewModel';
import { PORTFOLIO_MARGIN_WARNING } from '#/features/account-summary/view-models/EquityCardViewModel';
import { CollapsingAlert } from '#/platform/scrolling/collapse/CollapsingAlert';
import { CollapsingPart } from '#/platform/scrolling/collapse/CollapsingPart';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PortfolioTradesHeaderTabsView } from '../../../components/header/PortfolioTradesHeaderTabsView';
import type { TradesViewModel } from '../../../view-models/TradesViewModel';
import { ListEdgeView } from './ListEdgeView';

/**
 * Fits CollapsingAlert to the AlertWindow prop, with shrinks already set. It is defined outside
 * any component, because one created during a render would be a new type each time, and React
 * would mount its content afresh.
 */
const ShrinkingAlert = ({ children }: PropsWithChildren) => (
  <CollapsingAlert shrinks>{children}</CollapsingAlert>
);

/** Four figures, and a warning that stays when they have scrolled away. */
const SummaryHeaderComponent = observer(() => {
  // The banner follows shouldHideNotificationBanner, which is separate from the condition that
  // hides the whole summary. It stands beside the "card" part and not within it, so it does not
  // leave together with the figures.
  const { accountSummaryViewModel, portfolioActionButtonViewModel, portfolioSettingsStore } = useStores();
  // Needed only for its press handler. The arrow function below keeps the card as the method's
  // receiver and drops the press event.
  const card = useEquityCardViewModel();
  const styles = useStyles();
  return (
    <>
      <CollapsingPart part="card" style={styles.section}>
        <HomeAccountSummary
          isMasking={portfolioSettingsStore.isMasked}
          onPress={() => card.onMarginInfoPress()}
        />
      </CollapsingPart>
      {!accountSummaryViewModel.shouldHideNotificationBanner && (
        <CollapsingAlert>
          <View style={styles.section}>
            <AccountSummaryNotificationComponent
              accountSummaryViewModel={accountSummaryViewModel}
              onAddFundsPress={() =>
                portfolioActionButtonViewModel.onDepositPress('Add funds', PORTFOLIO_MARGIN_WARNING)
              }
            />
          </View>
        </CollapsingAlert>
      )}
    </>
  );
});

/** The older card. At high risk its margin level stays when it has scrolled away, and only the warning goes. */
const EquityHeaderComponent = observer(() => {
  // Below high risk nothing follows the card. The margin level gets this same view model, and
  // ShrinkingAlert as the wrapper for its warning.
  const card = useEquityCardViewModel();
  const styles = useStyles();
  return (
    <>
      <CollapsingPart part="card" style={styles.section}>
        <EquityCardComponent />
      </CollapsingPart>
      {card.isHighRisk && (
        <MarginLevelComponent model={card} AlertWindow={ShrinkingAlert} style={styles.margin} />
      )}
    </>
  );
});

/** What stands between the top bar and the rows: the account's figures, a margin warning, and the list's controls. */
export const PortfolioListHeaderView = observer(({ model }: { model: TradesViewModel }) => {
  const { accountSummaryViewModel, featureFlagsStore } = useStores();
  const styles = useStyles();
  // A change of the flag swaps one component type for another, so React unmounts the old header
  // and starts the new one from its initial state.
  const hasSummary = featureFlagsStore.get('HOME_ACCOUNT_SUMMARY_WIDGET_2026_03').payload;
  return (
    <>
      <View style={styles.header}>
        {!accountSummaryViewModel.shouldHideEquityCard &&
          (hasSummary ? <SummaryHeaderComponent /> : <EquityHeaderComponent />)}
        <PortfolioTradesHeaderTabsView model={model} />
      </View>
      <ListEdgeView side="top" />
    </>
  );
});

/**
 * The header paints the same surface colour from which ListEdgeView begins to fade, so no seam
 * shows between them. Each section carries its own bottom padding, so one that is not drawn leaves
 * no gap behind.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  header: { padding: spacing[16], paddingBottom: spacing[4], backgroundColor: colors.surface.primary },
  section: { paddingBottom: spacing[16] },
  margin: { paddingTop: spacing[8], paddingBottom: spacing[16] },
}));
