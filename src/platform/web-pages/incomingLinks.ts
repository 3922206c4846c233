import { addEventListener, clearInitialURL } from 'expo-linking';
import { launchLink } from './launchLink';
import { isPageAnswer } from './pageAnswers';

/** Links that other apps open this one with. */
export const incomingLinks = {
  takeInitial: (): string | null => launchLink,
  subscribe: (listener: (link: string) => void): (() => void) => {
    const subscription = addEventListener('url', ({ url }) => {
      // The phone keeps every link as the one for the next start.
      clearInitialURL();
      if (!isPageAnswer(url)) listener(url);
    });
    return () => subscription.remove();
  },
};
