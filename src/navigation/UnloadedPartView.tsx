import { reloadApp } from '#/platform/lifecycle/reloadApp';
import { type LoadingFault, retryLoading } from '#/platform/loading/loadPersistently';
import { useStores } from '#/root/useStores';
import { FailedPartView } from '#/ui-kit/components/failures/FailedPartView';

export type UnloadedViewProps = { fault: LoadingFault };

/** In place of a tab that cannot be loaded. Nothing loads the page anew but a press. */
export const UnloadedPartView = ({ fault }: UnloadedViewProps) => {
  const { title, restartButton } = useStores().localeStore.strings.OTAUpdateDialog;
  return fault === 'outdated' ? (
    <FailedPartView message={title} buttonText={restartButton} onRetry={reloadApp} />
  ) : (
    <FailedPartView onRetry={fault === 'late' ? reloadApp : retryLoading} />
  );
};
