import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** The picture that the phone shows until the first screen is drawn. */
export const splashScreen = {
  keep: (): void => {
    preventAutoHideAsync();
  },
  hide: (): void => {
    hideAsync();
  },
};
