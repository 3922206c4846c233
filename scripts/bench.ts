import './bench/loadSources.ts';
import { statSync } from 'node:fs';
import { join } from 'node:path';
import { measureSearch, measureWildMarket } from './bench/markets.ts';
import { measureScrolling } from './bench/scrolling.ts';
import { measureStart } from './bench/startTime.ts';
import { readPageTemplate, WEB_BUILD } from './buildWeb.ts';

/** One line a figure: its name, its value, its unit. A ratio compares two times of the same run. */
const print = (name: string, value: number, unit: string): void =>
  console.log(`${name} ${Number(value.toPrecision(3))} ${unit}`);

const { measurePriceFrame } = await import('./bench/priceFrame.ts');
const frame = measurePriceFrame();
print('frame-of-500-prices', frame.microseconds, 'µs');
print('frame-of-500-prices-to-bare-decode', frame.ratio, 'ratio');

const start = await measureStart();
print('first-live-price', start.milliseconds, 'ms');
print('first-live-price-to-empty-page', start.ratio, 'ratio');

print('longest-frame-while-scrolling', await measureScrolling(), 'ms');

const scripts = readPageTemplate().match(/(?<=as="script" href=")[^"]+/g)!;
const bytes = scripts.reduce((total, script) => total + statSync(join(WEB_BUILD, script)).size, 0);
print('first-bundle', bytes / 1000, 'kB');

const search = await measureSearch();
print('first-rows-of-5000', search.firstOpening, 'ms');
print('first-rows-of-5000-again', search.laterOpening, 'ms');
print('keystroke-among-5000', search.key, 'ms');
print('slowest-keystroke-among-5000', search.slowestKey, 'ms');

const minutes = process.argv.includes('--quick') ? [] : [1, 5];
const wild = await measureWildMarket(minutes);
print('idle-at-500-prices-a-second', wild.idlePercent, '%');
for (const [index, minute] of minutes.entries())
  print(`memory-after-${minute}-min`, wild.megabytes[index]!, 'MB');
