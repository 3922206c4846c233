/*
 * Shows the right-hand part of the account's row in the bar. A view model built from the stores
 * decides between a skeleton, a button for funding the account, and a label with its figure. The
 * currency's flag follows the button or the figure when a currency code is known. Whatever is not
 * a button lets presses through to the pressable that AccountSummaryAuthenticated lays behind the
 * row.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { CurrencyFlagView } from '#/features/accounts/components/CurrencyFlagView';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TrendText } from '#/ui-kit/components/text/TrendText';
import { AccountPortfolioOverviewViewModel } from '../../view-models/AccountPortfolioOverviewViewModel';
import { AccountPortfolioOverviewSkeleton, CURRENCY_FLAG_SIZE } from './AccountPortfolioOverviewSkeleton';
import { accountSummaryBarTestIds as ids } from './accountSummaryBarTestIds';
import { BAR_BUTTON, BAR_TEXT, stylesCreator } from './barStyles';

/**
 * An observer of its own, because it alone reads the label, the value and its colouring. A tick of
 * the figure then redraws this part and leaves the flag and the row around it as they are.
 */
const Figure = observer(({ viewModel }: { viewModel: AccountPortfolioOverviewViewModel }) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <View style={layout.figure}>
      <Text
        {...BAR_TEXT}
        numberOfLines={1}
        testID={ids.rightColumnTexts.title}
        style={[styles.message, styles.subdued]}
      >
        {viewModel.label}
      </Text>
      <TrendText
        testId={ids.rightColumnTexts.value}
        value={viewModel.value}
        isColored={viewModel.isColored}
        textStyles={layout.value}
      />
    </View>
  );
});

/** The end of the account's row. Presses beside its button reach the row. */
export const AccountPortfolioOverview = observer(() => {
  const stores = useStores();
  const viewModel = useViewModel(() => new AccountPortfolioOverviewViewModel(stores), [stores]);
  // This return stands after the hooks, so they run in the same order whether or not the figures
  // are loading.
  if (viewModel.isLoading)
    return <AccountPortfolioOverviewSkeleton testId={ids.skeleton.portfolioOverview} />;
  return (
    <View style={layout.row}>
      {viewModel.shouldShowFundAccountButton ? (
        <BaseButton
          {...BAR_BUTTON}
          testID={ids.buttons.fundAccount}
          text={viewModel.strings.buttons.fundAccount}
          onPress={viewModel.onButtonPress}
        />
      ) : (
        <Figure viewModel={viewModel} />
      )}
      {!!viewModel.currencyCode && (
        <View style={layout.flag}>
          <CurrencyFlagView currency={viewModel.currencyCode} size={CURRENCY_FLAG_SIZE} />
        </View>
      )}
    </View>
  );
});

/**
 * With 'box-none' the row takes no press itself but its button still can, while 'none' shuts out
 * the figure and the flag altogether. The figure's value may not shrink, so a narrow screen cuts
 * the label instead.
 */
const layout = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'box-none' },
  figure: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4, pointerEvents: 'none' },
  // Digits of one width keep the label still while the figure ticks.
  value: { flexShrink: 0, fontVariant: ['tabular-nums'] },
  flag: { pointerEvents: 'none' },
});
