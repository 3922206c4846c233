/** By the link of the page on it, who waits for the end of a screen. */
const waiting = new Map<string, () => void>();

export const waitForScreen = (link: string): Promise<void> =>
  new Promise((resolve) => {
    waiting.set(link, resolve);
  });

export const endScreen = (link: string): void => {
  waiting.get(link)?.();
  waiting.delete(link);
};
