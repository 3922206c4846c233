import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { useAppStateStatusHandler } from '../hooks/useAppStateStatusHandler';
import { useUserIdentification } from '../hooks/useUserIdentification';

/** Keeps analytics in step with the user, and the connector's socket with the app's state. */
export const AccountDataProvider = observer(({ children }: PropsWithChildren) => {
  useUserIdentification();
  useAppStateStatusHandler();
  return children;
});
