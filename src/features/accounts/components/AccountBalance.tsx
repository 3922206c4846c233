/*
 * Shows an account's balance as money, with a skeleton while it is awaited, '--' when it is
 * unknown, and a currency flag beside it if wanted. One `amount` is settled first from the balance
 * and the default flag, and the rendering then depends on whether it is undefined, null or a
 * number. As an observer, the component redraws when the mask or the formatter's observable state
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { isRTL } from '#/platform/language/layoutDirection';
import { useStores } from '#/root/useStores';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { accountCardTestIds } from './accountCardTestIds';
import { CurrencyFlagView } from './CurrencyFlagView';
import { DotsHidePriceView } from './DotsHidePriceView';
import { getCardColors } from './getCardColors';

type AccountBalanceProps = {
  isActive: boolean;
  /** Absent while it is on its way, null when it is not known and none will come. */
  balance: number | null | undefined;
  currency?: string;
  testId?: string;
  showCurrencyFlag?: boolean;
  /** Shows 0 for an account that cannot have a balance yet. */
  showDefaultBalance?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

const UNKNOWN = '--';

const { labels, views } = accountCardTestIds;

export const AccountBalance = observer(
  ({
    isActive,
    balance,
    currency,
    testId = '',
    showCurrencyFlag = true,
    showDefaultBalance = false,
    containerStyle,
  }: AccountBalanceProps) => {
    const { styles } = useTheme(stylesCreator, isActive);
    const texts = useStrings().portfolioScreen.overview.account.card;
    const { numericFormatterStore, portfolioSettingsStore } = useStores();
    // Called later without the store in front, so it must not depend on `this`.
    const { formatCurrency } = numericFormatterStore;
    const { isMasked } = portfolioSettingsStore;
    // With the flag, null and undefined both become 0, so neither the skeleton nor '--' can
    // appear.
    const amount = showDefaultBalance ? (balance ?? 0) : balance;

    // When masked, the real value is not passed on at all. A masking length of 0 leaves the
    // currency symbol, and the trim drops any space beside it: 12.5 in USD becomes '$'.
    const write = (value: number): string =>
      isMasked
        ? formatCurrency({ value: '0', currencyCode: currency, isMasking: true, maskingLength: 0 }).trim()
        : formatCurrency({ value: String(value), currencyCode: currency });

    // The type check keeps dots away from the skeleton and from '--', yet gives them to a balance
    // of 0, which a truthiness check would miss.
    const dots = isMasked && typeof amount === 'number' && (
      <DotsHidePriceView size={6} color={styles.amount.color} />
    );

    // A right-to-left row is laid out mirrored, so placing the dots first there keeps them to the
    // right of the symbol in both directions.
    return (
      <View style={[styles.row, containerStyle]}>
        <View style={styles.figures}>
          <TextView testID={labels.balance} preset="Body/XS" style={styles.label}>
            {texts.balance}
          </TextView>
          <View style={styles.amountRow}>
            {isRTL && dots}
            {amount === undefined ? (
              <SkeletonView width={116} height={isActive ? 24 : 18} style={styles.placeholder} />
            ) : (
              <TextView
                testID={`${testId}${labels.amount}`}
                preset={isActive ? 'Label/LG' : 'Label/MD'}
                style={styles.amount}
              >
                {amount === null ? UNKNOWN : write(amount)}
              </TextView>
            )}
            {!isRTL && dots}
          </View>
        </View>
        {showCurrencyFlag && !!currency && (
          <CurrencyFlagView testID={views.currencyFlag} currency={currency} size={32} />
        )}
      </View>
    );
  },
);

/**
 * The amount row has a minimum height of 24, so the smaller 18 skeleton of an inactive card does
 * not make it shorter than an active one's.
 */
const stylesCreator = (theme: LegacyTheme, isActive: boolean) => {
  const { strong, subdued, tonal } = getCardColors(theme, isActive);
  return {
    row: { flexDirection: 'row', alignItems: 'flex-end', gap: 16 },
    figures: { flex: 1, gap: 2 },
    label: { color: subdued },
    amountRow: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 6 },
    amount: { flexShrink: 1, color: strong },
    placeholder: { borderRadius: theme.radius.xs, backgroundColor: tonal },
  } as const;
};
