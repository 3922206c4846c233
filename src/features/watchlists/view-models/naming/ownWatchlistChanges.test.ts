/*
 * Drives the sheets for creating, copying and renaming a list, and the editor, against started
 * stores, and checks the lists, the toasts and the navigation calls that follow. A test begins
 * with `open`, which signs in, fetches the private lists and hands out readers that ask the client
 * anew, so that what is compared is the desk's state and not the stores'. The three sheets are
 * brought to one shape, so that the same cases run over each. A failure is arranged with
 * `desk.disturbCalls` right before the action that should meet it, and is used up by that one
 * call: the next try succeeds.
 */
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { until, watch } from '../../../../../test/startPortfolio';
import { desk, signIn, startStores, withSandbox } from '../../../../../test/startStores';
import { EditWatchlistViewModel } from '../EditWatchlistViewModel';
import { CreateWatchlistScreenViewModel } from './CreateWatchlistScreenViewModel';
import { DuplicateWatchlistScreenViewModel } from './DuplicateWatchlistScreenViewModel';

const REFUSED = { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL };
/** It holds an instrument that the account cannot see. */
const METALS = 42;
/**
 * From the highest id to the lowest, as `readLists` sorts them: 43, then 42, then "Ideas".
 */
const NAMES = ['Every Morning', 'Metals and Money', 'Ideas'];

withSandbox();

/**
 * The order matters: the account is signed in and the foreground store started before the lists
 * are fetched. They are there before a view model is built, because names are checked against the
 * records in the store.
 */
const open = async () => {
  const app = await startStores();
  await signIn(app);
  await app.foregroundStore.initializer.start();
  const toastHost = new ToastControllerStore();
  // What `onMounted` returns is run at the end of the test, so the toast host does not stay
  // attached beyond it.
  onTestFinished(app.toastStore.onMounted(toastHost));
  const navigationStore = { currentVisit: { key: 'route' }, closeRoute: vi.fn() };
  const appNavigationStore = { pushEditWatchlist: vi.fn(), replaceWithEditWatchlist: vi.fn() };
  // The real store is the prototype, and only the two navigation stores are covered by own
  // properties. The rest is read through to the real store, which itself stays unchanged.
  const stores: ForegroundStore = Object.create(app.foregroundStore, {
    navigationStore: { value: navigationStore },
    appNavigationStore: { value: appNavigationStore },
  });
  const { watchlistStore } = stores;
  await watchlistStore.getPrivateWatchlistsRequest.fetch();
  const client = stores.networkStore.connectorHttpClient;
  // Asks the desk and not the store. Sorting by falling id puts a list that was just made first,
  // so the names can be compared as a plain array.
  const readLists = async () =>
    (await client.getWatchlists({ public: false })).list.sort((a, b) => b.id - a.id);
  return {
    app,
    stores,
    client,
    closeRoute: navigationStore.closeRoute,
    ...appNavigationStore,
    reload: () => watchlistStore.getPrivateWatchlistsRequest.fetch(undefined, { isRefresh: true }),
    readToasts: () => toastHost.toasts.map(({ title }) => title),
    readNames: async () => (await readLists()).map(({ name }) => name),
    // Gives undefined, and not an empty array, when no list has this id.
    readSymbols: async (id: number) => (await readLists()).find((list) => list.id === id)?.symbols,
  };
};

it('a screen that stays through a switch of account gets the lists again', async () => {
  const { app } = await open();
  // The expression goes through `app` each time, so after the switch it reads the new store and
  // not the one it began with.
  watch(() => app.foregroundStore.watchlistStore.arePrivateWatchlistsKnown);
  const before = app.foregroundStore;
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  // The store is replaced within the call itself, before anything is awaited.
  expect(app.foregroundStore).not.toBe(before);
  await app.foregroundStore.initializer.start();
  // The test calls no fetch for the new store: the lists have to arrive without it.
  await until(() => app.foregroundStore.watchlistStore.arePrivateWatchlistsKnown);
});

/**
 * What the three sheets have in common. `field` is the store itself and `isOpen` a function, so a
 * case sees the state after a press and not that of the opening.
 */
type Sheet = {
  press: () => Promise<void>;
  field: { value: string; setValue: (name: string) => void };
  isOpen: () => boolean;
};

/**
 * `onCreatePress` is taken off its view model and called alone, so it must not rely on the `this`
 * of the call. The same holds for the handlers of the other two sheets.
 */
const openCreation = (stores: ForegroundStore): Sheet => {
  const { vm, sheet, onCreatePress } = new CreateWatchlistScreenViewModel(stores, { routeKey: 'route' });
  return { press: onCreatePress, field: vm.valueNameStore, isOpen: () => sheet.isVisible };
};

/**
 * The id is given as text here, while other tests give the number 42: the sheet has to find the
 * list either way.
 */
const openCopy = (stores: ForegroundStore): Sheet => {
  const model = new DuplicateWatchlistScreenViewModel(stores, { watchlistId: '42', routeKey: 'route' });
  return {
    press: model.onDuplicateWatchlistPress,
    field: model.vm.valueNameStore,
    isOpen: () => model.sheet.isVisible,
  };
};

/**
 * Starts the editor without waiting for it. A test that needs more than the lists already fetched
 * has to wait by itself. Clearing the initializer is also what leaving the editor amounts to, so
 * it can send a changed order.
 */
const openEditor = (stores: ForegroundStore, watchlistId = METALS) => {
  const model = new EditWatchlistViewModel(stores, { watchlistId, routeKey: 'route' });
  watch(() => model.watchlist);
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  return model;
};

/**
 * Renames the list 42. The modal has to be shown first, since `isOpen` reads its state.
 */
const openRenaming = (stores: ForegroundStore): Sheet => {
  const model = openEditor(stores).renameWatchlistViewModel;
  model.onShowModalPress();
  return { press: model.onSubmitEditing, field: model.valueNameStore, isOpen: () => model.isShowing };
};

// Each row names the call that the desk disturbs, the way to open the sheet and the names after a
// success. A new list or a copy gets the highest id and so comes first. A renamed list keeps its
// id, so "Gold" stands second, where "Metals and Money" was.
describe.each<[string, 'MODIFY_WATCHLIST' | 'NEW_WATCHLIST', (stores: ForegroundStore) => Sheet, string[]]>([
  ['a new list', 'NEW_WATCHLIST', openCreation, ['Gold', ...NAMES]],
  ['a copy', 'NEW_WATCHLIST', openCopy, ['Gold', ...NAMES]],
  ['a new name', 'MODIFY_WATCHLIST', openRenaming, ['Every Morning', 'Gold', 'Ideas']],
])('the sheet for %s', (_, call, openSheet, names) => {
  it('keeps what was typed after a refusal, and makes one thing of two presses', async () => {
    const { stores, readNames, readToasts } = await open();
    const { press, field, isOpen } = openSheet(stores);
    field.setValue(' Gold ');
    await desk.disturbCalls({ [call]: REFUSED });
    await press();
    // The field keeps its blanks after the refusal, while the list that is made later is called
    // "Gold" without them.
    expect([isOpen(), field.value, await readNames()]).toEqual([true, ' Gold ', NAMES]);
    expect(readToasts()).toEqual([expect.stringMatching(/^We couldn’t/)]);

    // The second press comes before the first has its reply, and the one below after the success.
    // Had either sent a request of its own, a second "Gold" or a toast about an existing name
    // would show it.
    await Promise.all([press(), press()]);
    await press();
    expect([isOpen(), await readNames()]).toEqual([false, names]);
    // One toast and not two: the success has taken the place of the failure.
    expect(readToasts()).toEqual([expect.not.stringMatching(/^We couldn’t|already exists/)]);
  });

  it('tells of a success whose reply was lost', async () => {
    const { stores, readNames, readToasts } = await open();
    const { press, field, isOpen } = openSheet(stores);
    field.setValue('Gold');
    // The desk carries out the change, but the reply is lost. The sheet must still close and
    // report a success, or the user would be told of a failure while the list exists.
    await desk.disturbCalls({ [call]: { lostReply: '502' } });
    await press();
    expect([isOpen(), await readNames()]).toEqual([false, names]);
    expect(readToasts()).toEqual([expect.not.stringMatching(/^We couldn’t/)]);
  });
});

it('a list gets another name twice, also the same in other letters', async () => {
  const { stores, readNames } = await open();
  const { press, field } = openRenaming(stores);
  // "GOLD" equals "Gold" once both are in small letters. The second round therefore passes only if
  // the list's own present name does not count as taken.
  for (const name of ['Gold', 'GOLD']) {
    field.setValue(name);
    await press();
  }
  expect(await readNames()).toEqual(['Every Morning', 'GOLD', 'Ideas']);
});

it('nothing is said of a list once another account is in use', async () => {
  const { stores, readToasts } = await open();
  const { press, field } = openCreation(stores);
  field.setValue('Gold');
  const pressed = press();
  // Set after the press and before its reply. The toast looks at `isRetired` when it is about to
  // be shown, so the success is kept quiet, whereas a failure would still be told.
  Object.defineProperty(stores, 'isRetired', { value: true });
  await pressed;
  expect(readToasts()).toEqual([]);
});

it('a copy is complete, and leads on only from a sheet that is still open', async () => {
  const { stores, closeRoute, readSymbols, readToasts, replaceWithEditWatchlist } = await open();
  const model = new DuplicateWatchlistScreenViewModel(stores, { watchlistId: METALS, routeKey: 'route' });
  await model.onDuplicateWatchlistPress();
  // Only when the sheet has gone does the editor of the copy take its place.
  model.sheet.onDismiss();
  const { watchlistId } = replaceWithEditWatchlist.mock.lastCall![0];
  // "GBPUSD_SB" is the instrument that the account cannot see. It has to be in the copy all the
  // same.
  expect(await readSymbols(watchlistId)).toEqual(['XAUUSD', 'GBPUSD_SB', 'XAGUSD', 'EURUSD']);
  expect(closeRoute).not.toHaveBeenCalled();

  const next = new DuplicateWatchlistScreenViewModel(stores, { watchlistId: METALS, routeKey: 'route' });
  const copying = next.onDuplicateWatchlistPress();
  // It makes room for another screen, and is closed when it is back.
  next.sheet.onDismiss();
  // The closing falls between the press and its reply. The copy is still made and announced, but
  // the dismissal that follows closes the route and does not open the editor.
  next.sheet.onClose();
  await copying;
  next.sheet.onDismiss();
  expect(replaceWithEditWatchlist).toHaveBeenCalledTimes(1);
  expect(closeRoute).toHaveBeenCalledTimes(1);
  // The first copy took "(copy)", so the second became "(copy 2)". Its toast replaced the earlier
  // one.
  expect(readToasts()).toEqual(['Metals and Money (copy 2) created as a copy']);
});

it('a ranked list is not copied before its instruments have come', async () => {
  const { stores, readNames, readSymbols, replaceWithEditWatchlist } = await open();
  // Started but not awaited, so the first press below finds the list without its instruments. That
  // press must make nothing and leave the sheet open, so that the same model can be pressed again
  // once they have come.
  const loading = stores.watchlistStore.getTrendingWatchlistRequest.fetch();
  const model = new DuplicateWatchlistScreenViewModel(stores, { watchlistId: 'trending', routeKey: 'route' });
  await model.onDuplicateWatchlistPress();
  expect([model.sheet.isVisible, await readNames()]).toEqual([true, NAMES]);
  const { symbols } = await loading;
  await model.onDuplicateWatchlistPress();
  model.sheet.onDismiss();
  expect(await readSymbols(replaceWithEditWatchlist.mock.lastCall![0].watchlistId)).toEqual(symbols);
});

it('the order is sent when the editor is left or the app is, and only if it has changed', async () => {
  const { stores, client, readSymbols } = await open();
  const sending = vi.spyOn(client, 'updateWatchlist');
  const model = openEditor(stores);
  // Leaving without a change sends nothing, and the same editor can be started again afterwards.
  model.initializer.clear();
  expect(sending).not.toHaveBeenCalled();

  await model.initializer.start();
  // The editor shows XAUUSD, XAGUSD and EURUSD; moving the first to place 2 gives XAGUSD, EURUSD,
  // XAUUSD. In the stored list the hidden GBPUSD_SB keeps its second place, and the visible ones
  // fill the places around it in their new order.
  model.onReorderSymbols({ from: 0, to: 2 });
  expect(model.orderedSymbols.map(({ name }) => name)).toEqual(['XAGUSD', 'EURUSD', 'XAUUSD']);
  expect(sending).not.toHaveBeenCalled();
  // Going to the background is what sends the order. Coming back sends nothing more, as the count
  // at the end confirms.
  changeAppState('background');
  changeAppState('active');
  await until(() => !stores.watchlistStore.saveSymbolsInWatchlist.isLoading);
  expect(await readSymbols(METALS)).toEqual(['XAGUSD', 'GBPUSD_SB', 'EURUSD', 'XAUUSD']);

  // From XAGUSD, EURUSD, XAUUSD the second moves to the front. This time leaving the editor sends
  // it.
  model.onReorderSymbols({ from: 1, to: 0 });
  model.initializer.clear();
  await until(() => !stores.watchlistStore.saveSymbolsInWatchlist.isLoading);
  expect(await readSymbols(METALS)).toEqual(['EURUSD', 'GBPUSD_SB', 'XAGUSD', 'XAUUSD']);
  expect(sending).toHaveBeenCalledTimes(2);
});

it('a list that was just rearranged is copied in the new order', async () => {
  const { stores, readSymbols, replaceWithEditWatchlist } = await open();
  // The editor is neither left nor put in the background before the copy, so nothing in this test
  // has made it send the order beforehand.
  openEditor(stores).onReorderSymbols({ from: 0, to: 2 });
  const model = new DuplicateWatchlistScreenViewModel(stores, {
    watchlistId: `${METALS}`,
    routeKey: 'route',
  });
  await model.onDuplicateWatchlistPress();
  model.sheet.onDismiss();
  expect(await readSymbols(replaceWithEditWatchlist.mock.lastCall![0].watchlistId)).toEqual([
    'XAGUSD',
    'GBPUSD_SB',
    'EURUSD',
    'XAUUSD',
  ]);
});

it('a removal that failed can be confirmed again, and the editor stays with what is hidden', async () => {
  const { stores, closeRoute, readSymbols, reload } = await open();
  const model = openEditor(stores);
  // A refresh that fails must not cost the editor the list it already shows.
  await desk.disturbCalls({ WATCHLIST: REFUSED });
  await expect(reload()).rejects.toThrow();
  expect(model.hasError).toBe(false);

  await desk.disturbCalls({ MODIFY_WATCHLIST: REFUSED });
  model.onRemoveSymbolPress('XAUUSD');
  await model.onConfirmRemoveSymbolPress();
  // After the refusal the question stays open with its instrument, so the user can confirm once
  // more.
  expect([model.isRemoveSymbolModalVisible, model.symbolToRemove]).toEqual([true, 'XAUUSD']);
  // Begins with XAUUSD again, which is the second try after the refusal.
  for (const name of ['XAUUSD', 'XAGUSD', 'EURUSD']) {
    model.onRemoveSymbolPress(name);
    await model.onConfirmRemoveSymbolPress();
  }
  expect(await readSymbols(METALS)).toEqual(['GBPUSD_SB']);
  // The editor sees an empty list while the desk still holds the hidden instrument. An empty list
  // is not a deleted one, so the route stays open.
  expect([model.isRemoveSymbolModalVisible, model.watchlist?.symbols]).toEqual([false, []]);
  expect(closeRoute).not.toHaveBeenCalled();
});

it('the editor leaves once with its list, whoever has deleted it', async () => {
  const { stores, client, closeRoute, readNames, readToasts, reload } = await open();
  const sending = vi.spyOn(client, 'deleteWatchlist');
  // As after a switch of account.
  stores.watchlistStore.getPrivateWatchlistsRequest.clear();
  const model = openEditor(stores);
  // The lists were cleared above, so the editor has to bring them itself before there is anything
  // to delete.
  await until(() => model.watchlist !== undefined);
  await desk.disturbCalls({ DELETE_WATCHLIST: REFUSED });
  await model.onConfirmDeleteWatchlistPress();
  expect(closeRoute).not.toHaveBeenCalled();
  // Two confirmations at once make one request. With the refused one before, that is two in all,
  // and the route is closed once.
  await Promise.all([model.onConfirmDeleteWatchlistPress(), model.onConfirmDeleteWatchlistPress()]);
  expect(sending).toHaveBeenCalledTimes(2);
  expect(closeRoute.mock.calls).toEqual([['route']]);
  expect(readToasts()).toEqual(['Metals and Money deleted']);

  openEditor(stores, 43);
  // Deleted past the store, as if from another device. The editor learns of it only through the
  // reload.
  await client.deleteWatchlist({ watchlistId: 43 });
  await reload();
  // One call for each editor. The test has not cleared the first one, so the count also shows that
  // the reload does not make it leave again.
  expect(closeRoute).toHaveBeenCalledTimes(2);
  expect(await readNames()).toEqual(['Ideas']);
});
