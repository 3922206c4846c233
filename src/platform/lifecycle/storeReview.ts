import { hasAction, isAvailableAsync, requestReview } from 'expo-store-review';

/** The sheet of the phone's store in which users rate the app. The store decides whether it really appears. */
export const storeReview = {
  isThereAStore: true,
  /** False when the store offers none here. */
  request: async (): Promise<boolean> => {
    if (!(await isAvailableAsync()) || !(await hasAction())) return false;
    await requestReview();
    return true;
  },
};
