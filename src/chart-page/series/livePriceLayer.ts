/*
 * Draws dashed lines at the bid and ask, supplies their axis labels and keeps the picture's
 * accessible name current. Lines and labels both come from one function that reads the quotes anew
 * at each call, so they agree on price and colour. The ask arrives by message and is held here,
 * while the bid is read from the context.
 */
import type { IPrimitivePaneRenderer } from 'lightweight-charts';
import type { AxisLabel } from '../axes/axisLabelsLayer';
import { isPrice } from '../bars/mergeBars';
import type { Layer } from '../Layer';
import { colorOf } from './drawCandles';
import { hairline } from './widths';

/** The lines of bid and ask. Their labels stay on the axis, at its end if need be, wherever the user has panned. */
export const livePriceLayer: Layer = (context) => {
  const { series, formats, surface } = context;
  let ask: number | undefined;
  let showsAsk = false;

  const readQuotes = (): AxisLabel[] => {
    const { bid, theme, bars } = context;
    // Without a bid there is no ask line either, even when one is stored and switched on.
    if (bid === undefined) return [];
    // The bid takes the colour of the newest bar, so it can change with that bar.
    const color = colorOf(context, bars.length - 1);
    const quotes: AxisLabel[] = [
      { kind: 'bid', price: bid, color, textColor: theme.textInversePrimaryColor },
    ];
    if (showsAsk && ask !== undefined) {
      const { brandColor, textFixedInversePrimaryColor } = theme;
      quotes.push({ kind: 'ask', price: ask, color: brandColor, textColor: textFixedInversePrimaryColor });
    }
    return quotes;
  };
  context.axisLabels.push(readQuotes);

  const lines: IPrimitivePaneRenderer = {
    draw: (target) =>
      target.useBitmapCoordinateSpace(({ context: canvas, bitmapSize, verticalPixelRatio: ratio }) => {
        const width = hairline(ratio);
        canvas.lineWidth = width;
        canvas.setLineDash([width, 2 * width]);
        for (const { price, color } of readQuotes()) {
          const y = series.priceToCoordinate(price);
          if (y === null) continue;
          // The centre lies where both edges of the stroke fall on whole pixels: for width 1, a
          // height of 10.3 becomes 10 + 0.5.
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

  series.attachPrimitive({ paneViews: () => views });

  // The frame's title says in the user's language what this is. The picture's name says what it shows.
  const name = () => {
    const last = context.bars.at(-1);
    surface.setAttribute(
      'aria-label',
      last ? `${formats.time(last.time)}: ${formats.price(last.close)}` : document.title,
    );
  };
  name();
  // The name holds the last bar's time and close, so it is set again on these events as well as
  // once at the start.
  for (const event of ['bars', 'liveBar', 'appearance'] as const) context.on(event, name);

  return {
    lastAsk({ Last }) {
      // A value that is no price clears the ask, so its line goes rather than staying at an old
      // level.
      ask = isPrice(Last) ? Last : undefined;
      if (showsAsk) context.redraw();
    },
    showAskPrice(isOn) {
      if (showsAsk !== isOn) context.redraw();
      showsAsk = isOn;
    },
  };
};
