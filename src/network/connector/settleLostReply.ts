import { isOutcomeUnknown } from './TradingSDKError';

const MOST_LOOKS = 3;
const PAUSE_MS = 1000;

/**
 * Sends a change that can be read back. When nobody knows whether it was made, `readBack` looks: what it finds
 * takes the place of the reply, and only when it finds nothing has the change failed. Otherwise the user would be
 * told to make it again.
 */
export const settleLostReply = async <Result>(
  send: () => Promise<Result>,
  readBack: () => Promise<Result | undefined>,
): Promise<Result> => {
  try {
    return await send();
  } catch (error) {
    if (!isOutcomeUnknown(error)) throw error;
    for (let look = 1; ; look += 1) {
      try {
        const found = await readBack();
        if (found === undefined) throw error;
        return found;
      } catch (failure) {
        if (failure === error || look === MOST_LOOKS) throw error;
      }
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    }
  }
};
