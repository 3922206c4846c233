import { type IChartApiBase, type ISeriesApi, LineSeries, type Time } from 'lightweight-charts';
import type { AxisLabel } from './axes/axisLabelsLayer';
import { ChartFormats } from './axes/ChartFormats';
import { createLibraryChart } from './axes/createLibraryChart';
import { hasRoomOnTimeAxis } from './axes/hasRoomOnTimeAxis';
import type { Bar } from './bars/Bar';
import { createElements } from './createElements';
import type { ChartTheme } from './messages/ChartTheme';
import type { Channel } from './openChannel';
import { startingTheme } from './startingTheme';
import { startingWords } from './startingWords';

type ChartEvents = {
  /** Any bar may be another one now. `isReplaced` is false when bars were merged into those that were there. */
  bars: { isReplaced: boolean };
  /** Only the last bar has changed, or `isNew`: it was added. */
  liveBar: { isNew: boolean };
  /** The theme, the digits, the separators or the language have changed. */
  appearance: undefined;
  /** `isOrderLineDrawn` has changed. */
  orderLine: undefined;
};

/** Where the crosshair stands: on which bar, and at which price. */
export type CrosshairPlace = { index: number; x: number; price: number };

/** What the layers share. */
export class ChartContext {
  /**
   * The library only draws. It hears no pointer, so its crosshair and its click events never come.
   * A series that a layer adds may hold only times of `bars`: any other would take a place on the time axis.
   */
  readonly chart: IChartApiBase<Time>;
  /** Invisible, and the same for every chart type: it carries primitives and turns prices into y and back. */
  readonly series: ISeriesApi<'Line'>;
  /** Fills the page and takes the pointer events that pan and zoom. Its corner is that of the first pane. */
  readonly surface: HTMLElement;
  /** Lies over the surface and lets pointers through, except to children with `pointer-events: auto`. */
  readonly overlay: HTMLElement;
  readonly formats = new ChartFormats();
  readonly send: Channel['send'];

  theme: ChartTheme = startingTheme;
  words = startingWords;
  /** Oldest first, each time once, all prices above 0. A bar's index is its logical index in the library. */
  bars: readonly Bar[] = [];
  /** The main line of an order is on the chart, which leaves no room for the crosshair. */
  isOrderLineDrawn = false;
  /** The user has set the price axis, which then no longer follows the bars. */
  isScaledByHand = false;
  /** What the layers mark on the price axis in this frame. */
  readonly axisLabels: (() => readonly AxisLabel[])[] = [];
  /** The price that the crosshair marks there. `y` follows with each frame. */
  crosshairLabel: { price: number; y: number } | undefined;
  /** Along the top of the first pane: the prices of the crosshair's bar, and below them the indicators' values. */
  readonly legendHeights = { crosshair: 0, indicators: 0 };
  /** Nothing while none is shown. It is asked for while drawing, because it depends on the scales of the frame. */
  findCrosshair: () => CrosshairPlace | undefined = () => undefined;

  private readonly report: (message: string, error: unknown) => void;
  private readonly listeners: { [Name in keyof ChartEvents]: ((event: ChartEvents[Name]) => void)[] } = {
    bars: [],
    liveBar: [],
    appearance: [],
    orderLine: [],
  };
  private holds = 0;
  private requestUpdate?: () => void;

  constructor(send: Channel['send'], report: (message: string, error: unknown) => void) {
    this.send = send;
    this.report = report;
    const { surface, picture, overlay } = createElements();
    this.surface = surface;
    this.overlay = overlay;
    this.chart = createLibraryChart(picture, this.formats, (x, width) => hasRoomOnTimeAxis(this, x, width));
    this.series = this.chart.addSeries(LineSeries, {
      lineVisible: false,
      lastValueVisible: false,
      priceLineVisible: false,
      crosshairMarkerVisible: false,
    });
    this.series.attachPrimitive({
      attached: ({ requestUpdate }) => {
        this.requestUpdate = requestUpdate;
      },
    });
  }

  /** The live price, which is the close of the last bar. */
  get bid(): number | undefined {
    return this.bars.at(-1)?.close;
  }

  get isViewHeld(): boolean {
    return this.holds > 0;
  }

  /** Nothing pans, zooms, scales or scrolls the screen until the returned function is called. For drags. */
  holdView(): () => void {
    const scale = this.series.priceScale();
    if (this.holds++ === 0) scale.setAutoScale(false);
    let isReleased = false;
    return () => {
      if (isReleased) return;
      isReleased = true;
      if (--this.holds === 0) scale.setAutoScale(!this.isScaledByHand);
    };
  }

  /** Has everything drawn again in the next frame. Each event does so by itself. */
  redraw(): void {
    this.requestUpdate?.();
  }

  on<Name extends keyof ChartEvents>(name: Name, listener: (event: ChartEvents[Name]) => void): void {
    this.listeners[name].push(listener);
  }

  emit<Name extends keyof ChartEvents>(name: Name, event: ChartEvents[Name]): void {
    for (const listener of this.listeners[name]) {
      try {
        listener(event);
      } catch (error) {
        this.report(`Could not follow ${name}`, error);
      }
    }
    this.redraw();
  }
}
