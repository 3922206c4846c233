import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useLayoutEffect } from 'react';
import { getRootStore } from '#/root/getRootStore';

/** Runs the stores of the current account for as long as its connector is known. */
export const ForegroundComponent = observer(({ children }: PropsWithChildren) => {
  const { connectorUrlManagerStore, foregroundStore } = getRootStore();
  const hasConnector = !!connectorUrlManagerStore.connectorDetails?.url;
  useLayoutEffect(() => {
    if (!hasConnector) return undefined;
    foregroundStore.initializer.start();
    return foregroundStore.initializer.clear;
  }, [foregroundStore, hasConnector]);
  return children;
});
