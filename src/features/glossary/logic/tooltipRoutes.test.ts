/*
 * Checks which terms a place offers and which one is opened first.
 */
import { expect, it } from 'vitest';
import { getInitialSelectedIndex, getTooltipRoutesOf } from './tooltipRoutes';

it.each([
  ['OrderEntry', false, 'Lots', 'Lots', 5],
  ['OrderEntry', true, 'Lots', 'OrderType', 5],
  ['ModifyOrder', true, 'Lots', 'Stakes', 4],
  ['ModifyOrder', false, 'OrderLifetime', 'OrderLifetime', 4],
  ['ModifyPosition', true, undefined, 'StopLoss', 2],
  ['FeedTab', true, 'Trending', 'Trending', 1],
  ['elsewhere', false, 'Lots', undefined, 0],
])('from %s, with stakes %s, a tap on %s explains %s of %d', (place, hasStakes, screen, shown, count) => {
  const routes = getTooltipRoutesOf(place, hasStakes);
  // An unlisted place has no routes, so index 0 finds undefined. A term that is missing or not
  // offered falls back to the first.
  expect([routes[getInitialSelectedIndex(routes, screen)], routes.length]).toEqual([shown, count]);
});
