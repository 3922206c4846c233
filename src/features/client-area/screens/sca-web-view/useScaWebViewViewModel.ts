/*
 * Gives a screen the view model that signs the user in to one client-area page, wired to the app's
 * stores and to composeScaUrl.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { composeScaUrl } from '../../logic/scaUrl';
import { ScaWebViewViewModel } from '../../view-models/ScaWebViewViewModel';

/** For observing components. In another language the page is loaded afresh. */
export const useScaWebViewViewModel = (link: string): ScaWebViewViewModel => {
  const { appNavigationStore, localeStore, networkStore, toastStore } = useStores();
  // The translated text is among the dependencies below, which is how a change of language reaches
  // the view model.
  const { openWebViewError } = localeStore.strings.scaWebView;
  return useViewModel(
    () =>
      new ScaWebViewViewModel(
        { appNavigationStore, localeStore, networkStore, toastStore },
        { link, openWebViewError, scaUrlComposer: composeScaUrl },
      ),
    [appNavigationStore, localeStore, networkStore, toastStore, link, openWebViewError],
  );
};
