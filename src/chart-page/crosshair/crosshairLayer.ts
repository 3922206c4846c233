/*
 * Joins the crosshair's state and view to the user's input and the app's messages. Input changes
 * the price in the state or the share of the width, and `findCrosshair` works out the bar and
 * position from these and the current scales. `render` runs with each draw of the library and
 * after each move, and leaves in `shown` what the labels say, which the reports and the next
 * gesture start from. A changed price is reported when a drag ends or a key is released, not on
 * the way.
 */
import type { Logical } from 'lightweight-charts';
import type { CrosshairPlace } from '../ChartContext';
import { clamp } from '../clamp';
import { type Drag, followDrags } from '../controls/followDrags';
import { Pane } from '../controls/Pane';
import { readPrice, roundPrice } from '../controls/prices';
import type { Layer } from '../Layer';
import { CrosshairState } from './CrosshairState';
import { createCrosshairView } from './createCrosshairView';
import { followLongPresses } from './followLongPresses';

const BAR_STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

/** It keeps its price and its place from left to right, so the bars pass under it when the user pans. */
export const crosshairLayer: Layer = (context) => {
  const { chart, series, formats, send } = context;
  const timeScale = chart.timeScale();
  const pane = new Pane(context);
  const state = new CrosshairState();
  /** It begins clear of the tags, which stand on the left. */
  let shareOfWidth = 0.7;
  let hasPlus = false;
  /** What the labels say at this moment. */
  let shown: CrosshairPlace | undefined;
  // Set only by a change of price, so a purely sideways drag reports nothing.
  let isReportOwed = false;

  const xOf = (index: number) => clamp(timeScale.logicalToCoordinate(index as Logical) ?? 0, 0, pane.width);

  context.findCrosshair = () => {
    // The state stays on while an order line is drawn, so the crosshair can return afterwards at
    // its price.
    if (!state.isOn || context.isOrderLineDrawn || !pane.hasScale) return undefined;
    const settled = state.settle((price) => !pane.edgeOf(price), pane.priceAt(pane.height / 2));
    const logical = timeScale.coordinateToLogical(shareOfWidth * pane.width) ?? 0;
    // The nearest bar counts: 41.6 gives bar 42, and a place to the right of the last bar gives
    // the last one.
    const index = clamp(Math.round(logical), 0, context.bars.length - 1);
    return { x: xOf(index), index, price: roundPrice(settled, formats.digits) };
  };

  const render = () => {
    shown = context.findCrosshair();
    if (!shown) {
      view.hide();
      context.crosshairLabel = undefined;
      return;
    }
    const { price, index } = shown;
    // This runs inside a draw, so without the check each draw would ask for another.
    if (context.crosshairLabel?.price !== price) {
      context.crosshairLabel = { price, y: clamp(pane.yOf(price), 0, pane.height) };
      // The other labels make room in the next frame.
      context.redraw();
    }
    view.show({ ...shown, labelY: context.crosshairLabel.y, bar: context.bars[index]!, hasPlus });
  };

  // An undefined `x` or `price` leaves that direction alone, which lets a label be dragged along
  // one axis.
  const moveTo = (x: number | undefined, price: number | undefined) => {
    if (x !== undefined) shareOfWidth = clamp(x / pane.width, 0, 1);
    if (price !== undefined && price !== state.price) {
      state.price = price;
      isReportOwed = true;
    }
    // Rendered at once, because callers read `shown` straight after the move.
    render();
    context.redraw();
  };

  /** The app writes each price to its storage, and takes it to mean that the crosshair is on. */
  const report = () => {
    if (isReportOwed && shown) {
      // Remembered before it is sent, so that the app's echo is not taken for a new wish that
      // would pull the crosshair back.
      state.remember(shown.price);
      send({ crosshairPriceUpdated: { price: shown.price } });
    }
    isReportOwed = false;
  };

  const hold = (x: number | undefined, y: number | undefined): Drag => {
    state.isHeld = true;
    // Read once as the hold begins. A drag upwards stops at the legend: with `top` 29, a start at
    // 50 and a `dy` of -40, the price is taken at 29 and not at 10.
    const top = context.legendHeights.crosshair;
    // A cancelled drag also keeps the price it reached, and reports it.
    const letGo = () => {
      state.isHeld = false;
      report();
    };
    return {
      move: (dx, dy) =>
        moveTo(
          x === undefined ? undefined : x + dx,
          y === undefined ? undefined : pane.priceAt(Math.max(top, y + dy)),
        ),
      drop: letGo,
      cancel: letGo,
    };
  };

  const close = () => {
    // Comes before the switch-off, so that a price still owed goes out ahead of `isOn: false`. The
    // app would read a later one as the crosshair being on.
    cancelDrag();
    if (!state.isOn) return;
    state.switchOff();
    render();
    context.redraw();
    send({ crosshairToggled: { isOn: false } });
  };

  const view = createCrosshairView(context, pane, {
    onClose: close,
    onPlus() {
      const currentPrice = context.bid;
      if (shown && currentPrice)
        send({ crosshairPlusIconClicked: { crosshairPrice: shown.price, currentPrice } });
    },
  });

  // The price label moves only up and down and the time label only sideways. The other grips move
  // both ways.
  const cancelDrag = followDrags(context, view.grips, 'free', (grip) => {
    const y = shown && clamp(pane.yOf(shown.price), 0, pane.height);
    return hold(grip === view.priceLabel ? undefined : shown?.x, grip === view.timeLabel ? undefined : y);
  });

  followLongPresses(context, (x, y) => {
    const isOnPanes = x <= pane.width && y <= window.innerHeight - timeScale.height();
    if (context.isOrderLineDrawn || !pane.hasScale || !isOnPanes) return undefined;
    // The pane of an indicator has bars to choose from, but no prices.
    const priceY = y <= pane.height ? y : undefined;
    const wasOn = state.isOn;
    state.isOn = true;
    moveTo(x, priceY === undefined ? undefined : pane.priceAt(priceY));
    if (!wasOn && shown) {
      // The toggle message carries the price itself, so the report owed by the move is dropped.
      isReportOwed = false;
      state.remember(shown.price);
      send({ crosshairToggled: { isOn: true, price: shown.price } });
    }
    return hold(x, priceY);
  });

  view.handle.addEventListener('keydown', (event) => {
    if (!shown) return;
    const step = BAR_STEPS[event.key];
    const price = pane.priceAfterKey(shown.price, event);
    if (!step && !price) return;
    event.preventDefault();
    moveTo(step && xOf(shown.index + step), price);
  });
  // A held key repeats its keydown, so one report on release covers the whole run.
  view.handle.addEventListener('keyup', report);
  view.root.addEventListener('keydown', ({ key }) => key === 'Escape' && close());

  // Only while the library draws is it sure that the scales are those of this frame.
  const views = [{ renderer: () => ({ draw: render }) }];
  series.attachPrimitive({ paneViews: () => views });

  context.on('bars', ({ isReplaced }) => isReplaced && state.unsettle());
  context.on('orderLine', () => {
    cancelDrag();
    // Without `isOn`, so that the user's setting outlasts the order.
    send({ crosshairDisabled: { isCrosshairBtnDisabled: context.isOrderLineDrawn } });
  });

  return {
    crosshair({ isOn, price }) {
      state.receive(isOn, readPrice(price));
      context.redraw();
    },
    tradingFromChartFlags({ enabled, showCrosshairPlus }) {
      hasPlus = enabled && showCrosshairPlus;
      context.redraw();
    },
  };
};
