/*
 * Checks the one figure of the account bar with its label and colour, the loading state and the
 * offer to fund. `create` builds the view model on stubbed stores but with a real
 * `NumericFormatterStore`, so the expected texts cover the formatting and the masking as well.
 */
import { expect, it } from 'vitest';
import { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { localeMap } from '#/localisation/localeMap';
import { createFakeAccountMetricsStore } from '../../../../test/doubles/createFakeAccountMetricsStore';
import { AccountPortfolioOverviewViewModel } from './AccountPortfolioOverviewViewModel';

type State = {
  /** Null while the connector has not told. */
  metrics?: { balance?: number; unrealizedPl?: number; totalPl?: number } | null;
  /**
   * Null while the portfolio is still loading, which differs from a portfolio without positions.
   */
  portfolio?: { positions?: object[]; orders?: object[] } | null;
  account?: object;
  isMasked?: boolean;
};

/**
 * A default replaces undefined but not null, so a row can leave a part out to get an empty one, or
 * pass null to make it unknown.
 */
const create = ({ metrics = {}, portfolio = {}, account, isMasked = false }: State) => {
  const localeStore = { locale: 'en', isRTL: false, strings: localeMap.en };
  // `portfolioActionButtonViewModel` is left out of the stubs, so `onButtonPress` cannot be called
  // on this instance.
  return new AccountPortfolioOverviewViewModel({
    accountMetricsStore: createFakeAccountMetricsStore({
      metricsEvent: metrics && { metrics },
      overrides: metrics ? {} : { activeBalance: undefined },
    }),
    activeTradingAccountStore: { activeAccount: { currency: 'USD', isFundable: true, ...account } },
    localeStore,
    numericFormatterStore: new NumericFormatterStore({
      localeStore,
      portfolioSettingsStore: { isMasked },
      featureFlagsStore: { get: () => ({}) } as never,
    }),
    portfolioSettingsStore: { isMasked },
    // As after each visit to the client area. What is known of the account stays.
    tradingAccountsStore: { isLoading: true },
    portfolioStore: {
      isLoading: !portfolio,
      portfolioData: portfolio && { positions: [], orders: [], ...portfolio },
    },
  } as never);
};

/**
 * One empty object is enough, since the view model reads the number of positions and nothing
 * inside them.
 */
const portfolio = { positions: [{}] };

// The fourth row is masked and still reads `$-`, because a temporary account without a balance has
// nothing to hide. A profit of 0 keeps the label Profit and is coloured, but carries no plus sign.
// Masked or unknown, a profit or loss loses its colour and gets the neutral label.
it.each<[State, string, string, boolean]>([
  [{ metrics: { balance: 1200.5 } }, 'Balance', '$1,200.50', false],
  [{ metrics: { balance: 1200.5 }, isMasked: true }, 'Balance', '$•••••', false],
  [{ metrics: null }, 'Balance', '--', false],
  [{ metrics: null, account: { isTemporary: true }, isMasked: true }, 'Balance', '$-', false],
  [{ portfolio, metrics: { unrealizedPl: 3 } }, 'Profit', '+$3.00', true],
  [{ portfolio, metrics: { unrealizedPl: 0 } }, 'Profit', '$0.00', true],
  [{ portfolio, metrics: { unrealizedPl: -3 } }, 'Loss', '-$3.00', true],
  [{ portfolio, metrics: { unrealizedPl: -3 }, isMasked: true }, 'P&L', '$•••••', false],
  [{ portfolio, metrics: null }, 'P&L', '--', false],
])('%j reads "%s %s"', (state, ...shown) => {
  const { label, value, isColored } = create(state);
  expect([label, value, isColored]).toEqual(shown);
});

// The last state counts as loaded although `tradingAccountsStore` reports loading in all three.
it('waits for the figures, and for the positions that decide which of them shows', () => {
  const states = [{ metrics: null }, { portfolio: null }, {}];
  expect(states.map((state) => create(state).isLoading)).toEqual([true, true, false]);
});

// The first row meets every condition, and each later row breaks exactly one. A `totalPl` of -50
// with no balance is an account that was used and lost its money, so it is not offered funding.
it.each<[State, boolean]>([
  [{}, true],
  [{ metrics: null }, false],
  [{ portfolio: null }, false],
  [{ metrics: { balance: 0.01 } }, false],
  [{ metrics: { totalPl: -50 } }, false],
  [{ portfolio }, false],
  [{ portfolio: { orders: [{}] } }, false],
  [{ account: { isFundable: false } }, false],
  [{ account: { isDemo: true } }, false],
  [{ account: { isTemporary: true } }, false],
])('only a live account that is known to be unused is offered funding: %j', (state, isOffered) => {
  expect(create(state).shouldShowFundAccountButton).toBe(isOffered);
});
