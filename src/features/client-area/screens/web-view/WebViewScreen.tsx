/*
 * Shows a public web page from the route's title and link. Unlike the client-area screen, it asks
 * for no tokens and tells nobody when it ends.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/navigation/routeParams';
import { WebViewScreenView } from '../../components/WebViewScreenView';
import { useWebViewViewModel } from '../../hooks/useWebViewViewModel';

/** A page of the web that anybody may read. */
export const WebViewScreen = observer(() => {
  const { title, link } = useRoute<RouteProp<RouteParams, 'WebView'>>().params;
  return <WebViewScreenView title={title} viewModel={useWebViewViewModel({ title, link })} />;
});
