/**
 * The constant answer on iOS, where the bundler prefers `.ios` files.
 */
export const isIOS = (): boolean => true;
