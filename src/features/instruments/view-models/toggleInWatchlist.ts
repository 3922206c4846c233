import type { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

export type ToggleInWatchlistDependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
  readonly watchlistStore: Pick<
    WatchlistStore,
    'addSymbol' | 'completeRecords' | 'deleteSymbol' | 'isInWatchlist'
  >;
};

type Place = { watchlistId: number; symbolName: string };

/**
 * Puts an instrument into one of the user's lists, or takes it out. What fails is taken back and the user is told, also
 * after a switch of account, so this never rejects.
 */
export const toggleInWatchlist = async (
  stores: ToggleInWatchlistDependencies,
  { watchlistId, symbolName }: Place,
): Promise<void> => {
  const { localeStore, toastStore, watchlistStore } = stores;
  try {
    // The store passes over a list that it does not have.
    if (!watchlistStore.completeRecords.some(({ id }) => id === watchlistId)) throw new Error('No such list');
    if (watchlistStore.isInWatchlist(symbolName, watchlistId).length > 0)
      await watchlistStore.deleteSymbol({ watchlistId, symbolName });
    else await watchlistStore.addSymbol({ watchlistId, symbol: symbolName });
  } catch (error) {
    logger.warn('[toggleInWatchlist] The list stays as it was:', error);
    toastStore.show({
      title: localeStore.strings.registerErrors.unknown,
      type: ToastType.Error,
      // Beside one that is there already, and longer than the sheet.
      fromWs: true,
    });
  }
};
