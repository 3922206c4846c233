import type { IPrimitivePaneRenderer, ISeriesPrimitiveAxisView } from 'lightweight-charts';
import { type AxisLabel, LABEL_HEIGHT, toAxisView } from '../axes/toAxisView';
import { isPrice } from '../bars/mergeBars';
import { clamp } from '../clamp';
import type { Layer } from '../Layer';
import { colorOf } from './drawCandles';
import { hairline } from './widths';

const MARK_HEIGHT = 12;

type Quote = AxisLabel & { y: number; labelY: number };

/** The lines of bid and ask. Their labels stay on the axis, at its end if need be, wherever the user has panned. */
export const livePriceLayer: Layer = (context) => {
  const { chart, series, formats, surface } = context;
  let ask: number | undefined;
  let showsAsk = false;

  const readQuotes = (): Quote[] => {
    const { bid, theme, bars } = context;
    const bidY = bid === undefined ? null : series.priceToCoordinate(bid);
    if (bid === undefined || bidY === null) return [];
    const askY = showsAsk && ask !== undefined ? series.priceToCoordinate(ask) : null;
    // The bid's label leaves room for the ask's, which stands above it however small the spread is.
    const top = LABEL_HEIGHT * (askY === null ? 0.5 : 1.5);
    const labelY = clamp(bidY, top, chart.paneSize(0).height - LABEL_HEIGHT / 2);
    const color = colorOf(context, bars.length - 1);
    const quotes = [{ price: bid, color, textColor: theme.textInversePrimaryColor, y: bidY, labelY }];
    if (ask === undefined || askY === null) return quotes;
    return [
      ...quotes,
      {
        price: ask,
        color: theme.brandColor,
        textColor: theme.textFixedInversePrimaryColor,
        y: askY,
        labelY: clamp(askY, LABEL_HEIGHT / 2, labelY - LABEL_HEIGHT),
      },
    ];
  };

  let quotes: Quote[] = [];
  let labels: ISeriesPrimitiveAxisView[] = [];
  const lines: IPrimitivePaneRenderer = {
    draw: (target) =>
      target.useBitmapCoordinateSpace(({ context: canvas, bitmapSize, verticalPixelRatio: ratio }) => {
        const width = hairline(ratio);
        canvas.lineWidth = width;
        canvas.setLineDash([width, 2 * width]);
        for (const { y, color } of quotes) {
          const level = Math.round(y * ratio - width / 2) + width / 2;
          canvas.strokeStyle = color;
          canvas.beginPath();
          canvas.moveTo(0, level);
          canvas.lineTo(bitmapSize.width, level);
          canvas.stroke();
        }
      }),
  };
  const views = [{ renderer: () => lines }];

  // A mark of the axis that a label would cut in half is painted over. Only its formatter learns where they are.
  let marks: readonly number[] = [];
  const tickmarksFormatter = (prices: readonly number[]) => {
    marks = prices;
    return prices.map(formats.price);
  };
  series.applyOptions({ priceFormat: { type: 'custom', formatter: formats.price, tickmarksFormatter } });
  const covers: IPrimitivePaneRenderer = {
    draw: (target) =>
      target.useMediaCoordinateSpace(({ context: canvas, mediaSize }) => {
        canvas.fillStyle = context.theme.backgroundColor;
        const labelYs = Object.values(context.labelYs).flat();
        const crosshair = context.findCrosshair();
        if (crosshair)
          labelYs.push(clamp(series.priceToCoordinate(crosshair.price) ?? 0, 0, mediaSize.height));
        for (const y of marks.map((price) => series.priceToCoordinate(price) ?? 0)) {
          if (labelYs.some((labelY) => Math.abs(labelY - y) < (LABEL_HEIGHT + MARK_HEIGHT) / 2)) {
            canvas.fillRect(0, y - MARK_HEIGHT / 2, mediaSize.width, MARK_HEIGHT);
          }
        }
      }),
  };
  const axisViews = [{ renderer: () => covers }];

  series.attachPrimitive({
    updateAllViews() {
      quotes = readQuotes();
      labels = quotes.map((quote) => toAxisView(quote, quote.labelY, formats));
      context.labelYs.live = quotes.map(({ labelY }) => labelY);
    },
    paneViews: () => views,
    priceAxisPaneViews: () => axisViews,
    priceAxisViews: () => labels,
  });

  // The frame's title says in the user's language what this is. The picture's name says what it shows.
  const name = () => {
    const last = context.bars.at(-1);
    surface.setAttribute(
      'aria-label',
      last ? `${formats.time(last.time)}: ${formats.price(last.close)}` : document.title,
    );
  };
  name();
  for (const event of ['bars', 'liveBar', 'appearance'] as const) context.on(event, name);

  return {
    lastAsk({ Last }) {
      ask = isPrice(Last) ? Last : undefined;
      if (showsAsk) context.redraw();
    },
    showAskPrice(isOn) {
      if (showsAsk !== isOn) context.redraw();
      showsAsk = isOn;
    },
  };
};
