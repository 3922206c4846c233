/*
 * Draws a label and a figure side by side, or one above the other when the card says so. The
 * figure comes from the card's getFigure and passes through the summary's dash or the currency
 * formatter, unless masking replaces it. While side by side the figure may wrap, and that wrap is
 * reported to the card, which then stacks all its items. The profit and loss item differs from the
 * others in its label, sign and colour.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { getProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { useWrapReport } from '#/platform/text/useWrapReport';
import { useStores } from '#/root/useStores';
import { getTrendTextColor } from '#/ui-kit/components/text/getTrendTextColor';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { typeface } from '#/ui-kit/tokens/typography';
import type { HomeAccountItemName } from '../../hooks/useHomeAccountSummary';
import { resolvePlLabel } from '../../logic/resolvePlLabel';
import { MaskedAmountView } from '../MaskedAmountView';
import { homeAccountSummaryTestIds as testIds } from './homeAccountSummaryTestIds';

type HomeAccountItemProps = {
  item: HomeAccountItemName;
  /**
   * Undefined stands for a figure that is not known, which is not the same as zero.
   */
  getFigure: (item: HomeAccountItemName) => number | undefined;
  isPortfolioMasking: boolean;
  /** The label stands above the figure, not before it. */
  isStacked: boolean;
  /** The figure has no room beside its label. */
  onOverflow: () => void;
};

/** One figure of the card with its label. */
export const HomeAccountItem = observer(
  ({ item, getFigure, isPortfolioMasking, isStacked, onOverflow }: HomeAccountItemProps) => {
    const { accountSummaryViewModel: summary, localeStore, numericFormatterStore } = useStores();
    const theme = useUIKitTheme();
    // Once stacked there is nothing left to report, so the callback is withheld. The figure is
    // then also held to one line, while side by side it has no limit, because a wrap is the sign
    // that room is short.
    const wrapReport = useWrapReport(isStacked ? undefined : onOverflow);
    const strings = localeStore.strings.homeScreen.accountSummary;
    // Dropped here, before the label and the colour are worked out, so that neither can give away
    // a hidden gain or loss.
    const figure = isPortfolioMasking ? undefined : getFigure(item);
    const isPl = item === 'pl';
    // An unknown or masked figure counts as neutral and is not handed on to be judged as a number.
    const status = figure === undefined ? 'neutral' : getProfitLossState(figure);
    return (
      <View style={[styles.item, !isStacked && styles.sideBySide]}>
        <TextView
          testID={testIds.label[item]}
          preset="Body/XS"
          color="secondary"
          numberOfLines={1}
          style={styles.label}
        >
          {isPl
            ? resolvePlLabel({ isMasking: isPortfolioMasking, unrealizedPl: figure, strings })
            : strings[item]}
        </TextView>
        {isPortfolioMasking ? (
          <MaskedAmountView
            testID={testIds.value[item]}
            symbol={{ kind: 'currency', code: summary.currency }}
            preset="Body/XS"
            color="disabled"
          />
        ) : (
          <NumberView
            {...wrapReport}
            testID={testIds.value[item]}
            numberOfLines={isStacked ? 1 : undefined}
            style={[
              styles.value,
              !isStacked && styles.beside,
              isPl && { color: getTrendTextColor({ theme, status }) },
            ]}
          >
            {summary.dashFor(figure) ??
              numericFormatterStore.formatCurrency({
                value: String(figure ?? ''),
                currencyCode: summary.currency,
                shouldShowPositiveSign: isPl,
                isMasking: isPortfolioMasking,
              })}
          </NumberView>
        )}
      </View>
    );
  },
);

/**
 * Items share the width of their row equally. Beside its label a figure takes the room that is
 * left, and the label may shrink to one cut line.
 */
const styles = StyleSheet.create({
  item: { flex: 1 },
  sideBySide: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing[8] },
  label: { flexShrink: 1 },
  value: typeface.label.xs,
  // With no width at all it could not wrap, and the card would not learn that room is short.
  beside: { flex: 1, minWidth: 1 },
});
