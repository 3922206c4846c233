let read = (): boolean => false;

/** Developers can have the list of notifications fail. Whoever keeps that switch says how to read it. */
export const setMockSubscriptionErrorReader = (reader: () => boolean): void => {
  read = reader;
};

export const isMockSubscriptionError = (): boolean => read();
