import { Linking, Platform } from 'react-native';

const ANDROID_PAGES = { Language: 'android.settings.LOCALE_SETTINGS' };

/** Opens a page of the phone's settings. An iPhone opens the app's own page, where its language is chosen too. */
export const openSystemSettings = async (page: keyof typeof ANDROID_PAGES): Promise<void> => {
  if (Platform.OS === 'android') await Linking.sendIntent(ANDROID_PAGES[page]);
  else await Linking.openSettings();
};
