import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import {
  type MfaPinEntryParams,
  MfaPinEntryScreenViewModel,
} from '../../view-models/MfaPinEntryScreenViewModel';

export const useMfaPinEntryScreenViewModel = ({ mfaToken, socialProvider }: MfaPinEntryParams) => {
  const stores = useStores();
  return useMemo(
    () => new MfaPinEntryScreenViewModel(stores, { mfaToken, socialProvider }),
    [stores, mfaToken, socialProvider],
  );
};
