/** Whether the phone runs iOS 26 or later, whose switches are wider than the space they ask for. */
export const isIos26 = (): boolean => false;
