/** The browser's entry for a screen, and how many entries there were when the frame on it had loaded. */
export type HistoryEntry = { id: unknown; length: number };

/** By then the browser has taken the app's own step back. */
const STEP_MS = 100;
/** Browsers keep no more than this, and then the number tells nothing. */
const MOST_ENTRIES = 50;

/**
 * Each page that a frame has been on is a step of the browser's way back, and the app's one step out of the screen
 * only undoes the last of them. The browser's back button would then open the screen again.
 */
export const leaveFrameSteps = ({ id, length }: HistoryEntry): void => {
  setTimeout(() => {
    const { history, navigation } = window;
    const mayHaveSteps = history.length > length || length >= MOST_ENTRIES;
    // The newer interface goes back by a whole screen, however many steps its frame has made.
    if (mayHaveSteps && history.state?.id === id) (navigation ?? history).back();
  }, STEP_MS);
};
