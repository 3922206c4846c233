/*
 * Shows a profit or loss above its label, with an info button for the sheet on taxes and fees. The
 * value, status and label can come as functions, which are resolved during rendering, so MobX ties
 * each observable to the component that resolves it. The figure has an observer of its own and can
 * change without redrawing the label or the sheet. Whether the sheet is open is the caller's
 * state.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MaskedAmountView } from '#/features/account-summary/components/MaskedAmountView';
import { TaxAndFeesSheet } from '#/features/fees/components/TaxAndFeesSheet';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { TooltipRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import { type Derived, resolveDerived } from '#/state/Derived';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';
import { summaryStyles } from './summaryStyles';
import { symbolTradesTestIds } from './symbolTradesTestIds';

type Figure = { value: Derived<string>; status?: Derived<ProfitLossState> };

type ProfitLossStackViewProps = Figure & {
  label: Derived<string>;
  isModalShowing: boolean;
  onInfoIconPress: () => void;
  onModalClose: () => void;
  isMasked?: boolean;
  currency?: string;
  feesAnalyticsLocation?: string;
  feesWebViewCloseLocation?: string;
};

/**
 * Widens the area that takes a press beyond the icon: 16 wide with 14 on either side gives 16 + 14
 * + 14 = 44.
 */
const SLOP = 14;

/**
 * The resolved status is used as a key into summaryStyles, so 'negative' picks styles.negative. A
 * new status needs an entry of the same name there. Without a status the figure is neutral.
 */
const LiveFigure = observer(({ value, status = 'neutral' }: Figure) => {
  const { styles } = useTheme(summaryStyles);
  return (
    <TrendingTextView
      testID={symbolTradesTestIds.profitLoss}
      value={resolveDerived(value)}
      textStyles={[styles.amount, styles[resolveDerived(status)]]}
    />
  );
});

/** A profit or loss over its name, with the way to the fees that come off it. */
export const ProfitLossStackView = observer(
  ({
    value,
    status,
    label,
    isModalShowing,
    onInfoIconPress,
    onModalClose,
    isMasked = false,
    currency,
    feesAnalyticsLocation,
    feesWebViewCloseLocation,
  }: ProfitLossStackViewProps) => {
    const { theme, styles } = useTheme(summaryStyles);
    const { taxAndFees } = useStrings();
    // In the masked form neither the value nor the status is resolved, so changes to them cause no
    // redraw. Both forms carry the same test id.
    return (
      <View style={styles.stack}>
        {isMasked && currency ? (
          <MaskedAmountView
            testID={symbolTradesTestIds.profitLoss}
            symbol={{ kind: 'currency', code: currency }}
            preset="Label/MD"
          />
        ) : (
          <LiveFigure value={value} status={status} />
        )}
        <View style={styles.labelRow}>
          <Text style={styles.label}>{resolveDerived(label)}</Text>
          <SvgButton
            testID="tooltip"
            accessibilityLabel={taxAndFees.title}
            Icon={TooltipRoundedSVG}
            width={16}
            hitSlop={SLOP}
            fillSecondary={theme.colors.product.text.subdued}
            onPress={onInfoIconPress}
          />
        </View>
        <TaxAndFeesSheet
          testID="sheet"
          isShowing={isModalShowing}
          closeModal={onModalClose}
          analyticsLocation={feesAnalyticsLocation}
          webViewCloseLocation={feesWebViewCloseLocation}
        />
      </View>
    );
  },
);
