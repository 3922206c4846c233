import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { ToastControllerStore } from '../stores/ToastControllerStore';
import type { ToastStore } from '../stores/ToastStore';

// Nothing of it is needed before the first toast. From then on it stays, so that the last one can leave in its time.
const ToastListView = loadLater(async () => (await import('./ToastListView')).ToastListView);

/** Shows the toasts of a store, for as long as no later host is there. */
export const ToastHost = observer(({ toastStore }: { toastStore: Pick<ToastStore, 'onMounted'> }) => {
  const [controller] = useState(() => new ToastControllerStore());
  useEffect(() => toastStore.onMounted(controller), [toastStore, controller]);
  const { toasts, hide, onToastPress, onPlaced } = controller;
  const isNeeded = useRef(false);
  if (toasts.length > 0) isNeeded.current = true;
  if (!isNeeded.current) return null;
  return (
    <ToastListView
      toasts={toasts}
      onHide={hide}
      onClosePress={hide}
      onToastPress={onToastPress}
      onPlaced={onPlaced}
    />
  );
});

/** A place for toasts: one over the whole app, and one over each route that an iPhone lays over that. */
export const ToastListComponent = () => <ToastHost toastStore={useStores().toastStore} />;
