/*
 * Checks names that are missing, known, unknown or treacherous.
 */
import { expect, it } from 'vitest';
import { resolveSegmentLocation } from './resolveSegmentLocation';

// "constructor" and "toString" exist on any plain object, so a careless lookup would find them.
// Undefined params fall back to navigationRef, which is empty here.
it.each([
  [undefined, undefined, 'Portfolio'],
  ['', undefined, 'Portfolio'],
  ['WebView', undefined, 'Portfolio'],
  ['ChartIndicatorSettingsScreenComponent', undefined, 'Instrument - Charts'],
  ['portfolio', undefined, undefined],
  ['constructor', undefined, undefined],
  ['Search', undefined, 'Explore'],
  ['Search', { screen: 'Watchlist' }, 'Watchlist - Search'],
  ['Search', { screen: 'toString' }, 'Explore'],
  ['Search', { screen: ['Home'] }, 'Explore'],
])('%s %j is %s', (route, params, location) => {
  expect(resolveSegmentLocation(route, params)).toBe(location);
});
