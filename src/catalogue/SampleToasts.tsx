import { ToastHost } from '#/toasts/components/ToastListComponent';
import { ToastStore } from '#/toasts/stores/ToastStore';

export const sampleToasts = new ToastStore();

/** Shows the toasts of samples, as the app's own host shows the app's. */
export const SampleToastHost = () => <ToastHost toastStore={sampleToasts} />;
