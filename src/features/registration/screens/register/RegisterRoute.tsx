import { useState } from 'react';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { RegisterStackNavigator } from './RegisterStackNavigator';

const RegisterScreen = loadLater(async () => (await import('./legacy/RegisterScreen')).RegisterScreen);

/** The registration in the app, or the client area's own in its place. */
export const RegisterRoute = () => {
  const { featureFlagsStore } = useStores();
  // Decided once: flags that arrive later must not take away what the user has typed.
  const [isNative] = useState(() => featureFlagsStore.get('NATIVE_REGISTER_STACK_2026_04').payload);
  return isNative ? <RegisterStackNavigator /> : <RegisterScreen />;
};
