/*
 * Shows the fields and details of an order in several situations: pending, dragged in the chart,
 * wrong, spread bet and new. The components expect stores and a view model, so small substitutes
 * are built at module level and a root store factory is registered before anything here renders.
 * Each sample then turns a few options into one model, which the fields and the details share. The
 * prices at the side buttons are fixed, and choosing a side affects only those buttons.
 */
import { NavigationContext } from '@react-navigation/native';
import { type ComponentProps, useEffect, useState } from 'react';
import { View } from 'react-native';
import type { RootStore } from '#/app/RootStore';
import { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { OrderDetails } from '#/features/manage-trade/screens/pending-order/legacy/parts/details/OrderDetails';
import { OrderQuantityPrice } from '#/features/manage-trade/screens/pending-order/legacy/parts/fields/OrderQuantityPrice';
import { BuySellButtonView } from '#/features/order-entry/components/buttons/BuySellButtonView';
import { createLotsInputViewModel } from '#/features/trading/view-models/createLotsInputViewModel';
import { createPriceInputForSymbol } from '#/features/trading/view-models/createPriceInputForSymbol';
import { OrderLifetimeViewModel } from '#/features/trading/view-models/OrderLifetimeViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { isRTL } from '#/platform/language/layoutDirection';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { ProtoOrvoOrder } from '#/protocol/generated/orders';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { spacing } from '#/ui-kit/tokens/layout';
import { sampleToasts } from '../SampleToasts';
import { Section } from '../Sections';

const { TIME_IN_FORCE_DAY, TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;

const ignore = () => {};

const localeStore = new LocaleStore();
/**
 * Answers undefined for every flag, so no sample depends on a flag being set.
 */
const featureFlagsStore = { get: () => undefined } as never;
const numericFormatterStore = new NumericFormatterStore({
  localeStore,
  featureFlagsStore,
  portfolioSettingsStore: { isMasked: false },
});
/**
 * Holds just the stores and the one navigation call given here, with the navigation call doing
 * nothing. The cast below hides the gaps from the type checker, so a component that starts to read
 * another store fails at run time, not at compile time.
 */
const foregroundStore = {
  appNavigationStore: { navigateToFeesModal: ignore },
  featureFlagsStore,
  localeStore,
  toastStore: sampleToasts,
};
// Runs when the module is loaded, which is before any component of the page renders. Each call
// wraps the same foregroundStore in a new object, so the stores themselves stay shared.
registerRootStoreFactory(() => ({ foregroundStore }) as unknown as RootStore);

/** Of a screen in front, which is where the buttons take presses. */
const navigation = { isFocused: () => true, addListener: () => ignore } as never;

/**
 * The limits and the step feed the lots input, and the whole symbol feeds the price input, so both
 * fields describe the same instrument.
 */
const symbol = ProtoOrvoSymbol.create({
  name: 'EURUSD',
  digits: 5,
  priceIncrement: 0.00001,
  minOrderSize: 0.01,
  maxOrderSize: 1000,
  minOrderSizeIncrement: 0.01,
});

/**
 * The intersection lets one object serve both components; a property that either of them needs
 * belongs in the model.
 */
type Model = ComponentProps<typeof OrderQuantityPrice>['model'] &
  ComponentProps<typeof OrderDetails>['model'];

type SampleOrder = {
  lots?: number;
  priceError?: string;
  isLimitOrder?: boolean;
  isNew?: boolean;
  isMarketOrderDisplayed?: boolean;
  isSpreadBetAccount?: boolean;
  tif?: ProtoOrvoTimeInForce;
};

/**
 * The defaults describe a pending limit order, and the remaining options are spread after them so
 * that they win. lots, priceError, isNew and tif are taken out first because they are inputs for
 * building the model, not properties of it. An order that is not new gets a shownOrder; for a new
 * one the spread of false adds no property at all.
 */
const createOrder = ({ lots = 0.25, priceError, isNew = false, tif, ...order }: SampleOrder) => {
  const shared = { localeStore, numericFormatterStore };
  // The price check ignores the entered price and returns the given message, so an error stays
  // whatever is typed. The wrong sample also passes 0.125 lots, which is 12.5 steps of 0.01 and
  // has three decimals where two are allowed. A spread bet changes the unit from lots to stake.
  return {
    isLimitOrder: true,
    isMarketOrderDisplayed: false,
    isSpreadBetAccount: false,
    ...order,
    ...(!isNew && { shownOrder: ProtoOrvoOrder.create({ time: 1_767_225_600 }) }),
    ...shared,
    isRTL,
    symbol,
    strings: localeStore.strings,
    analyticsStore: { track: ignore },
    lotsInput: createLotsInputViewModel({
      ...shared,
      defaultValue: lots,
      min: symbol.minOrderSize,
      max: symbol.maxOrderSize,
      step: symbol.minOrderSizeIncrement,
      decimalPlaces: 2,
      unit: order.isSpreadBetAccount ? 'stake' : 'lots',
    }),
    priceInput: createPriceInputForSymbol(symbol, localeStore, () => priceError, 1.08415, shared),
    orderLifetimeViewModel: new OrderLifetimeViewModel(
      { localeStore: { isRTL } },
      { initialTif: tif, initialExpireDate: '2027-03-31T16:30:00.000Z' },
    ),
    orderDetails: { orderSizeInfo: '1 lot = 100,000 units', tradingAccountInfo: '8300123' },
  } as unknown as Model;
};

const Order = ({ activeDragLine, ...order }: SampleOrder & { activeDragLine?: 'price' }) => {
  // The initialiser runs once per mounted order, so typed values survive a new render. Later
  // changes to the order's options are therefore not picked up; activeDragLine is kept out of the
  // model and passed on directly because it does change.
  const [model] = useState(() => createOrder(order));
  return (
    <View style={{ gap: spacing[16] }}>
      <OrderQuantityPrice model={model} activeDragLine={activeDragLine} onTooltipPress={ignore} />
      <OrderDetails model={model} onTooltipPress={ignore} />
    </View>
  );
};

const DraggedOrder = () => {
  const [activeDragLine, setActiveDragLine] = useState<'price'>();
  // Sets the line after the first render, so the fields see a change from undefined to price, as
  // when a drag begins, and not a value that was there from the start.
  useEffect(() => setActiveDragLine('price'), []);
  return <Order activeDragLine={activeDragLine} isLimitOrder={false} tif={TIME_IN_FORCE_GTD} />;
};

/** The prices of an instrument, which choose the side of a new order. */
const Sides = () => {
  // The side not chosen is the one shown as disabled, yet it keeps its handler: while buying, Sell
  // looks disabled, and its press handler sets isBuy to false and swaps the two.
  const [isBuy, setIsBuy] = useState(true);
  return (
    <NavigationContext value={navigation}>
      <BuySellButtonView
        bidPrice="1.08412"
        askPrice="1.08420"
        spread="0.8"
        showSellAsDisabled={isBuy}
        showBuyAsDisabled={!isBuy}
        onSellPress={() => setIsBuy(false)}
        onBuyPress={() => setIsBuy(true)}
      />
    </NavigationContext>
  );
};

export const ModifyOrderPage = () => (
  <>
    <Section title="A pending order">
      <Order />
    </Section>
    <Section title="Its line in the chart is dragged">
      <DraggedOrder />
    </Section>
    <Section title="Both fields are wrong">
      <Order lots={0.125} priceError="Price must be lower than 1.08410" tif={TIME_IN_FORCE_DAY} />
    </Section>
    <Section title="A spread bet">
      <Order isSpreadBetAccount />
    </Section>
    <Section title="A new order at the market's price">
      <Sides />
      <Order isNew isMarketOrderDisplayed />
    </Section>
    <Section title="A new pending order">
      <Order isNew />
    </Section>
  </>
);
