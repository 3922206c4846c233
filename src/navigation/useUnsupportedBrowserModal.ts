import { useEffect } from 'react';
import { unsupportedBrowserActions, unsupportedBrowserState } from '#/network/status/unsupportedBrowserState';
import { useUnsupportedBrowserState } from '#/network/status/useUnsupportedBrowserState';
import { useRootNavigation } from './useRootNavigation';

/** Says so when web pages cannot be shown inside the app, each time a feature needs one. */
export const useUnsupportedBrowserModal = (): void => {
  const navigation = useRootNavigation();
  const { shouldModalShow } = useUnsupportedBrowserState();
  useEffect(() => {
    if (shouldModalShow) {
      const params = { testID: 'unsupported.browser.modal' };
      navigation.navigate('Main', { screen: 'UnsupportedBrowserModal', params, initial: false });
    } else if (!unsupportedBrowserState.shouldModalShow) {
      unsupportedBrowserActions.setIsBrowserUnsupported(false);
    }
  }, [shouldModalShow, navigation]);
};
