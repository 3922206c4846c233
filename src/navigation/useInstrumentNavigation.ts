/*
 * Offers one function that opens an instrument: it remembers the symbol, looks up its category,
 * and navigates with the route and parameters built from both.
 */
import { useStores } from '#/root/useStores';
import { getNewInstrumentNavParams } from './AppNavigationStore';
import type { InstrumentParams } from './routeParams';
import { useCommonScreensNavigation } from './useCommonScreensNavigation';

/** Opens an instrument from where the screen stands, so that the way back leads there. */
export const useInstrumentNavigation = () => {
  const { appNavigationStore, mobileSymbolTreeStore } = useStores();
  const navigation = useCommonScreensNavigation();
  const viewInstrument = (instrument: InstrumentParams): void => {
    appNavigationStore.rememberSymbol(instrument.symbolId);
    const symbolCategory = mobileSymbolTreeStore.findCategoryBySymbol(instrument.symbolId);
    // The category stands after the spread so that the one looked up wins, even when the lookup
    // finds none.
    const { screen, params } = getNewInstrumentNavParams({ ...instrument, symbolCategory });
    navigation.navigate(screen, params);
  };
  // Two names for the same function.
  return { viewInstrument, dispatchInstrumentNavigation: viewInstrument, getNewInstrumentNavParams };
};
