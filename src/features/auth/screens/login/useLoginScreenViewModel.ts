/*
 * Gives the log-in screen its view model and tells that model when the route is removed.
 */
import { useEffect } from 'react';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { LoginScreenViewModel } from '../../view-models/LoginScreenViewModel';

export const useLoginScreenViewModel = (): LoginScreenViewModel => {
  const stores = useStores();
  const navigation = useRootNavigation();
  const viewModel = useViewModel(() => new LoginScreenViewModel(stores), [stores]);
  // addListener returns the function that unsubscribes, and the effect passes it on as its
  // clean-up.
  useEffect(() => navigation.addListener('beforeRemove', viewModel.onRouteRemoved), [navigation, viewModel]);
  return viewModel;
};
