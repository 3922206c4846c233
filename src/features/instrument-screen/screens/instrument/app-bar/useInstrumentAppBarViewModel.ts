/*
 * Builds the app bar's view model from the stores, the symbol's name and the parameters of the
 * screen.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { InstrumentAppBarViewModel } from '../../../view-models/InstrumentAppBarViewModel';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';
import type { InstrumentScreenParams } from '../InstrumentScreenParams';

export type InstrumentAppBarProps = { model: InstrumentScreenViewModel; params: InstrumentScreenParams };

/**
 * The fields are unpacked so that the dependency list compares them one by one. A new params
 * object that carries the same values then gives no cause for a new view model.
 */
export const useInstrumentAppBarViewModel = ({
  model: { symbolName: symbolId },
  params: { journey, location },
}: InstrumentAppBarProps): InstrumentAppBarViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new InstrumentAppBarViewModel(stores, { symbolId, location, journey }),
    [stores, symbolId, location, journey],
  );
};
