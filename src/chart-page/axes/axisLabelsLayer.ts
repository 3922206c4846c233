import type { IPrimitivePaneRenderer, ISeriesPrimitiveAxisView } from 'lightweight-charts';
import { Pane } from '../controls/Pane';
import type { Layer } from '../Layer';
import { LABEL_HEIGHT, LABEL_WEIGHTS, placeAroundCrosshair, placeAxisLabels } from './placeAxisLabels';

export type AxisLabel = {
  price: number;
  color: string;
  textColor: string;
  kind: keyof typeof LABEL_WEIGHTS;
};

const MARK_HEIGHT = 12;

/** The labels of the price axis. None covers another, or cuts a figure of the scale in half. */
export const axisLabelsLayer: Layer = (context) => {
  const { series, formats } = context;
  const pane = new Pane(context);
  let labelYs: number[] = [];
  let views: ISeriesPrimitiveAxisView[] = [];

  const place = () => {
    const { crosshairLabel: crosshair } = context;
    const toPlace = (label: AxisLabel) => ({
      ...label,
      y: pane.yOf(label.price),
      weight: LABEL_WEIGHTS[label.kind],
    });
    const labels = pane.hasScale ? context.axisLabels.flatMap((list) => list().map(toPlace)) : [];
    const placed = crosshair
      ? placeAroundCrosshair(
          toPlace({ price: crosshair.price, color: '', textColor: '', kind: 'crosshair' }),
          labels,
          pane.height,
        )
      : placeAxisLabels(labels, pane.height);
    labelYs = placed.map(({ y }) => y);
    // The crosshair draws its own label, which can be dragged.
    if (crosshair) crosshair.y = placed.shift()!.y;
    views = placed.map(({ price, color, textColor, y }) => ({
      // Far outside, so that the library pushes no other label aside for this one.
      coordinate: () => -1000,
      fixedCoordinate: () => y,
      text: () => formats.price(price),
      textColor: () => textColor,
      backColor: () => color,
      tickVisible: () => false,
    }));
  };

  // Only the formatter learns which figures the library writes.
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
        for (const y of marks.map((price) => pane.yOf(price))) {
          if (labelYs.some((labelY) => Math.abs(labelY - y) < (LABEL_HEIGHT + MARK_HEIGHT) / 2)) {
            canvas.fillRect(0, y - MARK_HEIGHT / 2, mediaSize.width, MARK_HEIGHT);
          }
        }
      }),
  };
  const coverViews = [{ renderer: () => covers }];

  series.attachPrimitive({
    updateAllViews: place,
    priceAxisPaneViews: () => coverViews,
    priceAxisViews: () => views,
  });
  return {};
};
