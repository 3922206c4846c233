import { requireOptionalNativeModule } from 'expo';

/** Whether this build was told of a server that brings new code over the air. */
export const takesUpdates =
  requireOptionalNativeModule<{ isEnabled: boolean }>('ExpoUpdates')?.isEnabled === true;
