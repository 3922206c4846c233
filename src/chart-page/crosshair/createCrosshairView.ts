/*
 * Builds the crosshair's elements once, hidden, and returns a `show` that moves and relabels them
 * from one reading. It holds no price or place of its own: the caller passes those in, while
 * theme, words and formats are read from the context at each call, so a change to them appears
 * with the next one. Clicks go to the two callbacks, and dragging is left to the caller, who gets
 * the elements for it in `grips`. The only thing written back to the context is the height of the
 * legend.
 */
import { LABEL_HEIGHT } from '../axes/placeAxisLabels';
import type { Bar } from '../bars/Bar';
import type { ChartContext } from '../ChartContext';
import { clamp } from '../clamp';
import { addControlsRoot, TOUCH_SIZE } from '../controls/addControlsRoot';
import {
  addButton,
  addElement,
  addIcon,
  moveTo,
  setAttributes,
  setShown,
  setText,
} from '../controls/elements';
import type { Pane } from '../controls/Pane';
import { placeTimeLabel, TIME_LABEL_WIDTH } from './placeTimeLabel';

const HALF_TOUCH = TOUCH_SIZE / 2;

/**
 * Negative margins centre an element on the point it is moved to: a strip of 21px pulled back by
 * 10px has 10px on either side of its middle pixel.
 */
const STYLES = `
.crosshair-level { height: 21px; margin-top: -10px; }
.crosshair-moment { width: 21px; margin-left: -10px; }
.crosshair-time { cursor: ew-resize; }
.crosshair-handle, .crosshair-plus { margin: -${HALF_TOUCH - 0.5}px; }
.crosshair-handle, .crosshair-level, .crosshair-moment { cursor: move; }
.crosshair-handle > .face { width: 15px; height: 15px; border: 2px solid var(--text); border-radius: 50%; box-shadow: 0 0 0 1.5px var(--ground); }
.crosshair-plus > .face { width: 24px; height: 24px; border-radius: 50%; background: var(--brand); color: var(--on-brand); }
.crosshair-price, .crosshair-time { display: flex; align-items: center; height: ${TOUCH_SIZE}px; margin-top: -${HALF_TOUCH}px; }
.crosshair-price { left: auto; right: 0; }
.crosshair-time { justify-content: center; width: ${TIME_LABEL_WIDTH}px; margin-left: -${TIME_LABEL_WIDTH / 2}px; }
.crosshair-price > .face, .crosshair-time > .face {
  height: ${LABEL_HEIGHT}px; padding: 0 6px; border-radius: 4px; background: var(--inverse); color: var(--on-inverse);
}
.crosshair-price > .face { flex: 1; padding: 0 4px; }
.crosshair-legend { display: flex; align-items: flex-start; min-height: 29px; background: var(--veil); }
.crosshair-close { align-items: flex-start; justify-content: flex-start; padding: 3px 6px; margin: 0 -15px -15px 0; z-index: 1; }
.crosshair-close > .face { width: 22px; height: 22px; border-radius: 50%; background: var(--inverse); color: var(--on-inverse); }
.crosshair-bar { display: flex; flex-wrap: wrap; gap: 0 7px; padding: 7px 0 2px 6px; line-height: 14px; }
.crosshair-bar b { color: var(--text); opacity: 0.75; }
`;

const FIELDS = [
  ['O', 'open'],
  ['H', 'high'],
  ['L', 'low'],
  ['C', 'close'],
] as const;

type Actions = { onClose(): void; onPlus(): void };
/**
 * `labelY` places the price label and the plus. The level and the handle take their height from
 * `price` instead.
 */
type Reading = { x: number; price: number; labelY: number; bar: Bar; hasPlus: boolean };

/** The crosshair's lines, labels and buttons. */
export const createCrosshairView = (context: ChartContext, pane: Pane, { onClose, onPlus }: Actions) => {
  const root = addControlsRoot(context, STYLES);
  setShown(root, false);
  const level = addElement(root, 'div', 'placed crosshair-level');
  const moment = addElement(root, 'div', 'placed crosshair-moment');
  const timeLabel = addElement(root, 'div', 'placed crosshair-time');
  const timeText = addElement(timeLabel, 'span', 'face');
  // An Arabic date runs from right to left.
  setAttributes(timeText, { dir: 'auto' });
  const priceLabel = addElement(root, 'div', 'placed crosshair-price');
  const priceFace = addElement(priceLabel, 'span', 'face');
  const showEdge = addIcon(priceFace);
  const priceText = addElement(priceFace, 'span', '');

  const legend = addElement(root, 'div', 'placed crosshair-legend');
  const close = addButton(legend, 'crosshair-close', onClose);
  addIcon(close.face, 'close');
  const barValues = addElement(legend, 'div', 'crosshair-bar');
  // Only the value's span is kept, since the letter before it stays the same. `name` is the key of
  // the bar that `show` writes into it.
  const fields = FIELDS.map(([letter, name]) => {
    const field = addElement(barValues, 'span', '');
    setText(addElement(field, 'b', ''), `${letter} `);
    return { name, element: addElement(field, 'span', '') };
  });

  // It takes one row or two, by the length of the prices, and none while it is hidden.
  new ResizeObserver(() => {
    // A resize that leaves the height as it was, such as a change of width alone, costs no redraw.
    if (context.legendHeights.crosshair === legend.offsetHeight) return;
    context.legendHeights.crosshair = legend.offsetHeight;
    context.redraw();
  }).observe(legend);

  const handle = addElement(root, 'div', 'placed control crosshair-handle');
  addElement(handle, 'span', 'face');
  // The tabindex lets the handle take the focus, without which no key would reach it.
  setAttributes(handle, { role: 'slider', tabindex: 0, 'aria-orientation': 'vertical' });
  const plus = addButton(root, 'placed crosshair-plus', onPlus);
  addIcon(plus.face, 'plus');

  const show = ({ x, price, labelY, bar, hasPlus }: Reading) => {
    const { formats, theme, chart, words } = context;
    const { width, height } = pane;
    const axisWidth = context.series.priceScale().width();
    // The vertical strip runs down to the time axis, so it can also be gripped over the panes of
    // indicators.
    const axisTop = window.innerHeight - chart.timeScale().height();
    const edge = pane.edgeOf(price);
    // A price out of view is held at the nearer end of the pane: -40 becomes 0.
    const y = clamp(pane.yOf(price), 0, height);
    const [shownPrice, shownTime] = [formats.price(price), formats.time(bar.time)];

    setShown(root, true);
    setShown(level, !edge);
    level.style.width = `${width}px`;
    moveTo(level, 0, y);
    moment.style.height = `${axisTop}px`;
    moveTo(moment, x, 0);
    // At an edge the handle's centre stops a full touch size below the top and half of one above
    // the foot, so its whole touch area stays within the pane.
    moveTo(handle, x, edge ? clamp(y, TOUCH_SIZE, height - HALF_TOUCH) : y);
    // A price has no upper end, but a slider needs one. With the default minimum of 0, twice the
    // price puts the value in the middle: 1.2 of 2.4.
    setAttributes(handle, {
      'aria-label': words.crosshair,
      'aria-valuenow': price,
      'aria-valuemax': price * 2,
      'aria-valuetext': `${shownPrice}, ${shownTime}`,
    });

    showEdge(edge);
    setText(priceText, shownPrice);
    // At least as wide as the axis. A longer price grows to the left, as the label hangs from the
    // right side.
    priceLabel.style.minWidth = `${axisWidth}px`;
    moveTo(priceLabel, 0, labelY);
    setText(timeText, shownTime);
    moveTo(timeLabel, placeTimeLabel(x), axisTop + LABEL_HEIGHT / 2 + 3);

    legend.style.width = `${width}px`;
    // The sign of close minus open, plus one, is the index: a bar from 1.10 to 1.08 gives 0, the
    // down colour, and an unchanged one gives 1.
    barValues.style.color = [theme.downColor, theme.evenColor, theme.upColor][
      Math.sign(bar.close - bar.open) + 1
    ]!;
    for (const { name, element } of fields) setText(element, formats.price(bar[name]));
    setAttributes(close.button, { 'aria-label': `${words.close}: ${words.crosshair}` });

    // No order begins at a price that is out of view. The plus gives way to the handle.
    setShown(plus.button, hasPlus && !edge);
    const plusX = width - HALF_TOUCH;
    // The plus stands at the right end of the pane unless the handle comes within one touch size
    // of it; then it moves to the handle's left. With a width of 300 and a touch size of, say, 40,
    // `plusX` is 280, so a handle at 260 sends the plus to 220.
    moveTo(plus.button, plusX - x < TOUCH_SIZE ? x - TOUCH_SIZE : plusX, labelY);
    setAttributes(plus.button, { 'aria-label': `${words.newOrder}: ${shownPrice}` });
  };

  const grips = [handle, level, moment, priceLabel, timeLabel];
  return { root, handle, priceLabel, timeLabel, grips, show, hide: () => setShown(root, false) };
};
