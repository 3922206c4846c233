import type { TextStyle } from 'react-native';

export const ToastType = {
  Success: 'Success',
  Error: 'Error',
  Info: 'Info',
  /** A push message shown inside the app. */
  Notification: 'Notification',
} as const;
export type ToastType = (typeof ToastType)[keyof typeof ToastType];

export const IconType = { PriceAlerts: 'PriceAlerts' } as const;
export type IconType = (typeof IconType)[keyof typeof IconType];

/** The least that a toast takes. */
export const TOAST_HEIGHT = 56;
/**
 * The most toasts that one host lists at once, unless errors that wait to be closed would take every place. A
 * further one pushes out the oldest that need not be seen.
 */
export const MAX_VISIBLE_TOASTS = 3;
/** The most that wait for a place, so that hundreds of failures do not hold the screen for minutes. */
export const MAX_WAITING_TOASTS = 6;
/** The least time between two pushes out of a full list. Drawing each toast of a flood would stall the screen. */
export const TOAST_REST_DURATION = 800;
export const TOAST_VISIBILITY_DURATION = 4000;
/** From the moment that toasts are told to leave until they are gone from the list. */
export const TOAST_POST_ANIMATION_DURATION = 300;
export const VALIDATION_TOAST_VISIBILITY_DURATION = 3000;

export type Toast = {
  id: string;
  title?: string;
  description?: string;
  type: ToastType;
  autoHide: boolean;
  visibilityDuration?: number;
  /** False once the toast has been told to leave. */
  isVisible: boolean;
  /**
   * Shows beside any other, and goes on when the sheet closes that it lay over: for pushed events, and for whatever must
   * not be missed. Of the rest there is one at a time, and what comes meanwhile is dropped.
   */
  fromWs: boolean;
  clearOnNavigation: boolean;
  /** No later toast pushes it out. True for errors, unless the caller says otherwise. */
  mustBeSeen: boolean;
  titleWritingDirection: TextStyle['writingDirection'];
  numberOfLines?: number;
  icon?: IconType;
  closable?: boolean;
  onPress?: () => void;
  buttonText?: string;
  onToastPress?: () => void;
  /** Further settings of the view. */
  props?: object;
};

export type ToastOptions = Partial<Toast>;

const DEFAULTS: Omit<Toast, 'id' | 'mustBeSeen'> = {
  type: ToastType.Info,
  autoHide: true,
  isVisible: true,
  fromWs: false,
  clearOnNavigation: false,
  titleWritingDirection: 'auto',
};

/** Fills in what the caller left unset. An option that is there but undefined counts as unset. */
export const completeToast = (options: ToastOptions, id: string): Toast => {
  const given = Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined));
  const toast: Toast = { id, ...DEFAULTS, mustBeSeen: options.type === ToastType.Error, ...given };
  // While an ordinary toast is listed no other one shows, so everybody must be able to dismiss it.
  const canLeave = toast.autoHide || toast.onToastPress;
  return canLeave ? toast : { ...toast, closable: true };
};

/**
 * What matters most has the first place: a failure, then what leads on. A trade does, its protections do not. A failure
 * that stays until it is closed lets both pass, or on a small phone nobody would see them.
 */
export const getToastRank = ({ autoHide, isVisible, mustBeSeen, onPress, onToastPress }: Toast): number => {
  if (!isVisible) return -1;
  if (mustBeSeen) return autoHide ? 3 : 1;
  return onPress || onToastPress ? 2 : 0;
};
