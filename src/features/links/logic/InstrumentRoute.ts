import { when } from 'mobx';
import { mapSBSymbolToCFD, mapSymbolToSB } from '#/features/accounts/logic/spreadBetSymbols';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { LinkContext, LinkRoute } from './LinkRoute';
import { extractSegmentsFromUrl } from './parseLink';

const TREE_TIMEOUT_MS = 5000;

export type InstrumentRouteStores = {
  readonly foregroundStore: {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToInstrumentScreen'>;
    readonly symbolTreeStore: {
      readonly initializer: { readonly isInited: boolean };
      readonly availableSymbols: ReadonlySet<string>;
    };
    readonly mobileSymbolTreeStore: { findCategoryBySymbol: (symbolId: string) => string | undefined };
  };
};

/** Opens an instrument, if the account can see it. */
export class InstrumentRoute implements LinkRoute {
  private readonly stores: InstrumentRouteStores;

  constructor(stores: InstrumentRouteStores) {
    this.stores = stores;
  }

  async handle({ url, queryParams: { symbolId }, signal }: LinkContext): Promise<boolean> {
    if (extractSegmentsFromUrl(url)[0] !== 'Instrument') return false;
    if (!symbolId) {
      logger.warn('[InstrumentRoute] received URL without required symbolId parameter');
      return true;
    }
    // Whoever sends a link does not know in which form the account trades the instrument.
    const forms = [symbolId, mapSymbolToSB(symbolId), mapSBSymbolToCFD(symbolId)];
    // Read anew at each look: the account may change meanwhile, and its stores with it.
    const findName = () =>
      forms.find((form) => this.stores.foregroundStore.symbolTreeStore.availableSymbols.has(form));
    // The catalogue of the last start is enough, if it has the instrument.
    await when(
      () => this.stores.foregroundStore.symbolTreeStore.initializer.isInited || findName() !== undefined,
      { timeout: TREE_TIMEOUT_MS, signal },
    );
    const name = findName();
    const { appNavigationStore, mobileSymbolTreeStore } = this.stores.foregroundStore;
    if (name) {
      appNavigationStore.navigateToInstrumentScreen(
        'deeplink',
        `Instrument Screen - ${name}`,
        name,
        mobileSymbolTreeStore.findCategoryBySymbol(name),
      );
    } else logger.warn(`[InstrumentRoute] symbol ${symbolId} is not available to current user`);
    return true;
  }
}
