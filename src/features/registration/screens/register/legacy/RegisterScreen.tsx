/*
 * Shows the client area's registration page in a web view with a title and a way back. The
 * acquisition source travels from the route's params into the page's address, and the view model
 * made from that address drives the view.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { WebViewScreenView } from '#/features/client-area/components/WebViewScreenView';
import { makeScaUrl } from '#/features/client-area/logic/scaUrl';
import { BaseWebViewViewModel } from '#/features/client-area/view-models/BaseWebViewViewModel';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';

/** The older generation: the client area's own registration, in a web view. */
export const RegisterScreen = () => {
  const { appNavigationStore, localeStore } = useStores();
  // The route may be opened without params. The address still names a source then, as in
  // /register?acquisitionSource=zv-mobile.
  const { acquisitionSource } = useRoute<RouteProp<RouteParams, 'Register'>>().params ?? {};
  // Another source means another address, and so a new view model.
  const viewModel = useViewModel(
    () => new BaseWebViewViewModel({ uri: makeScaUrl({ pathname: '/register', acquisitionSource }) }),
    [acquisitionSource],
  );
  return (
    <WebViewScreenView
      testID="webview"
      title={localeStore.strings.loginScreen.buttons.signup}
      viewModel={viewModel}
      onReturn={appNavigationStore.navigateBack}
    />
  );
};
