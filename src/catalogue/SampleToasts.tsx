import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ToastListView } from '#/toasts/components/ToastListView';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';

export const sampleToasts = new ToastStore();

/** Shows the toasts of samples, as the app's own host shows the app's. */
export const SampleToastHost = observer(() => {
  const [controller] = useState(() => new ToastControllerStore());
  useEffect(() => sampleToasts.onMounted(controller), [controller]);
  const { toasts, hide, onToastPress, onPlaced } = controller;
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
