import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { useStores } from '#/root/useStores';

/** Shows nothing until it is known whether somebody is signed in. */
export const AuthGateComponent = observer(({ children }: PropsWithChildren) =>
  useStores().authStore.isLoading ? null : children,
);
