import { autorun, onReactionError } from 'mobx';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { AddTradingAccountModalViewModel } from '#/features/accounts/view-models/AddTradingAccountModalViewModel';
import { TradingAccountsViewModel } from '#/features/accounts/view-models/TradingAccountsViewModel';
import { EconomicCalendarScreenViewModel } from '#/features/economic-calendar/view-models/EconomicCalendarScreenViewModel';
import { QuickDepositViewModel } from '#/features/funding/view-models/QuickDepositViewModel';
import { AccountStatusWidgetViewModel } from '#/features/home/view-models/AccountStatusWidgetViewModel';
import { HomeScreenRedesignViewModel } from '#/features/home/view-models/HomeScreenRedesignViewModel';
import { NewsViewModel } from '#/features/news/view-models/NewsViewModel';
import { ProfileMenuHeaderViewModel } from '#/features/profile/view-models/ProfileMenuHeaderViewModel';
import { ProfileMenuScreenViewModel } from '#/features/profile/view-models/ProfileMenuScreenViewModel';
import { RegisterFormStore } from '#/features/registration/stores/RegisterFormStore';
import { readAll } from '../../test/fuzz/readAll';
import { createDraw, spoil } from '../../test/fuzz/spoil';
import { signIn, startStores, withSandbox } from '../../test/startStores';
import type { ForegroundStore } from './ForegroundStore';

withSandbox();

/** The faults that the test's data has brought to light, each once. */
let faults: Set<string>;

const note = (error: unknown) => faults.add((error as Error).stack!.split('\n').slice(0, 3).join('\n'));

beforeEach(() => {
  faults = new Set();
  onTestFinished(onReactionError(note));
});

const draw = (owners: readonly object[]) => {
  for (const owner of owners) {
    try {
      readAll(owner);
    } catch (error) {
      note(error);
    }
  }
};

const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

type Reading = {
  path: string;
  count: number;
  /** Asks the server once more. */
  read: (stores: ForegroundStore) => Promise<unknown>;
  /** What the screens show of the answer. */
  getShown: (stores: ForegroundStore) => readonly object[];
};

/** Looks at the calendar for the first time, until it has its answers. */
const visitCalendar = async (stores: ForegroundStore): Promise<void> => {
  stores.economicCalendarStore.clear();
  const calendar = new EconomicCalendarScreenViewModel(stores);
  const stops = [autorun(() => draw([calendar])), calendar.onScreenFocus(), calendar.initializer.clear];
  void calendar.initializer.start();
  await pause();
  for (const stop of stops) stop();
};

it.each<Reading>([
  {
    path: 'api/users/me',
    count: 500,
    read: ({ userProfileStore }) => userProfileStore.refresh({ isRefresh: true }),
    getShown: (stores) => [
      stores.userProfileStore,
      stores.onboardingManagerStore,
      new ProfileMenuHeaderViewModel(stores),
      new ProfileMenuScreenViewModel(stores),
      new HomeScreenRedesignViewModel(stores),
      new AccountStatusWidgetViewModel(stores),
    ],
  },
  {
    path: 'api/accounts/all',
    count: 200,
    read: ({ tradingAccountsStore }) => tradingAccountsStore.onRefresh(),
    getShown: (stores) => [
      stores.tradingAccountsStore,
      new TradingAccountsViewModel(stores, { location: undefined }),
    ],
  },
  {
    path: 'relevant_symbols',
    count: 200,
    read: ({ relevantSymbolsStore, symbolListStore, watchlistStore }) =>
      Promise.allSettled([
        relevantSymbolsStore.fetch(symbolListStore.symbolsNames),
        watchlistStore.getForYouWatchlistRequest.fetch(undefined, { isRefresh: true }),
      ]),
    getShown: (stores) => [stores.mobileSymbolTreeStore, stores.relevantSymbolsStore, stores.watchlistStore],
  },
  {
    path: 'user/news',
    count: 200,
    read: ({ cacheNewsStore }) => cacheNewsStore.request.fetch(undefined, { isRefresh: true }),
    getShown: (stores) => [stores.cacheNewsStore, new NewsViewModel(stores)],
  },
  {
    path: 'api/accounts/form/requirements',
    count: 60,
    read: async (stores) => {
      const modal = new AddTradingAccountModalViewModel(stores);
      modal.onOpenWithMode('live');
      await pause();
      draw([modal.form.store]);
    },
    getShown: () => [],
  },
  {
    path: 'orvo/users/register',
    count: 60,
    read: async (stores) => {
      const form = new RegisterFormStore(stores.params);
      void form.initializer.start();
      await pause();
      draw([form]);
      form.initializer.clear();
    },
    getShown: () => [],
  },
  {
    path: 'api/fundings/list/methods',
    count: 60,
    read: async (stores) => {
      const deposit = new QuickDepositViewModel(stores);
      void deposit.initializer.start();
      await pause();
      draw([deposit]);
      deposit.initializer.clear();
    },
    getShown: () => [],
  },
  { path: 'events/calendar', count: 60, read: visitCalendar, getShown: () => [] },
  { path: 'events/ranked', count: 60, read: visitCalendar, getShown: () => [] },
])('$path may answer anything', async ({ path, count, read, getShown }) => {
  const app = await startStores();
  await signIn(app);
  await app.foregroundStore.initializer.start();
  const { fetch } = globalThis;
  let reply: unknown;
  let spoiled: unknown;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (!String(address).split('?')[0]!.endsWith(path)) return fetch(address, options);
    reply ??= await (await fetch(address, options)).json();
    return new Response(JSON.stringify(spoiled ?? reply));
  });
  await read(app.foregroundStore);
  const random = createDraw(1);
  for (let round = 0; round < count; round++) {
    spoiled = spoil(reply, random);
    await read(app.foregroundStore).catch(() => {});
    draw(getShown(app.foregroundStore));
  }
  expect([...faults]).toEqual([]);
});
