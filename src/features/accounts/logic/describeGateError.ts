/*
 * Turns a gate error into the texts of a blocked screen: a title, plus a subtitle or a button
 * title where the case has one. Strings and network state are read anew on each call, and nothing
 * is kept here.
 */
import type { LocaleStore } from '#/localisation/LocaleStore';
import { isOffline } from '#/network/status/isOffline';
import type { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { GateErrorType } from './portfolioBlockedStatus';

type Stores = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly networkInfoStore: Pick<NetworkInfoStore, 'isNetworkReachable'>;
};

/** What stands in place of a screen that needs the account. Only an account that is gone leaves something to press. */
export const describeGateError = (
  error: GateErrorType,
  { localeStore, networkInfoStore }: Stores,
): { title: string; subtitle?: string; buttonTitle?: string } => {
  const { errorBoundary, portfolioScreen, registerErrors } = localeStore.strings;
  // There is no default branch, so under strict checks a new member of `GateErrorType` fails to
  // compile until it gets its texts.
  switch (error) {
    case GateErrorType.RESTORING_SESSION:
      return { title: errorBoundary.restoringSession };
    case GateErrorType.UNABLE_TO_LOAD: {
      const { accountTitle, content1, content2 } = portfolioScreen.failedToLoad;
      // Goes by the network state at the time of this call, not at the time of the failed load.
      const cause = isOffline(networkInfoStore) ? content1 : registerErrors.server;
      return { title: accountTitle, subtitle: `${cause}\n${content2}` };
    }
    case GateErrorType.UNABLE_TO_FIND_ACTIVE_ACCOUNT: {
      const { button, message } = errorBoundary.expiredAccount;
      return { title: message, buttonTitle: button };
    }
  }
};
