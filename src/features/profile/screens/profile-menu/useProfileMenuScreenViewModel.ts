import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { ProfileMenuScreenViewModel } from '../../view-models/ProfileMenuScreenViewModel';

export const useProfileMenuScreenViewModel = () => {
  const stores = useStores();
  return useMemo(() => new ProfileMenuScreenViewModel(stores), [stores]);
};
