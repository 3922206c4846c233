/*
 * Shows the question about notifications for as long as the shared view model asks for it. The
 * dialog's code sits behind a dynamic import, so it is no part of this module's own code.
 */
import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';

const NotificationPermissionRequestDialog = loadLater(
  async () => (await import('./NotificationPermissionRequestDialog')).NotificationPermissionRequestDialog,
);

export const NotificationPermissionComponent = observer(() => {
  const { notificationPermissionRequestViewModel } = useStores();
  // Read inside observer, so a change of the flag renders this again.
  if (!notificationPermissionRequestViewModel.shouldShowPrompt) return null;
  return (
    <OptionalPart>
      <NotificationPermissionRequestDialog vm={notificationPermissionRequestViewModel} />
    </OptionalPart>
  );
});
