/*
 * Checks the account summary and the equity card against each other on one fake setup: risk
 * states, written amounts, dashes, masking and how often observers are woken. The fake returns
 * both view models, a `change` function that pushes new data, and the analytics events recorded so
 * far. A test sets figures, reads the getters, pushes a change and reads again, so each
 * expectation belongs to the last change before it.
 */
import { autorun } from 'mobx';
import { expect, it } from 'vitest';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { createFakeAccountSummary } from '../../../../test/doubles/createFakeAccountSummary';

/**
 * The balance stays at 2,000, so the equity alone drives the rest. `at(900)` means a free margin
 * of -100, a loss of 1,100 and a margin level of 90%.
 */
const at = (equity: number, usedMargin = 1000) => ({
  metrics: {
    equity,
    usedMargin,
    balance: 2000,
    freeMargin: equity - usedMargin,
    unrealizedPl: equity - 2000,
  },
});

// 1,004 is a level of 100.4% and still only 'monitor'. 750 and 700 lie on either side of the point
// where the stop-out row joins the margin call row. 0 and -10 make sure that a lost equity is not
// taken for a missing one.
it.each([
  // equity on a margin of 1,000, status, rows of the sheet, the alert's title and the level that it names
  [3000, 'healthy', 'healthy', undefined],
  [1500, 'monitor', 'monitor', /^Margin call warning.* 100%/],
  [1004, 'monitor', 'monitor', /^Margin call warning.* 100%/],
  [750, 'marginCall', 'marginCall', /^Stop out warning.* 20%/],
  [700, 'stopOut', 'marginCall stopOut', /^Stop out warning.* 20%/],
  [0, 'stopOut', 'marginCall stopOut', /^Stop out warning.* 20%/],
  [-10, 'stopOut', 'marginCall stopOut', /^Stop out warning.* 20%/],
])('an equity of %s is the state %s', (equity, status, rows, alert) => {
  const { summary, card } = createFakeAccountSummary(at(equity));
  const selected = Object.values(card.marginLevelStatuses).filter((row) => row.selected);
  expect(summary.marginLevelStatus.status).toBe(status);
  // The notification banner starts later than the card's alert: at 1,500 it is still hidden while
  // the alert already shows.
  expect(summary.shouldHideNotificationBanner).toBe(equity > 1000);
  // The ids come in the order in which the card builds its rows, so reordering those breaks the
  // expected strings.
  expect(selected.map(({ id }) => id).join(' ')).toBe(rows);
  expect(card.shouldShowRiskAlert).toBe(!!alert);
  // Title and description are joined into one string so that one pattern can check the title and
  // the percentage in the description.
  if (alert) expect(Object.values(card.marginLevelBanner).join()).toMatch(alert);
});

it('writes the figures, with no free margin below 0 and no sign on a profit of 0', () => {
  const { summary, card, change } = createFakeAccountSummary(at(900));
  // A function, because the getters have to be read anew after each change.
  const read = () => [
    summary.freeMargin,
    card.availableMargin,
    summary.profitLoss,
    summary.riskPercentageLimited,
  ];
  expect(read()).toEqual(['$0.00', '$0.00', '-$1,100.00', '90.00%']);
  change(at(2000));
  expect(read()).toEqual(['$1,000.00', '$1,000.00', '$0.00', '200.00%']);
  expect(card.shouldShowProfitAndLoss).toBe(false);
  change(at(12_000));
  // 12,000 on 1,000 would be 1,200%, which the limited percentage writes as its cap with a '>'.
  expect(read()).toEqual(['$11,000.00', '$11,000.00', '+$10,000.00', '>1,000.00%']);
});

it('dashes stand only for figures that are missing while the feed is broken', () => {
  const { summary, card, change } = createFakeAccountSummary();
  const read = () => [
    ...[summary.equity, summary.usedMargin, summary.freeMargin, summary.profitLoss],
    ...[
      summary.riskPercentageLimited,
      card.equity,
      card.usedMargin,
      card.availableMargin,
      card.riskPercentage,
    ],
  ];
  // Missing figures alone bring no dashes; the feed has to be stale as well.
  expect(read()).not.toContain('--');
  change({ isStale: true });
  // The set collapses all nine texts into one, so a single figure without a dash fails the test.
  expect(new Set(read())).toEqual(new Set(['--']));
  expect(summary.riskLevel).toBe('unknown');
  change(at(3000));
  expect(read()).not.toContain('--');
});

it('the eye hides every amount and its colour, but not the warning', () => {
  const { summary, card, events } = createFakeAccountSummary(at(900));
  card.onEyePress();
  const texts = [summary.balance, summary.freeMargin, summary.profitLoss, summary.riskPercentageLimited];
  texts.push(card.equity, card.usedMargin, card.availableMargin, card.profitLoss, card.riskPercentage);
  // Signs are ruled out along with digits, since a plus or minus would give away a gain or a loss.
  expect(texts.join()).not.toMatch(/[\d+-]/);
  expect(summary).toMatchObject({
    isMarginLevelHidden: true,
    profitLossInfo: { label: 'P&L', status: 'neutral' },
    shouldHideNotificationBanner: false,
    rawMarginLevelStatus: { status: 'marginCall' },
  });
  expect(card).toMatchObject({
    profitLossState: 'neutral',
    riskLevel: 'hidden',
    rawRiskPercentage: '90.00%',
    shouldShowRiskAlert: true,
  });
  // The second press shows the amounts again. The two events also prove that the name comes from
  // the state before each press, and that a missing location becomes 'Portfolio'.
  card.onEyePress('Home');
  expect(events).toEqual([
    { type: 'Toggle', link_text: 'Master Eye ON', location: 'Portfolio' },
    { type: 'Toggle', link_text: 'Master Eye OFF', location: 'Home' },
  ]);
});

it('a temporary account holds nothing', () => {
  const { card } = createFakeAccountSummary({ isTemporary: true });
  expect([card.usedMargin, card.availableMargin, card.profitLoss]).toEqual(['$0.00', '$0.00', '$0.00']);
  expect(card.accountName).toBe(card.activeAccount?.login);
});

it('positions take their pushed figures, which add up exactly', () => {
  const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;
  // Position 3 is the only EURUSD sell and has no pushed margin, so the short side is 0. Its own
  // profit of 99 is not used in place of a pushed one. The 50 of XAUUSD must stay out of both
  // sums.
  const { summary } = createFakeAccountSummary({
    positions: [
      { positionId: '1', symbol: 'EURUSD', side: TRADE_SIDE_BUY },
      { positionId: '2', symbol: 'EURUSD', side: TRADE_SIDE_BUY },
      { positionId: '3', symbol: 'EURUSD', side: TRADE_SIDE_SELL, profit: 99 },
      { positionId: '4', symbol: 'XAUUSD', side: TRADE_SIDE_SELL },
    ],
    margins: { 1: 100.1, 2: 200.2, 4: 50 },
  });
  const { longMargin, shortMargin } = summary.getSymbolLongShortMargin('EURUSD');
  // Compared as strings, so that a rounding error in 100.1 + 200.2 would show.
  expect([String(longMargin), String(shortMargin)]).toEqual(['300.3', '0']);
  expect(summary.getPosition('3')).toMatchObject({ margin: 0, profit: undefined });
  expect(summary.getPosition('5')).toBeUndefined();
});

it('a push that changes no state is not heard by those who read only states', () => {
  const { summary, card, change } = createFakeAccountSummary(at(900));
  let runs = 0;
  // `autorun` runs once at the start, so a final count of 1 means that the push woke nobody. From
  // 900 to 901 the profit changes, but no state or text read here does.
  const stop = autorun(() => {
    runs += 1;
    return [
      [summary.marginLevelStatus, summary.profitLossInfo, card.marginLevelBanner, card.marginLevelStatuses],
      [card.isHighRisk, card.riskLevel, card.stopOutLevelWarning, card.usedMargin, card.isAwaitingFigures],
    ];
  });
  change(at(901));
  stop();
  expect(runs).toBe(1);
});

it('the ring of the margin level moves only once that can be seen', () => {
  const { summary, change } = createFakeAccountSummary(at(900));
  const shown: number[] = [];
  const stop = autorun(() => void shown.push(summary.marginDonutArcPercent.marginCallProgress));
  // Steps are measured from the last value shown: after 90, the 90.9 of an equity of 909 is held
  // back, while 91.1 and 100 pass.
  for (const equity of [905, 909, 901, 911, 1000]) change(at(equity));
  stop();
  expect(shown).toEqual([90, 91.1, 100]);
});

it('the sheet remembers where it was opened until it opens again', () => {
  const { card } = createFakeAccountSummary();
  // Written out instead of imported, so a changed analytics name fails here.
  const home = 'Home Screen - Equity Card - Margin Level';
  card.onMarginInfoPress(home);
  card.onMarginLevelModalClose();
  expect(card).toMatchObject({ isMarginLevelModalShowing: false, marginLevelModalAddFundsLocation: home });
  card.onMarginInfoPress();
  expect(card).toMatchObject({
    marginLevelModalSegmentScreenId: 'Portfolio - Margin Level',
    marginLevelModalAddFundsLocation: 'Portfolio - Margin Level - Warning',
  });
});
