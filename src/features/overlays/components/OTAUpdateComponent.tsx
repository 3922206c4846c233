/*
 * Shows the dialog for an installed update while the shared view model asks for it, with the
 * dialog's code behind a dynamic import.
 */
import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';

const OTAUpdateDialog = loadLater(async () => (await import('./OTAUpdateDialog')).OTAUpdateDialog);

export const OTAUpdateComponent = observer(() => {
  const { otaUpdateViewModel } = useStores();
  // Must be read under observer to follow the flag.
  if (!otaUpdateViewModel.shouldShowModal) return null;
  return (
    <OptionalPart>
      <OTAUpdateDialog vm={otaUpdateViewModel} />
    </OptionalPart>
  );
});
