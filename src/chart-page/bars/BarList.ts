import type { UTCTimestamp } from 'lightweight-charts';
import type { ChartBar, ChartPeriodicity } from '../messages/ChartBar';
import type { MessageToPage } from '../messages/MessageToPage';
import type { Bar } from './Bar';
import { findBarStart, toSeconds } from './findBarStart';
import { flatBar, isPrice, mergeBars, readTime } from './mergeBars';

/** A price this young may be newer than bars that arrive after it. An older one yields to them. */
const FRESH_MS = 15_000;

type Tick = { price: number; time: number; receivedAt: number };

/** The bars that the app has sent, carried on by the live price. */
export class BarList {
  bars: Bar[] = [];

  private period: ChartPeriodicity = { period: 1, interval: 1, timeUnit: 'minute' };
  private firstPage = '';
  private tick?: Tick;

  /**
   * False when these are the very bars that the list began with. The app sends them again when its screen
   * returns, and they lack all that the live price has added since.
   */
  replace(sent: readonly ChartBar[], period: ChartPeriodicity | undefined): boolean {
    const firstPage = JSON.stringify([period, sent]);
    if (firstPage === this.firstPage) return false;
    this.firstPage = firstPage;
    if (period && toSeconds(period) > 0) this.period = period;
    this.take(mergeBars([], sent));
    return true;
  }

  merge(sent: readonly ChartBar[]): void {
    // The clocks may have changed since the last bar, so a bar that the page started can lie beside the real one.
    const real = mergeBars([], sent).filter((bar) => bar.origin !== 'gap');
    const reach = toSeconds(this.period) / 2;
    const isSuperseded = ({ origin, time }: Bar) =>
      origin === 'live' && real.some((bar) => Math.abs(bar.time - time) < reach);
    const kept = this.bars.filter((bar) => !isSuperseded(bar));
    // With older pages in it, the list starts anew when the app does, whatever the first page holds.
    if (real[0] && kept[0] && real[0].time < kept[0].time) this.firstPage = '';
    this.take(mergeBars(kept, sent));
  }

  /** Says what became of the last bar, and nothing when the price was of no use. */
  applyPrice({ Close, Volume, DT }: NonNullable<MessageToPage['latestBar']>): 'changed' | 'new' | undefined {
    const last = this.bars.at(-1);
    if (!last || !isPrice(Close)) return undefined;
    const latest = Math.max(last.time, this.tick?.time ?? 0);
    const time = readTime(DT) ?? latest;
    if (time < latest) return undefined;
    this.tick = { price: Close, time, receivedAt: Date.now() };
    // A price counts as one. Any other volume is the whole of a bar that the app repeats.
    return this.extend(last, this.tick, Volume === 1 ? 1 : 0);
  }

  private take(bars: Bar[]): void {
    this.bars = bars;
    const last = bars.at(-1);
    const { tick } = this;
    if (last && tick && tick.time >= last.time && Date.now() - tick.receivedAt < FRESH_MS) {
      this.extend(last, tick, 0);
    } else {
      this.tick = undefined;
    }
  }

  private extend(last: Bar, { price, time }: Tick, volume: number): 'changed' | 'new' {
    const start = findBarStart(time, last.time, this.period) as UTCTimestamp;
    if (start > last.time) {
      this.bars.push(flatBar(start, price, volume, 'live'));
      return 'new';
    }
    this.bars[this.bars.length - 1] = {
      ...last,
      high: Math.max(last.high, price),
      low: Math.min(last.low, price),
      close: price,
      volume: last.volume + volume,
      origin: last.origin === 'gap' ? 'live' : last.origin,
    };
    return 'changed';
  }
}
