import { action, observable } from 'mobx';

const ASK_AGAIN_AFTER_MS = 30_000;

/** Until something is known the app counts as online. */
export const networkState = observable({
  isNetworkConnected: true,
  /** The no-connection sheet should be on screen. */
  shouldModalShow: false,
  isModalShown: false,
});

let isMockNetworkErrorEnabled = (): boolean => false;

/** Developers can have the app behave as if it were offline. Whoever keeps that switch says how to read it. */
export const setMockNetworkErrorReader = (read: () => boolean): void => {
  isMockNetworkErrorEnabled = read;
};

const getNetworkStatus = (): boolean => networkState.isNetworkConnected && !isMockNetworkErrorEnabled();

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
