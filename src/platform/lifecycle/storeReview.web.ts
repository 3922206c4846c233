/** A page comes from no store. */
export const storeReview = { isThereAStore: false, request: async (): Promise<boolean> => false };
