import { action, observable } from 'mobx';

/** Through it any code closes all sheets that `useModal` keeps. */
export const modalState = observable({ shouldClose: false });

const setShouldClose = action((value: boolean): void => {
  modalState.shouldClose = value;
});

export const modalActions = {
  closeModals: (): void => setShouldClose(true),
  /** The sheets have heard. */
  onCloseModals: (): void => setShouldClose(false),
};
