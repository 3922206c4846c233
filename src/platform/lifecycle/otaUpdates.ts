/** Tells when newer code of the app is there and waits for a restart. On phones only the app stores bring any. */
export const onUpdateInstalled =
  (_listener: () => void): (() => void) =>
  () => {};
