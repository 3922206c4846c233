import { action } from 'mobx';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { NOTIFICATION_SETTINGS_KEY } from '#/state/persisted/storageRegistry';
import { userStore } from '#/state/persisted/userStore';

/** A switch that the stored record lacks is off. */
type NotificationSettings = {
  isTradingEnabled?: boolean;
  isMarginCallEnabled?: boolean;
  isStopOutEnabled?: boolean;
};

/** Which events the list of notifications keeps. Toasts show whatever it says. */
export const notificationSettingsState = proxyWithStorage<NotificationSettings>({
  instance: userStore,
  key: NOTIFICATION_SETTINGS_KEY,
  defaultState: { isTradingEnabled: true, isMarginCallEnabled: true, isStopOutEnabled: true },
});

const setterOf = (name: keyof NotificationSettings) =>
  action((value: boolean) => {
    notificationSettingsState[name] = value;
  });

export const notificationSettingsActions = {
  setIsTradingEnabled: setterOf('isTradingEnabled'),
  setIsMarginCallEnabled: setterOf('isMarginCallEnabled'),
  setIsStopOutEnabled: setterOf('isStopOutEnabled'),
};
