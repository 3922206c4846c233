/*
 * Shows the account's type, equity and open profit in small print, all read from the equity card's
 * view model. Equity and profit are observers of their own, so a change in those figures redraws
 * just these pieces. While the first figures are awaited the equity is left out altogether, and
 * the account type stands alone in its line.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { AccountTypeView } from '#/features/account-summary/components/AccountTypeView';
import { equityCardTestIds } from '#/features/account-summary/components/equityCardTestIds';
import { ProfitLossChipView } from '#/features/account-summary/components/ProfitLossChipView';
import { useEquityCardViewModel } from '#/features/account-summary/hooks/useEquityCardViewModel';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * Reads the figure inside its own observer, so a new equity redraws this text and not the line
 * around it.
 */
const EquityComponent = observer(() => (
  <NumberView testID={equityCardTestIds.equityView.equity} numberOfLines={1} style={useStyles().equity}>
    {useEquityCardViewModel().equity}
  </NumberView>
));

/**
 * Renders nothing when the card says that profit is not to be shown, and the column then has no
 * second line.
 */
const ProfitComponent = observer(() => {
  const card = useEquityCardViewModel();
  const styles = useStyles();
  return (
    card.shouldShowProfitAndLoss && (
      <ProfitLossChipView
        values={card.profitLossValues}
        state={card.profitLossState}
        containerStyle={styles.chip}
        titleStyle={styles.profit}
      />
    )
  );
});

/** The card in two short lines: the kind of account with its equity, and its open profit. */
export const CompactEquityComponent = observer(() => {
  const card = useEquityCardViewModel();
  const styles = useStyles();
  return (
    <View style={styles.column}>
      <View style={styles.line}>
        <AccountTypeView
          testID={equityCardTestIds.accountTypeChip}
          type={card.accountType}
          isDemo={card.isDemoAccount}
        />
        {!card.isAwaitingFigures && <EquityComponent />}
      </View>
      <ProfitComponent />
    </View>
  );
});

/**
 * The equity may shrink and is held to one line, so a long amount is cut short instead of pushing
 * past the edge. The chip aligns to the start, because a column would otherwise stretch it to full
 * width.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  column: { gap: spacing[2] },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  equity: { ...typeface.label.sm, flexShrink: 1, color: colors.text.primary },
  chip: { alignSelf: 'flex-start', minHeight: 20 },
  profit: typeface.label.xxs,
}));
