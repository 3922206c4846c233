/*
 * Puts the profit or loss and the used margin side by side, as the header of the list of trades.
 * Figures that change often are read as deep in the tree as possible: the profit through
 * functions, the margin in a small observer. The masking flag, the currency and the state of the
 * fees sheet are read by the summary itself, so a change in those redraws it.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MaskedAmountView } from '#/features/account-summary/components/MaskedAmountView';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';
import type { SymbolTradesViewModel } from '../../view-models/SymbolTradesViewModel';
import { ProfitLossStackView } from './ProfitLossStackView';
import { summaryStyles } from './summaryStyles';
import { symbolTradesTestIds } from './symbolTradesTestIds';

type Props = { viewModel: SymbolTradesViewModel };

/**
 * A separate observer, so a new margin redraws this figure and not the whole summary. The masked
 * form does not read the margin at all. Unlike the profit, the margin has no status and is drawn
 * in the neutral colour whatever its value.
 */
const UsedMargin = observer(({ viewModel }: Props) => {
  const { styles } = useTheme(summaryStyles);
  const { isMasked, accountCurrency } = viewModel;
  const testID = symbolTradesTestIds.margin;
  return isMasked && accountCurrency ? (
    <MaskedAmountView
      testID={testID}
      symbol={{ kind: 'currency', code: accountCurrency }}
      preset="Label/MD"
    />
  ) : (
    <TrendingTextView testID={testID} value={viewModel.margin} textStyles={[styles.amount, styles.neutral]} />
  );
});

/** What the positions of the instrument have made together, and the margin that they use. */
export const SymbolSummaryComponent = observer(({ viewModel }: Props) => {
  const { styles } = useTheme(summaryStyles);
  const { labels } = useStrings().portfolioScreen.positions.positionsSummary;
  // The value and status functions run inside the figure's observer, and the label's inside
  // ProfitLossStackView. Passing viewModel.profitLoss.value directly would subscribe this
  // component to it and redraw both columns at each change.
  return (
    <View style={styles.summary}>
      <ProfitLossStackView
        value={() => viewModel.profitLoss.value}
        status={() => viewModel.profitLoss.status}
        label={() => viewModel.profitLossLabel}
        isMasked={viewModel.isMasked}
        currency={viewModel.accountCurrency}
        isModalShowing={viewModel.isTaxSheetModalShowing}
        onInfoIconPress={viewModel.onInfoIconPress}
        onModalClose={viewModel.onTaxAndSheetModalClose}
        feesAnalyticsLocation="Positions - Collection - P&L subject to fees"
        feesWebViewCloseLocation="Positions - Collection - Fees info"
      />
      <View style={styles.separator} />
      <View style={styles.stack}>
        <UsedMargin viewModel={viewModel} />
        <Text style={styles.label}>{labels.margin}</Text>
      </View>
    </View>
  );
});
