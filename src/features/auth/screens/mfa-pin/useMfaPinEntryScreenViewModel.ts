/*
 * Creates the code screen's view model. The params are taken apart so that the dependencies
 * compare their values, not the object around them.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  type MfaPinEntryParams,
  MfaPinEntryScreenViewModel,
} from '../../view-models/MfaPinEntryScreenViewModel';

export const useMfaPinEntryScreenViewModel = ({ mfaToken, socialProvider }: MfaPinEntryParams) => {
  const stores = useStores();
  return useViewModel(
    () => new MfaPinEntryScreenViewModel(stores, { mfaToken, socialProvider }),
    [stores, mfaToken, socialProvider],
  );
};
