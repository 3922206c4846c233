import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { useStores } from '#/root/useStores';

/** Nothing of a locked app is drawn, so nobody reaches any of it, in whatever way. Its stores go on working. */
export const LockGateComponent = observer(({ children }: PropsWithChildren) =>
  useStores().appLaunchStore.showLoadingScreen ? null : children,
);
