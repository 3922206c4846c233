/** The English texts of the screens. The other languages follow this tree. */
export const en = {
  common: { buttons: { refresh: 'Refresh' }, done: 'Done' },
  errorBoundary: {
    message: 'Oops!\n    Something went wrong.\n    Please relaunch the app.',
    button: 'Relaunch app',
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
  kit: { loading: 'Loading', close: 'Close' },
  marketsScreen: { title: 'Markets', reconnecting: 'Reconnecting…', marketClosed: 'Market closed' },
};

export type StringTable = typeof en;
