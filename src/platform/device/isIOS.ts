/**
 * The answer wherever no `.ios` file takes precedence over this one.
 */
export const isIOS = (): boolean => false;
