/*
 * Connects the app's messages about the edited order to three draggable lines and reports the
 * user's actions back. Each handler stores what was sent and ends in `refresh`, which derives the
 * look of every line from the stored messages and flags, so the messages may arrive in any order.
 * The protections depend on the main line: their buttons sit in its tag, and without a price they
 * wait beside it.
 */
import type { ChartContext } from '../ChartContext';
import { clamp } from '../clamp';
import { addControlsRoot, TOUCH_SIZE } from '../controls/addControlsRoot';
import { setColors, setShown, setText } from '../controls/elements';
import type { Pane } from '../controls/Pane';
import { readPrice } from '../controls/prices';
import type { MessageHandlers } from '../Layer';
import type {
  ChartLineTag,
  ChartMainPriceLine,
  ChartPriceLineError,
  ChartProtectionPriceLine,
  TradingFromChartFlags,
} from '../messages/priceLines';
import { ORDER_LINE_STYLES, OrderLine, type OrderLineLook } from './OrderLine';

/** `sideOfBuy` is 1 for the line that lies below a buy on the screen. */
const PROTECTIONS = [
  {
    name: 'stopLoss',
    buttonTag: 'slButtonTag',
    toggle: 'stopLossPriceLineToggled',
    moneyWords: 'estimatedLoss',
    sideOfBuy: 1,
  },
  {
    name: 'takeProfit',
    buttonTag: 'tpButtonTag',
    toggle: 'takeProfitPriceLineToggled',
    moneyWords: 'estimatedProfit',
    sideOfBuy: -1,
  },
] as const;

/**
 * Only an explicit false marks the price as wrong. A missing error or a missing flag does not.
 */
const errorColorOf = (error: ChartPriceLineError | undefined) =>
  error?.priceIsValid === false ? error.errorColor : undefined;

/** A line is kept and drawn with every frame, so one that cannot be drawn is refused when it comes. */
const checkTags = (bin: { color: string } | undefined, ...tags: (ChartLineTag | undefined)[]) => {
  if (!bin || tags.some((tag) => typeof tag?.title !== 'string')) throw new Error('The line lacks a tag');
};

/** The main line, the stop loss and the take profit of the order that is being edited. */
export const createOrderLines = (context: ChartContext, pane: Pane) => {
  const root = addControlsRoot(context, ORDER_LINE_STYLES);
  // Until the flags arrive, lines can be shown but not moved or removed.
  let flags: TradingFromChartFlags = { enabled: false, showCrosshairPlus: false };
  let order: ChartMainPriceLine | undefined;
  let orderError: ChartPriceLineError | undefined;
  let isMainHidden = false;

  // Falls back to the bid while the main line is not drawn, and stays within the pane so that
  // waiting tags remain near its edge at worst.
  const getEntryY = () => clamp(pane.yOf(main.price ?? context.bid ?? 0), 0, pane.height);

  const main: OrderLine = new OrderLine(context, pane, root, {
    name: 'price',
    getWaitingY: getEntryY,
    onBin() {
      // With confirmation on, the line stays as it is and the app is only told of the request.
      if (flags.confirmMainPriceLineBinClick) {
        context.send({ mainPriceLineConfirmCancel: true });
        return;
      }
      // An order without a price is not always sent, so the line does not wait to be told.
      main.state.receive(undefined, true);
      context.send({ mainPriceLineRemoved: true });
      refresh();
    },
  });

  const protections = PROTECTIONS.map(({ name, buttonTag, toggle, moneyWords, sideOfBuy }) => {
    let sent: ChartProtectionPriceLine | undefined;
    const line = new OrderLine(context, pane, root, {
      name,
      // Y grows downwards. For a buy the stop loss waits one TOUCH_SIZE below the entry and the
      // take profit one above. A sell swaps them, and without an order the sides are those of a
      // buy.
      getWaitingY: () => getEntryY() + TOUCH_SIZE * (order?.isBuy === false ? -sideOfBuy : sideOfBuy),
      onBin() {
        // Forgetting the message hides the line at once, without waiting for the app to confirm.
        sent = undefined;
        context.send({ [toggle]: { isOn: false } });
        refresh();
        // The bin that was pressed has just been hidden with its line, so the keyboard focus moves
        // to the main line.
        main.focus();
      },
    });
    // The button only asks. The line appears when the app answers with a message that is on.
    const { button, face } = main.addButton(() => {
      context.send({ [toggle]: { isOn: true } });
      main.focus();
    });
    return {
      line,
      receive(message: ChartProtectionPriceLine) {
        // A message that turns the line off may lack its tags, since nothing is drawn from it.
        if (message.isOn) checkTags(message.deleteIconTag, message.protectionTag, message.profitLossTag);
        sent = message;
        const price = message.isEmptyState ? undefined : readPrice(message.price);
        // A hidden line has no drag worth keeping, so it takes any price that comes. This has to
        // be read before `refresh` shows the line.
        line.state.receive(price, message.overwritePrice || !line.isShown);
        refresh();
      },
      refresh() {
        // A protection is shown whenever its message is on, even without a price. The main line,
        // in contrast, needs one.
        line.setLook(
          sent?.isOn ? { ...getProtectionLook(sent), moneyWords: context.words[moneyWords] } : undefined,
        );
        // The button stands in for its line: it is offered only while the line is hidden and
        // trading is enabled.
        setShown(button, flags.enabled && !line.isShown);
        if (!order) return;
        setText(face, order[buttonTag].title);
        setColors(face, order[buttonTag].color, order[buttonTag].textColor);
      },
    };
  });

  const getProtectionLook = (sent: ChartProtectionPriceLine): OrderLineLook => ({
    color: sent.protectionTag.color,
    tag: sent.protectionTag,
    money: sent.profitLossTag,
    binColor: sent.deleteIconTag.color,
    errorColor: errorColorOf(sent.priceLineError),
    canMove: flags.enabled,
    canRemove: flags.enabled,
  });

  const getMainLook = ({ isBuy, sideTag, color, deleteIconTag, hasFixedPosition }: ChartMainPriceLine) => {
    // The title may be the lots alone, and nothing else on the line would tell a buy from a sell.
    const side = isBuy ? context.words.buy : context.words.sell;
    // A title of '0.5' on a buy becomes the word for buy followed by 0.5, while a title that is
    // already just that word is not doubled.
    return {
      color,
      tag: { ...sideTag, title: side === sideTag.title ? side : `${side} ${sideTag.title}` },
      binColor: deleteIconTag.color,
      errorColor: errorColorOf(orderError),
      canMove: flags.enabled && !hasFixedPosition,
      canRemove: flags.enabled,
    };
  };

  // The flag on the context is set before the event goes out, so listeners read the new value. The
  // event is sent only when the main line appears or disappears, not on each refresh.
  const refresh = () => {
    main.setLook(order && !isMainHidden && main.state.price ? getMainLook(order) : undefined);
    for (const protection of protections) protection.refresh();
    if (context.isOrderLineDrawn !== main.isShown) {
      context.isOrderLineDrawn = main.isShown;
      context.emit('orderLine', undefined);
    }
    context.redraw();
  };

  const handlers = {
    strings: refresh,
    tradingFromChartFlags(sent) {
      flags = sent;
      refresh();
    },
    priceLine(sent, { hideMainPriceLine }) {
      // The check comes before anything is stored, so a refused message leaves the previous order
      // in place.
      checkTags(sent.deleteIconTag, sent.sideTag, sent.slButtonTag, sent.tpButtonTag);
      order = sent;
      // An order with a fixed position always takes the app's price. Otherwise the state decides
      // whether the price is a late echo of a drag.
      main.state.receive(
        readPrice(sent.price),
        sent.overwritePrice || sent.hasFixedPosition || !main.isShown,
      );
      // A message that does not mention hiding keeps the last known choice.
      isMainHidden = hideMainPriceLine ?? isMainHidden;
      refresh();
    },
    priceLineError(error) {
      orderError = error;
      refresh();
    },
    hideMainPriceLine(isHidden) {
      isMainHidden = isHidden;
      refresh();
    },
    stopLossPriceLine: protections[0]!.receive,
    takeProfitPriceLine: protections[1]!.receive,
  } satisfies MessageHandlers;

  // The main line comes first, followed by the stop loss and the take profit in the order of
  // PROTECTIONS, on which the two indexed handlers also rely.
  return { root, lines: [main, ...protections.map(({ line }) => line)], handlers };
};
