/** "success": the page has led back to the app. "cancel": the user has left it. */
export type ScreenEnd = 'success' | 'cancel';

/** By the link of the page on it, who waits for the end of a screen. */
const waiting = new Map<string, (end: ScreenEnd) => void>();

export const waitForScreen = (link: string): Promise<ScreenEnd> =>
  new Promise((resolve) => {
    waiting.set(link, resolve);
  });

/** Only the first end of a screen counts. */
export const endScreen = (link: string, end: ScreenEnd): void => {
  waiting.get(link)?.(end);
  waiting.delete(link);
};
