/*
 * Builds a row's view model from the root stores, the row's parameters and a way to navigate, and
 * leaves its keeping to `useViewModel`, which is given all of these as dependencies.
 */
import { useCommonScreensNavigation } from '#/navigation/useCommonScreensNavigation';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { type InstrumentRowParameters, InstrumentRowViewModel } from '../view-models/InstrumentRowViewModel';

export const useInstrumentRowViewModel = ({
  getSymbol,
  location,
  screenId,
  entryType,
  isAiPowered,
}: InstrumentRowParameters): InstrumentRowViewModel => {
  const stores = useStores();
  const navigation = useCommonScreensNavigation();
  return useViewModel(
    () =>
      new InstrumentRowViewModel(stores, {
        getSymbol,
        location,
        screenId,
        entryType,
        isAiPowered,
        // The view model asks with one object, while the navigation takes screen and params apart.
        navigate: ({ screen, params }) => navigation.navigate(screen, params),
      }),
    [stores, navigation, getSymbol, location, screenId, entryType, isAiPowered],
  );
};
