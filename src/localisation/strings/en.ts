/** The English texts of the screens. The other languages follow this tree. */
export const en = {
  common: { buttons: { refresh: 'Refresh' }, done: 'Done' },
  errorBoundary: {
    message: 'Oops!\n    Something went wrong.\n    Please relaunch the app.',
    button: 'Relaunch app',
  },
  biometrics: { reason: 'Unlock Zelvarin' },
  createAccountSheet: {
    default: { title: 'Add your Zelvarin trading account now, and start trading.' },
    watchlist: { title: 'Please add a trading account to create a watchlist and add symbols.' },
    primaryButton: 'Add trading account',
    secondaryButton: 'Cancel',
  },
  discoverScreen: {
    favoriteWatchlist: {
      errorListView: { message: 'Could not load list. Please refresh or reload the app.' },
    },
  },
  forceUpdate: {
    title: 'Update required',
    description: 'A new version of the app is required to continue',
    buttonUpdate: 'Update now',
  },
  kit: {
    loading: 'Loading',
    close: 'Close',
    goBack: 'Go back',
    increase: 'Increase',
    decrease: 'Decrease',
  },
  landingScreenRedesign: { socialLogin: { error: 'Could not sign in. Please try again.' } },
  marketsScreen: { title: 'Markets', reconnecting: 'Reconnecting…', marketClosed: 'Market closed' },
  symbolUnavailableAccountSheet: {
    default: {
      title:
        'Sorry, this instrument is unavailable for trading on your account. You can explore alternative instruments on the Markets page. Please reach out if you have any questions.',
    },
    primaryButton: 'Go to Markets',
  },
  temporaryAccountView: {
    title: 'No active account',
    messages: {
      pendingApplication: 'Complete your application to access the full Zelvarin experience',
      pendingApproval: "We're verifying your account. While you wait, try trading with a demo account.",
      verificationInProgress:
        "We're still setting up your account. You can add funds now — trading unlocks as soon as it's ready.",
    },
    buttons: {
      pendingApplication: 'Complete application',
      pendingApproval: 'Create demo account',
      verificationInProgress: 'Got it',
      cancel: 'Cancel',
    },
  },
  scaWebView: { openWebViewError: 'We’re having trouble opening My Account. Try again shortly.' },
};

/**
 * Derived from the object, so a text added to `en` or removed from it changes the type at once.
 * Since `en` is not declared `as const`, each text has the type `string` and not its English
 * wording: a translation typed with this may say anything, but must have the same groups and
 * names. Leaving out `kit.close`, for instance, fails to compile. The names under
 * `temporaryAccountView.messages` recur under its `buttons`, which also has `cancel`; the type
 * keeps the two groups apart, so a new state needs an entry in each that is to show it.
 */
export type StringTable = typeof en;
