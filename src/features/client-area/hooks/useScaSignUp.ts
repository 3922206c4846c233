import { useCallback } from 'react';
import { useStores } from '#/root/useStores';
import { type ScaSignUpOptions, scaSignUp } from '../logic/scaSignUp';

/** The registration on the client area's pages, with the login that follows it. */
export const useScaSignUp = () => {
  const stores = useStores();
  return useCallback((options?: ScaSignUpOptions) => scaSignUp(stores, options), [stores]);
};
