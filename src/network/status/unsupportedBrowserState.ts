import { action, observable } from 'mobx';

/** Whether the device can show the web pages inside the app that logging in and the client area need. */
export const unsupportedBrowserState = observable({
  isUnsupported: false,
  isModalShown: false,
  shouldModalShow: false,
});

export const unsupportedBrowserActions = {
  getIsBrowserUnsupported: (): boolean => unsupportedBrowserState.isUnsupported,
  setIsBrowserUnsupported: action((value: boolean): boolean => {
    unsupportedBrowserState.isUnsupported = value;
    return value;
  }),
  setModalShown: action((value: boolean): void => {
    unsupportedBrowserState.isModalShown = value;
  }),
  setShouldModalShow: action((value: boolean): void => {
    unsupportedBrowserState.shouldModalShow = value;
  }),
};
