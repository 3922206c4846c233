/** Pages have no system bars. */
export const pushSystemBarStyle = (): (() => void) => () => {};
