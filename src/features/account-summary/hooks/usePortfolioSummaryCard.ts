/*
 * Collects what a portfolio summary card renders: raw amounts, localised texts, the margin level
 * and the state of its tax sheet. Account figures come from the metrics store and stay undefined
 * while unknown. They leave here as numbers, to be printed through the returned `formatAmount`,
 * while the margin level leaves already formatted, with the type that its thresholds give it.
 */
import { useLicense } from '#/features/client-area/hooks/useLicense';
import { useTaxAndFees } from '#/features/fees/hooks/useTaxAndFees';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { getRoundedAccountMarginLevel } from '../logic/marginLevelWarning';
import { getAccountMarginLevelType } from '../logic/marginThresholds';
import { resolvePlLabel } from '../logic/resolvePlLabel';

export type PresentationMode = 'screen' | 'modal';

const DEFAULT_CURRENCY = 'AUD';
/**
 * A missing figure goes to the formatter as this text, because a 0 would read as a real amount.
 */
const UNKNOWN = '-';

/** The figures and texts of the card. `closeSheet` closes the sheet that holds it. For observing components. */
export const usePortfolioSummaryCard = (presentationMode: PresentationMode, closeSheet?: () => void) => {
  const { accountMetricsStore, activeTradingAccountStore, numericFormatterStore, portfolioSettingsStore } =
    useStores();
  const { labels, plTaxInfo } = useStrings().portfolioScreen.overview.portfolioSummaryCard;
  const { isBafin } = useLicense();
  const { description, links } = useTaxAndFees({ closeModal: closeSheet });
  const taxAndFeesSheet = useModal();

  const { isMasked } = portfolioSettingsStore;
  // With `||` an empty currency code falls back too, not just a missing one.
  const currency = activeTradingAccountStore.activeAccount?.currency || DEFAULT_CURRENCY;
  // Not `activeEquity`, which is 0 while nothing is known.
  const { equity, freeMargin, unrealizedPl, usedMargin } = accountMetricsStore.accountMetrics?.metrics ?? {};
  // Text and type share this rounded level, so they cannot disagree: with a warning at 115 %, a
  // level of 115.4 prints as 115 and counts as a warning.
  const level = getRoundedAccountMarginLevel(equity, usedMargin);

  // The sheet's members are spread first, so a key of the same name further down wins.
  return {
    ...taxAndFeesSheet,
    labels,
    currency,
    equity,
    freeMargin,
    unrealizedPl,
    usedMargin,
    marginLevel: numericFormatterStore.formatNumber({
      value: String(level ?? UNKNOWN),
      digits: 0,
      shouldShowUnit: true,
    }),
    marginLevelType: getAccountMarginLevelType(level, accountMetricsStore.marginLevels),
    profitOrLossLabel: resolvePlLabel({ isMasking: isMasked, unrealizedPl, strings: labels }),
    plTaxTitle: isBafin ? plTaxInfo.titleBafin : plTaxInfo.title,
    plTaxDescription: description,
    plTaxLinks: links,
    isModal: presentationMode === 'modal',
    isPortfolioMasking: isMasked,
    formatAmount: (amount: number | undefined, shouldShowPositiveSign = false): string =>
      numericFormatterStore.formatCurrency({
        value: String(amount ?? UNKNOWN),
        currencyCode: currency,
        shouldShowPositiveSign,
      }),
  };
};
