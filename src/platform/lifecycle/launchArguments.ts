import { NativeModules } from 'react-native';

/**
 * Throws when the phone cannot tell them. Read from the native module of react-native-launch-arguments itself,
 * because the package's own reader decodes the values, and `launchArgs` does that for every platform.
 */
export const readLaunchArguments = (): Record<string, unknown> => NativeModules.LaunchArguments.value;
