import { addEventListener, clearInitialURL, getLinkingURL } from 'expo-linking';

/** Links that other apps open this one with. */
export const incomingLinks = {
  /** The link that started the app. Given once, or it would be followed again whenever the app restarts. */
  takeInitial: (): string | null => {
    const link = getLinkingURL();
    clearInitialURL();
    return link;
  },
  subscribe: (listener: (link: string) => void): (() => void) => {
    const subscription = addEventListener('url', ({ url }) => {
      // The phone keeps every link as the one for the next start.
      clearInitialURL();
      listener(url);
    });
    return () => subscription.remove();
  },
};
