/*
 * Shows the client-area page named by the route's link, with a view model made for that link. A
 * header given in the route means that the view is told it has its own.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { WebViewScreenView } from '../../components/WebViewScreenView';
import { endScreen } from '../../logic/screenEnds';
import { useScaWebViewViewModel } from './useScaWebViewViewModel';

/** A page of the client area, within the app. */
export const ScaWebViewScreen = observer(() => {
  const { title, link, screenHeader } = useRoute<RouteProp<RouteParams, 'ScaWebView'>>().params;
  const { appNavigationStore } = useStores();
  // The cleanup runs when the screen goes or its link changes, and resolves the promise that
  // waitForScreen gave out for that link.
  useEffect(() => () => endScreen(link), [link]);
  return (
    <WebViewScreenView
      title={title}
      hasOwnHeader={screenHeader !== undefined}
      viewModel={useScaWebViewViewModel(link)}
      enableApplePay
      onReturn={appNavigationStore.navigateBack}
    />
  );
});
