/*
 * Fetches tokens for the signed-in user and turns them, with the plain link and the current
 * locale, into the address that the web view loads. The initializer starts this and on clearing
 * drops the request. Until the tokens are there, source stays undefined. A failure leads back to
 * the previous screen with an error toast, but a cancelled request ends silently.
 */
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { HandOverTokens } from '#/network/client-area/clientAreaReplies';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { composeScaUrl } from '../logic/scaUrl';
import { BaseWebViewViewModel } from './BaseWebViewViewModel';

type Dependencies = {
  readonly networkStore: { readonly scaHttpClient: { getTokens: () => Promise<HandOverTokens> } };
  readonly toastStore: Pick<ToastStore, 'show'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack'>;
  readonly localeStore: Pick<LocaleStore, 'locale'>;
};

type Parameters = {
  /** Without what signs the user in. */
  link: string;
  openWebViewError: string;
  scaUrlComposer: typeof composeScaUrl;
};

/** A page of the client area on which the user is signed in. */
export class ScaWebViewViewModel extends BaseWebViewViewModel {
  readonly initializer: InitializerStore;
  readonly fetchScaTokensRequest: RequestStore<HandOverTokens>;
  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    // No source is passed, because the link alone would open the page without the user signed in.
    super();
    this.dependencies = dependencies;
    this.parameters = parameters;
    this.fetchScaTokensRequest = new RequestStore(() => dependencies.networkStore.scaHttpClient.getTokens());
    this.initializer = new InitializerStore(
      () => {
        // Not awaited, so that the cleanup is returned at once, while the request still runs.
        // signIn catches its own errors, and nothing else handles its promise.
        this.signIn();
        // What is still under way at the end of the screen must not lead back from the next one.
        return this.fetchScaTokensRequest.clear;
      },
      { name: 'ScaWebViewViewModel' },
    );
  }

  private async signIn(): Promise<void> {
    const { appNavigationStore, localeStore, toastStore } = this.dependencies;
    const { link, openWebViewError, scaUrlComposer } = this.parameters;
    try {
      const tokens = await this.fetchScaTokensRequest.fetch();
      // The address has to be composed before the request is cleared. The locale is read only now,
      // after the wait.
      this.setSource({ uri: scaUrlComposer(link, { locale: localeStore.locale, tokens }) });
      // From here on they are in the page's address only.
      this.fetchScaTokensRequest.clear();
    } catch (error) {
      // The user has already left, so navigating back here would close a screen that has nothing
      // to do with this one.
      if (error instanceof RequestCancelledError) return;
      logger.warn('[ScaWebViewViewModel] error on fetch sca tokens', error);
      appNavigationStore.navigateBack();
      toastStore.show({ type: ToastType.Error, title: openWebViewError });
    }
  }
}
