import { action, observable, observableRef } from 'mobx';

const ASK_AGAIN_AFTER_MS = 30_000;

/** Until something is known the app counts as online. */
export const networkState = observable({
  isNetworkConnected: true,
  /** The no-connection sheet should be on screen. */
  shouldModalShow: false,
  isModalShown: false,
});

/** Observable, for it comes when views already follow the status. */
const mock = observable({ isNetworkError: (): boolean => false }, { isNetworkError: observableRef });

/** Developers can have the app behave as if it were offline. Whoever keeps that switch says how to read it. */
export const setMockNetworkErrorReader = action((read: () => boolean): void => {
  mock.isNetworkError = read;
});

const getNetworkStatus = (): boolean => networkState.isNetworkConnected && !mock.isNetworkError();

const setShouldModalShow = action((value: boolean): void => {
  networkState.shouldModalShow = value;
});

export const networkActions = {
  getNetworkStatus,
  setNetworkStatus: action((isConnected: boolean): void => {
    if (isConnected === networkState.isNetworkConnected) return;
    networkState.isNetworkConnected = isConnected;
    networkState.shouldModalShow = !isConnected;
  }),
  setModalShown: action((value: boolean): void => {
    networkState.isModalShown = value;
  }),
  setShouldModalShow,
  /** The sheet comes back if the app is still offline after a while. */
  closeNetworkModal: (): void => {
    setShouldModalShow(false);
    setTimeout(() => {
      if (!getNetworkStatus()) setShouldModalShow(true);
    }, ASK_AGAIN_AFTER_MS);
  },
};
