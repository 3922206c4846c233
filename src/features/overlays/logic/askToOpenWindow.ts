import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { getRootStore } from '#/root/getRootStore';

const SHEET = 'blockedWindow';

let withdraw = () => {};

/** Offers a button for a page that the browser has kept from opening. A newer question replaces an older one. */
export const askToOpenWindow = (): Promise<boolean> =>
  new Promise((resolve) => {
    const { blockedWindow, common } = getRootStore().localeStore.strings;
    withdraw();
    withdraw = () => resolve(false);
    actionSheetHost.show({
      id: SHEET,
      title: blockedWindow.title,
      onCloseSheet: withdraw,
      options: [
        { id: 1, title: blockedWindow.button, buttonType: 'Primary', onPress: () => resolve(true) },
        { id: 2, title: common.buttons.cancel, buttonType: 'Link', onPress: withdraw },
      ],
    });
  });
