/*
 * Checks the rules of collapsing as plain arithmetic, without a list or an animation. Each table
 * row gives the sizes that differ from `SIZES` or the offset, and the result.
 */
import { expect, it } from 'vitest';
import {
  type CollapseSizes,
  getAlertHeight,
  getHeaderTravel,
  getLeastContentHeight,
  getOpacity,
  getSnapOffset,
} from './collapseRules';

/**
 * The header of 320 is within two thirds of the list, 400, so by default it moves up by just its
 * card.
 */
const SIZES: CollapseSizes = {
  list: 600,
  content: 2000,
  header: 320,
  card: 200,
  alert: 0,
  alertShrinks: false,
};

// At 110 the card is 30 into its fade from 80 to 120, which leaves 0.25. The progress is 0.45, a
// sixth of the way from 0.5 to 0.2, so the summary shows 1/6.
it.each([
  // offset, card's height; opacity of card, title and summary; what shows of an alert of 80
  [-30, 200, 1, 1, 0, 80],
  [0, 200, 1, 1, 0, 80],
  [40, 200, 1, 0.5, 0, 48],
  [90, 200, 0.75, 0, 0, 8],
  [110, 200, 0.25, 0, 1 / 6, 0],
  [160, 200, 0, 0, 1, 0],
  [900, 200, 0, 0, 1, 0],
  [900, 0, 1, 1, 0, 80],
])('at offset %d with a card of %d each part shows its share', (offset, card, ...expected) => {
  expect([
    getOpacity('card', offset, card),
    getOpacity('title', offset, card),
    getOpacity('summary', offset, card),
    getAlertHeight(offset, card, 80),
  ]).toEqual(expected.map((value) => expect.closeTo(value)));
});

// An alert of 64 ends the transition at 140 instead of 200 and moves its middle from 100 to 70. So
// 100 goes on to 200, and 150 stays.
it.each([
  [60, {}, undefined, 0],
  [100, {}, undefined, undefined],
  [120, {}, undefined, 200],
  [200, {}, undefined, undefined],
  [199.7, {}, undefined, undefined],
  [0, {}, undefined, undefined],
  [60, { alert: 64 }, undefined, 0],
  [100, { alert: 64 }, undefined, 200],
  [150, { alert: 64 }, undefined, undefined],
  [60, { card: 0 }, undefined, undefined],
  [40, {}, 'down', 200],
  [160, {}, 'up', 0],
  [240, {}, 'up', undefined],
] as const)(
  'a list that rests at %d with %o after the step %s moves to %s',
  (offset, sizes, step, target) => {
    expect(getSnapOffset(offset, { ...SIZES, ...sizes }, step)).toBe(target);
  },
);

// With a shrinking alert of 64, content above 536 is filled up to 600 + 200 + 64 = 864.
it.each([
  [{ content: 600 }, false, 0],
  [{ content: 650 }, false, 800],
  [{ content: 536, alert: 64 }, false, 0],
  [{ content: 537, alert: 64, alertShrinks: true }, false, 864],
  [{ content: 537, alert: 64 }, false, 800],
  [{ content: 600, alert: 64 }, true, 0],
  [{ content: 601, alert: 64 }, true, 800],
  [{ content: 700, header: 620, alert: 300 }, true, 1100],
])('content with %o (short: %s) is filled up to %d', (sizes, isShort, height) => {
  expect(getLeastContentHeight({ ...SIZES, ...sizes }, isShort)).toBe(height);
});

// In a list of 300 the header may keep 200, so one of 500 has to move by 300. That is more than
// its card, so the alert goes as well: 200 + 190 = 390.
it.each([
  [{}, 200],
  [{ header: 120, card: 0 }, 0],
  [{ list: 456, header: 500, alert: 190 }, 200],
  [{ list: 300, header: 500, alert: 190 }, 390],
  [{ list: 150, header: 520, alert: 200 }, 420],
  [{ list: 300, header: 520, alert: 200, alertShrinks: true }, 200],
])('a header with %o moves up by %d', (sizes, travel) => {
  expect(getHeaderTravel({ ...SIZES, ...sizes })).toBe(travel);
});
