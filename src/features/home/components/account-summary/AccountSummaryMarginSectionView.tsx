/*
 * Draws the used and the free margin side by side, with an information icon that opens an
 * explanation of the margin level. The section settles the labels, the colours and whether to show
 * anything at all, while a small observer for each amount reads its own figure from the view
 * model. So a price tick redraws an amount and leaves the labels alone.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MaskedAmountView } from '#/features/account-summary/components/MaskedAmountView';
import { useEquityCardViewModel } from '#/features/account-summary/hooks/useEquityCardViewModel';
import { HOME_MARGIN_LEVEL } from '#/features/account-summary/view-models/EquityCardViewModel';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { homeScreenTestIds } from '../homeScreenTestIds';
import type { SummaryProps, SummarySectionProps } from './AccountSummaryEquitySectionView';

/**
 * The skeletons spread the same props, so a label looks alike before and after loading. `as const`
 * keeps the literal types, without which `preset` would widen to a plain string.
 */
export const MARGIN_LABEL = {
  preset: 'Body/SM',
  color: 'secondary',
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minFontSize: 8,
} as const;

/**
 * The name is also the key that is read from the view model, so a name added here must be a figure
 * there.
 */
type AmountProps = SummaryProps & { name: 'usedMargin' | 'freeMargin'; color?: string };

const AmountComponent = observer(({ accountSummaryViewModel: summary, name, color }: AmountProps) => {
  const read = useReadInSight();
  const styles = useStyles();
  // Masked, the amount keeps its currency but loses the risk colour.
  if (summary.isPortfolioMasking) {
    return <MaskedAmountView symbol={{ kind: 'currency', code: summary.currency }} color="disabled" />;
  }
  // The later style wins: the used margin takes the risk colour, and the free margin, given none,
  // stays in the primary text colour.
  return (
    <NumberView
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.5}
      style={[styles.amount, color && { color }]}
    >
      {read(() => summary[name])}
    </NumberView>
  );
});

/** How the equity divides into the margin that open trades need and the rest. */
export const AccountSummaryMarginSectionView = observer(
  ({ accountSummaryViewModel, riskLevelChipColors }: SummarySectionProps) => {
    const { homeScreen, portfolioScreen } = useStores().localeStore.strings;
    const card = useEquityCardViewModel();
    const styles = useStyles();
    // The same flag hides the chip and the gauge in the equity section, so the trading details
    // come and go together. The hooks above must run first, also when nothing is drawn.
    if (!accountSummaryViewModel.shouldShowAccountSummaryTradingDetails) return null;
    // The icon measures 12 and its touch area reaches 16 further on each side: 16 + 12 + 16 = 44.
    return (
      <View testID={homeScreenTestIds.accountSummary.marginSection} style={styles.row}>
        <View style={styles.column}>
          <TextView {...MARGIN_LABEL}>{homeScreen.accountSummary.usedMargin}</TextView>
          <AmountComponent
            accountSummaryViewModel={accountSummaryViewModel}
            name="usedMargin"
            color={riskLevelChipColors.margin}
          />
        </View>
        <View style={styles.column}>
          <View style={styles.label}>
            <TextView {...MARGIN_LABEL} style={styles.text}>
              {homeScreen.accountSummary.freeMargin}
            </TextView>
            <IconView
              icon="Information"
              size={12}
              strokeWidth={1.5}
              tint={styles.tint}
              hitSlop={16}
              accessibilityLabel={portfolioScreen.marginLevelView.title}
              onPress={() => card.onMarginInfoPress(HOME_MARGIN_LEVEL)}
            />
          </View>
          <AmountComponent accountSummaryViewModel={accountSummaryViewModel} name="freeMargin" />
        </View>
      </View>
    );
  },
);

/**
 * `tint` is a bare colour for the icon and not a style object. The label text may shrink, so that
 * a long translation leaves room for the icon.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  tint: colors.icon.secondary,
  row: { flexDirection: 'row', gap: spacing[12] },
  // The amounts stand side by side, also where one label is longer.
  column: { flex: 1, justifyContent: 'space-between' },
  label: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  text: { flexShrink: 1 },
  amount: { ...typeface.label.sm, color: colors.text.primary },
}));
