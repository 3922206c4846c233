import {
  AutoEnvAttributes,
  type LDContext,
  ReactNativeLDClient,
} from '@launchdarkly/react-native-client-sdk';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { env } from '../config/env';
import { createFlagSdkOptions } from './createFlagSdkOptions';
import type { ConnectToFlagService } from './FlagConnection';

/** Holds a stream that brings the flags and their changes, while the app is in the foreground. */
export const connectToFlagService: ConnectToFlagService = (context, { onFlags, onFailure }) => {
  const { FLAGS_ADDRESS: address, LAUNCH_DARKLY_MOBILE_KEY: key } = env;
  if (!address || !key) return undefined;
  const client = new ReactNativeLDClient(key, AutoEnvAttributes.Enabled, {
    ...createFlagSdkOptions(address, openKeyValueStore('flag-sdk'), onFailure),
    applicationInfo: {
      id: appVersionProvider.getBundleId(),
      version: appVersionProvider.buildNumber,
      name: appVersionProvider.getApplicationName(),
      versionName: appVersionProvider.version,
    },
  });
  const report = () => onFlags(client.allFlags());
  client.on('change', report);
  // An answer without any flag is no change. In the background the SDK ends `identify` without having asked.
  client.on('dataSourceStatus', ({ state }: { state: string }) => state === 'VALID' && report());
  client.identify(context as LDContext, { sheddable: true }).catch(onFailure);
  return { close: () => void client.close() };
};
