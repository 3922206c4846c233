import { I18nManager } from 'react-native';

/** Whether the app runs right to left. A change applies only when the app starts again, so one reading is enough. */
export const isRTL: boolean = I18nManager.getConstants().isRTL;

/** For the next start of the app. */
export const setLayoutDirection = (isNextRTL: boolean): void => {
  I18nManager.allowRTL(isNextRTL);
  I18nManager.forceRTL(isNextRTL);
};
