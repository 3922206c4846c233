/*
 * Runs the benchmarks named on the command line, or all of them, and prints their figures. The
 * keys of one table serve as the names to choose from, and each entry awaits its measuring
 * functions and passes the results to `print`, which rounds to three significant digits. The names
 * are checked before anything is measured, so a misspelt one ends the process at once with code 1.
 * The measurements then run strictly one after another, so that they do not compete with each
 * other for the processor.
 */
import './bench/loadSources.ts';
import { measureChartMemory, measureChartOpening, measurePanning } from './bench/chart.ts';
import { measureDiscover } from './bench/discover.ts';
import { measureHistory } from './bench/history.ts';
import { measureHomeIdle } from './bench/home.ts';
import { measureSearch, measureWildMarket } from './bench/markets.ts';
import { measurePortfolio } from './bench/portfolio.ts';
import { measureScrolling } from './bench/scrolling.ts';
import { measureHomeStart, measureStart } from './bench/startTime.ts';
import { measureTicket } from './bench/ticket.ts';
import { measureWatchlist } from './bench/watchlist.ts';

/** One line a figure: its name, its value, its unit. A ratio compares two times of the same run. */
const print = (name: string, value: number, unit: string): void =>
  console.log(`${name} ${Number(value.toPrecision(3))} ${unit}`);

/**
 * A key added here can be chosen on the command line without further change. The order of the keys
 * is the order of a full run.
 */
const MEASUREMENTS: Record<string, () => Promise<void>> = {
  frame: async () => {
    // Imported here rather than at the top, so the module is loaded only when this measurement
    // runs.
    const { measurePriceFrame } = await import('./bench/priceFrame.ts');
    const frame = measurePriceFrame();
    print('frame-of-500-prices', frame.microseconds, 'µs');
    print('frame-of-500-prices-to-bare-decode', frame.ratio, 'ratio');
  },
  start: async () => {
    const start = await measureStart();
    print('first-live-price', start.appMilliseconds, 'ms');
    print('first-live-price-of-floor', start.floorMilliseconds, 'ms');
    // A start of 900 ms over a floor of 600 ms gives 1.5. Both times come from the same call, as a
    // ratio of separate runs would also carry the difference between the runs.
    print('first-live-price-to-floor', start.appMilliseconds / start.floorMilliseconds, 'ratio');
    print('first-live-price-of-plain-floor', start.plainFloorMilliseconds, 'ms');
    print('first-live-price-to-plain-floor', start.appMilliseconds / start.plainFloorMilliseconds, 'ratio');
    // A kB is 1000 bytes here, so 123456 bytes are printed as 123 kB.
    print('first-scripts-with-brotli', start.appScriptBytes / 1000, 'kB');
    print('first-scripts-of-floor-with-brotli', start.floorScriptBytes / 1000, 'kB');
  },
  home: async () => {
    const start = await measureHomeStart();
    print('equity-and-price-on-home', start.appMilliseconds, 'ms');
    print('equity-and-price-on-home-to-floor', start.appMilliseconds / start.floorMilliseconds, 'ratio');
    // The idle time is measured only after the two figures above are printed, so they are already
    // out if this step fails.
    print('idle-on-home-at-100-prices-a-second', await measureHomeIdle(), '%');
  },
  scrolling: async () => print('longest-frame-while-scrolling', await measureScrolling(), 'ms'),
  search: async () => {
    const search = await measureSearch();
    print('first-rows-of-5000', search.firstOpening, 'ms');
    print('first-rows-of-5000-again', search.laterOpening, 'ms');
    print('keystroke-among-5000', search.key, 'ms');
    print('slowest-keystroke-among-5000', search.slowestKey, 'ms');
  },
  market: async () => {
    // With --quick the list of minutes is empty: the idle figure is still printed, but no line
    // about memory.
    const minutes = process.argv.includes('--quick') ? [] : [1, 5];
    const wild = await measureWildMarket(minutes);
    print('idle-at-500-prices-a-second', wild.idlePercent, '%');
    // The megabytes are matched to the minutes by position, so measureWildMarket has to return one
    // value for each minute, in the order given.
    for (const [index, minute] of minutes.entries())
      print(`memory-after-${minute}-min`, wild.megabytes[index]!, 'MB');
  },
  discover: async () => {
    const { idlePercent, longestFrame } = await measureDiscover();
    print('idle-with-the-whole-feed-at-100-prices-a-second', idlePercent, '%');
    print('longest-frame-in-the-feed', longestFrame, 'ms');
  },
  portfolio: async () => {
    // Each order is a measurement of its own, and its name becomes part of the figure's name,
    // which keeps the two apart in the output.
    for (const sort of ['date', 'profit'] as const) {
      const { idlePercent, longestFrame } = await measurePortfolio(sort);
      print(`idle-with-500-positions-by-${sort}`, idlePercent, '%');
      print(`longest-frame-among-500-positions-by-${sort}`, longestFrame, 'ms');
    }
  },
  history: async () => {
    const newer = await measureHistory('newer');
    print('longest-frame-among-2000-trades', newer.longestFrame, 'ms');
    print('key-to-results-among-2000-trades', newer.key, 'ms');
    print('slowest-key-to-results-among-2000-trades', newer.slowestKey, 'ms');
    print('most-frames-from-key-to-results', newer.mostFramesToResults, 'frames');
    // The older trades are measured in a second run, from which only the longest frame is printed.
    print('longest-frame-among-2000-trades-older', (await measureHistory('older')).longestFrame, 'ms');
  },
  watchlist: async () => {
    const list = await measureWatchlist();
    print('idle-with-200-instruments-at-100-prices-a-second', list.idlePercent, '%');
    print('tap-to-other-watchlist', list.switching, 'ms');
    print('slowest-tap-to-other-watchlist', list.slowestSwitching, 'ms');
    print('longest-frame-among-200-instruments', list.longestFrame, 'ms');
  },
  chart: async () => {
    // The opening times come as an object whose keys end up in the names of the figures, so
    // renaming a key there renames three figures here.
    for (const [name, { app, floor }] of Object.entries(await measureChartOpening())) {
      print(`tap-to-candles-${name}`, app, 'ms');
      print(`chart-page-alone-${name}`, floor, 'ms');
      print(`tap-to-candles-${name}-to-page-alone`, app / floor, 'ratio');
    }
    print('panning-frame-95th-percentile', await measurePanning(), 'ms');
    // Unlike the opening times, these are pairs of a count and its figures, and are walked through
    // directly.
    for (const [count, { megabytes, nodes }] of await measureChartMemory()) {
      print(`memory-after-${count}-instruments`, megabytes, 'MB');
      print(`nodes-after-${count}-instruments`, nodes, 'nodes');
    }
  },
  ticket: async () => {
    // All figures of the ticket come from this one call, so nothing is printed until the whole
    // measurement is over.
    const { firstOpening, opening, press, key, mostFramesToMargin, idlePercent } = await measureTicket();
    print('tap-to-ticket-first', firstOpening, 'ms');
    print('tap-to-ticket', opening.usual, 'ms');
    print('slowest-tap-to-ticket', opening.slowest, 'ms');
    print('press-to-request', press.usual, 'ms');
    print('slowest-press-to-request', press.slowest, 'ms');
    print('key-to-margin', key.usual, 'ms');
    print('slowest-key-to-margin', key.slowest, 'ms');
    print('most-frames-from-key-to-margin', mostFramesToMargin, 'frames');
    print('idle-with-ticket-at-100-prices-a-second', idlePercent, '%');
  },
};

// `npm run bench -- start search` takes only these.
const all = Object.keys(MEASUREMENTS);
/**
 * The first two arguments are the runtime and the script. Flags are dropped here, so "--quick
 * search" chooses only search, and --quick is read where it matters.
 */
const chosen = process.argv.slice(2).filter((argument) => !argument.startsWith('--'));
if (chosen.some((name) => !all.includes(name))) {
  console.error(`Choose among: ${all.join(', ')}`);
  process.exit(1);
}
// Chosen names run in the order given, and a name given twice runs twice. A measurement that
// throws ends the run, and those after it are not taken.
for (const name of chosen.length > 0 ? chosen : all) await MEASUREMENTS[name]!();
