/*
 * Lays out the chart and the trading controls from several models. The route's params make the
 * instrument model, and that one together with the margin details makes the screen's own, so the
 * hooks have to run in this order. Values that change while trading are read in small observers or
 * through functions, so a new price or lot size does not redraw the whole screen. The chart and
 * the controls wait behind the gate, while the app bar, the sheets and the confirmation stand
 * outside it, whatever state the instrument is in.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OrderEntryAppBarComponent } from '#/features/order-entry/components/app-bar/OrderEntryAppBarComponent';
import { BuySellButtonView } from '#/features/order-entry/components/buttons/BuySellButtonView';
import { MarginRequiredModal } from '#/features/order-entry/components/margin-required/MarginRequiredModal';
import { useMarginDetailsViewModel } from '#/features/order-entry/hooks/useMarginDetailsViewModel';
import { QuickTradeConfirmationComponent } from '#/features/quick-trade/components/confirmation/QuickTradeConfirmationComponent';
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { useStrings } from '#/localisation/useStrings';
import type { RouteParams } from '#/navigation/routeParams';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartComponent } from '../../components/ChartComponent';
import { InstrumentCloseSheet } from '../../components/InstrumentCloseSheet';
import { useInstrumentScreenViewModel } from '../../hooks/useInstrumentScreenViewModel';
import type { ChartFullScreenViewModel } from '../../view-models/ChartFullScreenViewModel';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';
import { InstrumentGate } from '../instrument/InstrumentGate';
import { AppBarRightIconView } from './AppBarRightIconView';
import { chartFullScreenTestIds as testIds } from './chartFullScreenTestIds';
import { LotsAndMarginComponent } from './LotsAndMarginComponent';
import { TradeSideFooterComponent } from './TradeSideFooterComponent';
import { useChartFullScreenViewModel } from './useChartFullScreenViewModel';

type Props = { viewModel: ChartFullScreenViewModel; instrument: InstrumentScreenViewModel };

/** A window that is wide and low has room for the buttons beside the chart. */
const isLandscape = ({ width, height }: { width: number; height: number }) => width > height && width >= 560;

/**
 * Prices and spread go in as functions, so they are not read here and a new price does not redraw
 * this component. That is why it needs no observer of its own.
 */
const PlainButtons = ({ instrument }: Pick<Props, 'instrument'>) => (
  <View testID={testIds.buttons.buyAndSell} style={useStyles().buySell}>
    <BuySellButtonView
      onSellPress={instrument.onSellPress}
      onBuyPress={instrument.onBuyPress}
      onDisabledSellPress={instrument.onDisabledSellPress}
      onDisabledBuyPress={instrument.onDisabledBuyPress}
      bidPrice={() => instrument.bidPrice}
      askPrice={() => instrument.askPrice}
      spread={() => instrument.spread}
    />
  </View>
);

/**
 * Two flags choose the parts independently. Lots and margin appear when simple mode is not
 * visible, and the footer takes the place of the plain buttons when trading from the chart is
 * enabled. With simple mode visible and trading from the chart off, just the plain buttons are
 * left.
 */
const Trading = observer(({ viewModel, instrument }: Props) => (
  <>
    {!viewModel.isSimpleModeVisible && <LotsAndMarginComponent viewModel={viewModel.lotsMarginViewModel} />}
    {viewModel.isTradeFromChartEnabled ? (
      <TradeSideFooterComponent viewModel={viewModel} />
    ) : (
      <PlainButtons instrument={instrument} />
    )}
  </>
));

/**
 * The app bar gets this as a finished element, so it has to observe the mode itself. A change then
 * redraws the switch and not the screen around it.
 */
const ModeSwitch = observer(({ viewModel }: Pick<Props, 'viewModel'>) => (
  <AppBarRightIconView
    testId={testIds.buttons.tradingToggle}
    accessibilityLabel={useStrings().instrumentScreen.tradePreferences.quickTradeLabel}
    isVisible={viewModel.isSwitchToggleVisible}
    isSimpleMode={viewModel.isSimpleModeVisible}
    onPress={viewModel.onSwitchModePress}
  />
));

/**
 * Lots and side are read here and not in the screen, so a change of either redraws the modal
 * without the chart.
 */
const MarginRequired = observer(
  ({
    viewModel,
    ...props
  }: Pick<Props, 'viewModel'> & { marginDetailsViewModel: MarginDetailsViewModel }) => (
    <MarginRequiredModal {...props} lots={viewModel.lotsValue} tradeSide={viewModel.tradeSide} />
  ),
);

/** One instrument's chart over the whole screen, with what it takes to trade from it. */
export const ChartFullScreen = observer(() => {
  const { params } = useRoute<RouteProp<RouteParams, 'ChartFullScreen'>>();
  const instrument = useInstrumentScreenViewModel(params);
  const { symbolName } = instrument;
  const marginDetailsViewModel = useMarginDetailsViewModel({ symbolName });
  // A new instrument model or new margin details bring a new screen model too, since it holds on
  // to both.
  const viewModel = useChartFullScreenViewModel(instrument, marginDetailsViewModel);
  useHardwareBackHandler(viewModel.onBackPress);
  const { top, right, bottom, left } = useSafeAreaInsets();
  // Follows the window, so turning the device moves the buttons. At 800 by 360 they stand beside
  // the chart; at 500 by 400 the window is wider than high but under 560, so they stay below it.
  const isWide = isLandscape(useWindowDimensions());
  const styles = useStyles();
  return (
    <View
      testID={testIds.view}
      style={[
        styles.screen,
        { paddingTop: top + styles.barGap, paddingRight: right, paddingBottom: bottom, paddingLeft: left },
      ]}
    >
      <OrderEntryAppBarComponent
        params={{ symbol: symbolName }}
        rightComponent={<ModeSwitch viewModel={viewModel} />}
      />
      <InstrumentGate model={instrument}>
        <ScrollView contentContainerStyle={[styles.body, isWide && styles.wide]}>
          <View style={[styles.chart, isWide && styles.besideButtons]}>
            <ChartComponent
              isExpanded
              symbolName={symbolName}
              parentName="instrument"
              containerStyle={styles.ground}
              onQuickOrderPress={instrument.onCreateOrderPress}
              onExpandTogglePress={viewModel.onExpandTogglePress}
            />
          </View>
          <View style={isWide && styles.side}>
            <Trading viewModel={viewModel} instrument={instrument} />
            <KeepFreeView />
          </View>
        </ScrollView>
      </InstrumentGate>
      <MarginRequired viewModel={viewModel} marginDetailsViewModel={marginDetailsViewModel} />
      <InstrumentCloseSheet model={instrument} />
      <QuickTradeConfirmationComponent
        instrument={instrument}
        orderPlacementStore={viewModel.orderPlacementStore}
      />
    </View>
  );
});

/**
 * barGap is a number and not a style, because the screen adds it to the top inset. The body grows
 * to the height of the window and the chart takes what the controls leave of it, but no less than
 * 200. In the wide layout the controls keep 280, so the narrowest window of 560 leaves the other
 * 280, less the side insets, to the chart.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  // The bar stands where it does on the ticket.
  barGap: spacing[8],
  body: { flexGrow: 1 },
  wide: { flexDirection: 'row' },
  // Where it does not fit above the buttons, the screen scrolls.
  chart: { flex: 1, minHeight: 200 },
  besideButtons: { paddingBottom: spacing[16] },
  ground: { backgroundColor: colors.surface.primary },
  side: { justifyContent: 'flex-end', width: 280 },
  buySell: { margin: spacing[16] },
}));
