import { beforeEach, describe, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import type { ActionSheetContent } from '../logic/ActionSheetContent';
import {
  type PendingActionType,
  TradingAccountNavigationViewModel,
} from './TradingAccountNavigationViewModel';

const { en } = localeMap;

const sheets: ActionSheetContent[] = [];
const act = vi.fn(() => 'done');

beforeEach(() => {
  sheets.length = 0;
  act.mockClear();
});

const usable = {
  portfolioState: undefined as string | undefined,
  isTradingBlocked: false,
  isLoading: false,
  isSpreadBetAccount: false,
  symbols: ['EURUSD'],
};

const createGate = (changes: Partial<typeof usable> = {}, loadList = async () => {}) => {
  const state = { ...usable, ...changes };
  const visits: string[] = [];
  const symbolListStore = {
    get: (name: string) => (state.symbols.includes(name) ? { name } : undefined),
    request: { isLoading: changes.symbols === undefined, fetch: loadList },
  };
  const gate = new TradingAccountNavigationViewModel(
    {
      accountStatusViewModel: state,
      activeTradingAccountStore: state,
      appNavigationStore: {
        navigateToDiscoverScreen: () => visits.push('Discover'),
        navigateToPriceAlertScreen: () => visits.push('PriceAlert'),
        resetToDiscoverTab: () => visits.push('reset'),
      },
      localeStore: { locale: 'en', strings: en },
      scaViewModel: { onCompleteApplicationPress: vi.fn(), onOpenSCADemo: vi.fn() },
      symbolListStore,
      userProfileStore: state,
    } as never,
    { actionSheetController: { show: (sheet) => sheets.push(sheet), hide: () => {} } },
  );
  return { gate, state, visits, symbolListStore };
};

const trade = {
  symbol: 'EURUSD',
  pendingActionType: 'trade' as PendingActionType,
  pendingActionCallback: act,
};

describe('an action that needs an account', () => {
  it.each([
    ['runs', {}, {}, undefined, true],
    ['no account', { portfolioState: 'noTradingAccount' }, {}, en.createAccountSheet.default.title, false],
    [
      'no account for a watchlist, also while the profile loads',
      { portfolioState: 'noTradingAccount', isLoading: true },
      { pendingActionType: 'createWatchlist' as const },
      en.createAccountSheet.watchlist.title,
      false,
    ],
    ['the profile still loads', { isLoading: true }, {}, undefined, false],
    [
      'a temporary account',
      { isTradingBlocked: true, portfolioState: 'pendingApproval' },
      {},
      en.temporaryAccountView.title,
      false,
    ],
    [
      'an instrument that the account cannot trade',
      { symbols: [] },
      {},
      en.symbolUnavailableAccountSheet.default.title,
      false,
    ],
    [
      'a watchlist needs no instrument',
      { symbols: [] },
      { pendingActionType: 'createWatchlist' as const },
      undefined,
      true,
    ],
  ])('%s', (_, state, action, title, hasRun) => {
    const result = createGate(state).gate.onNavigate({ ...trade, ...action });
    expect([sheets[0]?.title, result]).toEqual([title, hasRun ? 'done' : undefined]);
    expect(act).toHaveBeenCalledTimes(hasRun ? 1 : 0);
  });

  it('waits for the list of instruments rather than say that one is missing', async () => {
    const { gate, state, symbolListStore } = createGate({}, async () => {
      state.symbols = ['GBPUSD'];
      symbolListStore.request.isLoading = false;
    });
    expect(await gate.onNavigate({ ...trade, symbol: 'GBPUSD' })).toBe('done');
    expect(sheets).toEqual([]);
  });

  it('on a spread-bet account names the instrument that takes the place of a missing one', () => {
    const { gate, visits } = createGate({ isSpreadBetAccount: true, symbols: ['EURUSD_SB'] });
    const symbolCallback = vi.fn();
    gate.onNavigate({ ...trade, symbolCallback });
    expect(symbolCallback).toHaveBeenCalledWith({ name: 'EURUSD_SB' });
    expect([sheets, visits, act.mock.calls]).toEqual([[], [], []]);
  });
});
