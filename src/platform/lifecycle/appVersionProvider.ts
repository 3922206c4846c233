import * as Application from 'expo-application';
import Constants from 'expo-constants';

/** The version of the running code, which an update may have replaced, and of the installed app. */
export const appVersionProvider = {
  version: Constants.expoConfig?.version ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  nativeVersion: Application.nativeApplicationVersion ?? '',
  nativeBuildNumber: Application.nativeBuildVersion ?? '',
  getBundleId: (): string => Application.applicationId ?? '',
  getApplicationName: (): string => Application.applicationName ?? '',
};
