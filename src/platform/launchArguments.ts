import { LaunchArguments } from 'react-native-launch-arguments';

/** Throws when the phone cannot tell them. */
export const readLaunchArguments = (): Record<string, unknown> => LaunchArguments.value();
