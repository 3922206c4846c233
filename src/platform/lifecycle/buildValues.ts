import Constants from 'expo-constants';

/** The settings fixed when the app was built. */
export const buildValues: Readonly<Record<string, string | undefined>> =
  Constants.expoConfig?.extra?.environment ?? {};
