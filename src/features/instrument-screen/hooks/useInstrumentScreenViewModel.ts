/*
 * Makes the instrument screen's model from the stores and the three values that name what to show.
 * It also connects the model's trades to their navigation handler, so a screen that uses this hook
 * need not.
 */
import { useTradesNavigationHandler } from '#/features/portfolio/hooks/useTradesNavigationHandler';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  InstrumentScreenViewModel,
  type InstrumentScreenViewModelParams,
} from '../view-models/InstrumentScreenViewModel';

export const useInstrumentScreenViewModel = ({
  symbolName,
  journey,
  mlInstanceId,
}: InstrumentScreenViewModelParams): InstrumentScreenViewModel => {
  const stores = useStores();
  // The list must name all that the factory uses: a value left out could change while the old
  // model stayed.
  const model = useViewModel(
    () => new InstrumentScreenViewModel(stores, { symbolName, journey, mlInstanceId }),
    [stores, symbolName, journey, mlInstanceId],
  );
  useTradesNavigationHandler(model.tradesViewModel);
  return model;
};
