import { appearanceLayer } from './appearanceLayer';
import { axisLabelsLayer } from './axes/axisLabelsLayer';
import { barsLayer } from './bars/barsLayer';
import { crosshairLayer } from './crosshair/crosshairLayer';
import { indicatorsLayer } from './indicators/indicatorsLayer';
import type { Layer } from './Layer';
import { linesLayer } from './lines/linesLayer';
import { livePriceLayer } from './series/livePriceLayer';
import { seriesLayer } from './series/seriesLayer';
import { viewLayer } from './view/viewLayer';

/** They read each message in this order, and a later one draws over an earlier one. */
export const layers: Layer[] = [
  // These two keep the context up to date, so they come first.
  appearanceLayer,
  barsLayer,
  viewLayer,
  seriesLayer,
  indicatorsLayer,
  livePriceLayer,
  linesLayer,
  axisLabelsLayer,
  crosshairLayer,
];
