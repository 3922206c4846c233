/*
 * Takes a URL and an optional analytics location from the route, shows the page and, on closing,
 * reports the click before it goes back.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '#/navigation/routeParams';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { useStores } from '#/root/useStores';
import { FeesPageView } from './FeesPageView';

/** The page about fees, tax or commissions that its caller names. */
export const TaxAndFeesModal = () => {
  const { url, closeAnalyticsLocation } = useRoute<RouteProp<RouteParams, 'TaxAndFeesModal'>>().params;
  const { analyticsStore } = useStores();
  const navigation = useRootNavigation();
  const close = () => {
    // The location is what turns reporting on; without it the screen closes silently.
    if (closeAnalyticsLocation) {
      analyticsStore.track('Button Clicked', {
        type: 'Click',
        link_text: 'Close',
        location: closeAnalyticsLocation,
      });
    }
    navigation.goBack();
  };
  return <FeesPageView testID="taxAndFeesModal" url={url} isModal onClose={close} />;
};
