/*
 * Draws the content of the quick trade sheet: the side and symbol, the margin, leverage, costs and
 * account, the one-tap switch and the button that places the order. The pressed order goes into a
 * view model, and nearly all that is shown or called comes back from it; onConfirm too is handed
 * to the model and not called here. Several figures are passed on as functions, so they are read
 * further down and not during this component's own render. When the model sets ottModalVisible,
 * the consent sheet opens on top, and its answer returns to the model.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useMarginDetailsViewModel } from '#/features/order-entry/hooks/useMarginDetailsViewModel';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useQuickTradeModalViewModel } from '../../hooks/useQuickTradeModalViewModel';
import type {
  QuickTradeModalParams,
  QuickTradeModalViewModel,
} from '../../view-models/QuickTradeModalViewModel';
import { OneTapTradingModalView } from '../one-tap/OneTapTradingModalView';
import { useTapGuardUnderSheet } from '../one-tap/useTapGuardUnderSheet';
import { TradePreferenceRow } from '../preferences/TradePreferenceRow';
import { InterestInfoTooltipView } from './InterestInfoTooltipView';
import { MarginInfoView } from './MarginInfoView';
import { QuickTradeInfoRowView } from './QuickTradeInfoRowView';
import { quickTradeModalTestIds as testIds } from './quickTradeModalTestIds';

/** The order that the user has pressed, and the instrument's costs. */
export type PressedOrder = {
  symbol: ProtoOrvoSymbol;
  lots: number;
  tradeSide: ProtoOrvoTradeSide;
  /**
   * Narrowed to the two models of the costs, so that a caller need not supply a whole instrument
   * screen.
   */
  instrumentScreenViewModel: Pick<QuickTradeModalParams, 'commissionInfoViewModel' | 'interestInfoViewModel'>;
};

export type QuickTradeModalComponentProps = PressedOrder & {
  /** False while the sheet slides out. */
  isShown: boolean;
  /**
   * Typed after the view model's parameter, since it is passed through unchanged.
   */
  onConfirm: QuickTradeModalParams['onConfirm'];
  /**
   * While true, the order button shows that it is loading, and both it and the one-tap switch are
   * disabled. The model is told as well.
   */
  isLoading: boolean;
};

/**
 * An observer of its own, so that a change of the commissions draws this row again and not the
 * whole sheet.
 */
const Commissions = observer(({ model }: { model: QuickTradeModalViewModel }) => {
  const label = useStrings().instrumentScreen.quickTradeModal.commissions;
  const { commissions } = model;
  // Without a value the whole row is left out, label included, so no empty line stands between the
  // others.
  return commissions ? (
    <QuickTradeInfoRowView testID={testIds.commissions} label={label} value={commissions} />
  ) : null;
});

export const QuickTradeModalComponent = observer(
  ({
    isShown,
    onConfirm,
    isLoading,
    symbol,
    lots,
    tradeSide,
    instrumentScreenViewModel: { commissionInfoViewModel, interestInfoViewModel },
  }: QuickTradeModalComponentProps) => {
    const styles = useStyles();
    // The markets screen lends the text that the order button bears while the price is not live.
    const { instrumentScreen, marketsScreen } = useStrings();
    const { quickTradeModal: texts, tradePreferences } = instrumentScreen;
    // Has to come before the next hook, which takes the margin details from it.
    const marginDetailsViewModel = useMarginDetailsViewModel({ symbolName: symbol.name });
    // The single source for the content below. Its isPriceLive decides both the text of the order
    // button and, together with isLoading, whether the button is enabled; presses on the disabled
    // button have their own handler in the model and do not pass the tap guard.
    const model = useQuickTradeModalViewModel({
      tradeSide,
      lots,
      symbol,
      marginDetailsViewModel,
      interestInfoViewModel,
      commissionInfoViewModel,
      onConfirm,
      isLoading,
    });
    // Stops a tap on the order button when this sheet is leaving or when the consent has just
    // uncovered it. If the consent goes at 1000 ms, that moment is noted: a tap at 1000 ms is
    // dropped, and one at 1500 ms reaches onPlaceOrderPress. Without it, the second half of a
    // double tap on the consent could send an order.
    const guardTap = useTapGuardUnderSheet(isShown, model.ottModalVisible);
    return (
      <View style={styles.content}>
        <View accessible accessibilityRole="header" style={styles.header}>
          <View style={styles.title}>
            <IconView
              icon={model.isBuy ? 'TrendUp' : 'TrendDown'}
              tint={model.isBuy ? styles.buyColor : styles.sellColor}
            />
            <TextView testID={testIds.title} preset="Heading/MD" style={styles.titleText}>
              {model.titleText}
            </TextView>
          </View>
          <TextView testID={testIds.symbol} preset="Heading/MD" align="center">
            {model.symbolName}
          </TextView>
        </View>
        <MarginInfoView
          tradeSize={() => model.tradeSize}
          marginRequired={() => model.marginDetails.margin}
          tooltipOpen={model.marginInfoTooltipOpen}
          onTooltipPress={model.onMarginInfoTooltipToggle}
        />
        <QuickTradeInfoRowView
          testID={testIds.leverage}
          label={texts.leverage}
          value={() => model.leverage}
        />
        <Commissions model={model} />
        <QuickTradeInfoRowView
          testID={testIds.overnightInterest}
          label={`${texts.overnightInterest} ${texts.estimated}`}
          value={() => model.interest}
          extraValue={() => model.dailyInterestRate}
          isHelpOpen={model.interestInfoTooltipOpen}
          onHelpPress={model.onInterestHelpPress}
        />
        {model.interestInfoTooltipOpen && (
          <InterestInfoTooltipView
            tradeSize={() => model.tradeSize}
            dailyInterestRate={() => model.dailyInterestRate}
          />
        )}
        <QuickTradeInfoRowView
          testID={testIds.tradingAccount}
          label={texts.tradingAccount}
          value={model.displayedTradingAccountNumber}
        />
        <View style={styles.divider} />
        <TradePreferenceRow
          testID={testIds.oneTapTrading}
          label={tradePreferences.oneTapTradingLabel}
          description={tradePreferences.oneTapTradingDescription}
          value={model.isOttEnabled}
          onValueChange={model.onOttSwitchChanged}
          // The order has taken the choice with it.
          disabled={isLoading}
        />
        <BaseButton
          testID={testIds.placeOrderButton}
          buttonSize="Large"
          text={model.isPriceLive ? texts.placeOrder : marketsScreen.reconnecting}
          loading={isLoading}
          disabled={isLoading || !model.isPriceLive}
          onPress={() => guardTap(model.onPlaceOrderPress)}
          onDisabledPress={model.onDisabledPress}
        />
        <OneTapTradingModalView
          bottomSheetIsVisible={isShown && model.ottModalVisible}
          onSuccess={model.onOttModalConfirm}
          onDismissModal={model.onOttModalDismiss}
        />
      </View>
    );
  },
);

/**
 * The first two entries are plain colours and not styles; they are kept here to follow the theme,
 * and tint the arrow. The title may shrink, so that a long one wraps beside its icon.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  buyColor: colors.icon.positive.default,
  sellColor: colors.icon.negative.default,
  content: { gap: spacing[16] },
  header: { gap: spacing[4] },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing[8] },
  titleText: { flexShrink: 1 },
  divider: { height: stroke.xs, backgroundColor: colors.stroke.primary },
}));
