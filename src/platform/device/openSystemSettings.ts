import { Linking, Platform } from 'react-native';

/** Opens a page of the phone's settings. An iPhone opens the app's own page, where its language is chosen too. */
export const openSystemSettings = async (page: 'App' | 'Language'): Promise<void> => {
  if (Platform.OS === 'android' && page === 'Language') {
    await Linking.sendIntent('android.settings.LOCALE_SETTINGS');
  } else await Linking.openSettings();
};
