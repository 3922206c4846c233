import { clearInitialURL, getLinkingURL } from 'expo-linking';

/** The link that has started the app. The phone must forget it, or a restart of the app would follow it again. */
export const launchLink = getLinkingURL();
clearInitialURL();
