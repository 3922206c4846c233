/*
 * Turns an event of the connector into the title, sentence and highlights of a notification card.
 * `getNotificationType` picks the case, the case picks the strings, and local helpers word the
 * deal or the closed position. The sentence leaves with its places still in braces, and whoever
 * shows it fills them from the highlights by name. Nothing is kept between calls: strings, digits
 * and margin levels are read from the stores each time.
 */
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import { cleanLots } from '#/features/instruments/logic/cleanNumber';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { describeMarginCall } from '#/features/order-events/logic/describeMarginCall';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { getNotificationType } from '../logic/getNotificationType';

type Dependencies = {
  readonly accountMetricsStore: Pick<AccountMetricsStore, 'marginLevels'>;
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccountId'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber' | 'formatTradeSize'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get'>;
};

export type NotificationTexts = {
  title: string;
  /** Names each place of a highlight in braces. */
  sentence: string;
  /**
   * The keys have to match the names in braces in the localised sentence, or a place is left
   * without its text.
   */
  highlights: Readonly<Record<string, string>>;
};

/**
 * Any type other than limit and stop gives 'market', and so does an event without a type.
 */
const getOrderTypeParam = ({ type }: ConnectorEvent): string => {
  if (type === ProtoOrvoOrderType.ORDER_TYPE_LIMIT) return 'limit';
  return type === ProtoOrvoOrderType.ORDER_TYPE_STOP ? 'stop' : 'market';
};

/** What a notification says. */
export const describeNotification = (event: ConnectorEvent, stores: Dependencies): NotificationTexts => {
  const { accountMetricsStore, activeTradingAccountStore, localeStore, numericFormatterStore } = stores;
  // Both functions are called without their store, so they must not depend on `this`.
  const { formatNumber, formatTradeSize } = numericFormatterStore;
  const { strings } = localeStore;
  const { cardHeader, marginCall, orderExecution, orderRejection, stopOut } =
    strings.notificationScreen.notificationCard;
  const { titles } = cardHeader;
  // An event without a price or a symbol still gets a text, with a price of 0 and an empty name.
  const { price = 0, side, symbol = '' } = event;
  // The side is told in words, so the sign goes. For example, -0.30000000000000004 loses its sign
  // and its floating-point remainder and reads 0.3.
  const units = formatTradeSize(cleanLots(Math.abs(event.units ?? 0)));
  // Whatever is not a sell is worded as a buy, also when the side is missing.
  const isSell = side === ProtoOrvoTradeSide.TRADE_SIDE_SELL;

  /** The side of the position, which is closed by a deal of the other side. */
  const describeClosed = ({ buy, sell }: { buy: string; sell: string }) => ({
    highlighted: `${isSell ? buy : sell} ${units} ${symbol}`,
  });
  // Words the order by its own side, where `describeClosed` takes the opposite one. Units of 0 or
  // none choose the string without an amount, such as "Sell EURUSD @ 1.10000".
  const describeOrder = () => {
    const { orderSideAtPrice, orderSideUnitsAtPrice } = strings.common.toast.description;
    // `digits` is undefined for a symbol that is not in the list. The formatter must cope with
    // that: the test expects 0.12345 to keep all its decimals.
    const terms = {
      sideWord: isSell ? orderExecution.sell : orderExecution.buy,
      symbol,
      price: formatNumber({ value: String(price), digits: stores.symbolListStore.get(symbol)?.digits }),
    };
    // The history does not say how much a rejected stop loss was for.
    return {
      highlighted: event.units ? orderSideUnitsAtPrice({ ...terms, units }) : orderSideAtPrice(terms),
    };
  };
  const orderType = getOrderTypeParam(event);

  // There is no default case. Under strict null checks a new notification type without a case here
  // fails to compile, since the function could then end without a result.
  switch (getNotificationType(event)) {
    // A sell deal of 0.5 EURUSD closes a buy position, so the highlight is "Buy 0.5 EURUSD".
    case 'STOP_LOSS':
      return {
        title: titles.stopLoss,
        sentence: orderExecution.description.stopLoss,
        highlights: describeClosed(orderExecution),
      };
    case 'TAKE_PROFIT':
      return {
        title: titles.takeProfit,
        sentence: orderExecution.description.takeProfit,
        highlights: describeClosed(orderExecution),
      };
    // The words for buy and sell come from the `stopOut` strings here, not from those of an
    // executed order.
    case 'STOP_OUT':
      return { title: titles.stopOut, sentence: stopOut.description, highlights: describeClosed(stopOut) };
    case 'ORDER_EXECUTION':
      return {
        title: titles.order,
        sentence: orderExecution.description.successful({ orderType }),
        highlights: describeOrder(),
      };
    case 'ORDER_REJECTION':
      return {
        title: titles.rejection,
        sentence: orderRejection.description({ orderType }),
        highlights: describeOrder(),
      };
    case 'MARGIN_CALL': {
      // Those of other accounts are not known.
      const isInUse = event.account === activeTradingAccountStore.activeAccountId;
      // Undefined for another account, and also while the active one has no margin levels. The
      // sentence then shows "-" instead of a percentage.
      const liquidation = isInUse ? accountMetricsStore.marginLevels?.liquidation : undefined;
      // The two figures come in different units: a risk level of 87.5 reads "87.5%", and a
      // liquidation level of 0.55 reads "55%".
      const figures = describeMarginCall(
        { riskLevel: event.actualRiskLevel ?? 0, liquidation },
        numericFormatterStore,
      );
      // The liquidation figure brings its own space, so the sentence must not have another after
      // that place.
      return {
        title: titles.marginCall,
        sentence: marginCall.description,
        highlights: {
          highlightedRisk: figures.riskLevel,
          highlightedLiquidation: `${figures.liquidation} `,
        },
      };
    }
    // Empty texts instead of an exception, so one unknown event does not stop a caller that words
    // a whole list.
    case 'UNRECOGNIZED':
      return { title: '', sentence: '', highlights: {} };
  }
};
