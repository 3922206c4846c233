import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { ProfileMenuHeaderViewModel } from '../../view-models/ProfileMenuHeaderViewModel';

export const useProfileMenuHeaderViewModel = () => {
  const stores = useStores();
  return useMemo(() => new ProfileMenuHeaderViewModel(stores), [stores]);
};
