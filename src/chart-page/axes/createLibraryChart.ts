import {
  CrosshairMode,
  createChartEx,
  defaultHorzScaleBehavior,
  type IChartApiBase,
  type Mutable,
  type TickMark,
  type TickMarkWeightValue,
  type Time,
  type TimeMark,
  type TimeScalePoint,
} from 'lightweight-charts';
import { FONT_FAMILY } from '../createElements';
import type { ChartFormats } from './ChartFormats';
import { toTimeStyle, weighTime } from './weighTime';

const FONT_SIZE = 11;

/** The library's chart, with a time axis in the user's zone. By itself it knows only UTC. */
// Needed until lightweight-charts knows time zones.
export const createLibraryChart = (
  element: HTMLElement,
  formats: ChartFormats,
  hasRoom: (x: number, width: number) => boolean,
): IChartApiBase<Time> => {
  const ruler = document.createElement('canvas').getContext('2d')!;
  ruler.font = `${FONT_SIZE}px ${FONT_FAMILY}`;
  /** The library keeps its marks from frame to frame, so one that was emptied needs its text back. */
  const texts = new WeakMap<TimeMark, string>();

  class ShownTime extends defaultHorzScaleBehavior() {
    override fillWeightsForPoints(points: readonly Mutable<TimeScalePoint>[], start: number): void {
      const timeAt = (index: number) => points[index]?.originalTime as number;
      // The first bar is weighed as if another lay before it.
      const first = points.length > 1 ? 2 * timeAt(0) - timeAt(1) : timeAt(0) - 86_400;
      let before = formats.toShownDate(start > 0 ? timeAt(start - 1) : first);
      for (let index = start; index < points.length; index++) {
        const date = formats.toShownDate(timeAt(index));
        points[index]!.timeWeight = weighTime(date, before) as TickMarkWeightValue;
        before = date;
      }
    }

    override formatTickmark({ weight, originalTime }: TickMark): string {
      return formats.timeAs(toTimeStyle(weight), originalTime as number);
    }

    // The only call that is told where the marks stand. It comes each time just before they are drawn.
    override maxTickMarkWeight(marks: TimeMark[]): TickMarkWeightValue {
      for (const mark of marks) {
        const text = mark.label || (texts.get(mark) ?? '');
        texts.set(mark, text);
        mark.label = hasRoom(mark.coord, ruler.measureText(text).width) ? text : '';
      }
      return super.maxTickMarkWeight(marks);
    }
  }

  return createChartEx<Time, ShownTime>(element, new ShownTime(), {
    autoSize: true,
    layout: {
      attributionLogo: false,
      fontSize: FONT_SIZE,
      panes: { enableResize: false },
    },
    crosshair: { mode: CrosshairMode.Hidden },
    rightPriceScale: { borderVisible: false, entireTextOnly: true, scaleMargins: { top: 0.1, bottom: 0.1 } },
    timeScale: { borderVisible: false, allowBoldLabels: false, tickMarkMaxCharacterLength: 7 },
  });
};
