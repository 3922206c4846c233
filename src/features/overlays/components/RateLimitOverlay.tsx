/*
 * Puts the notice about the rate limit into a portal while its view model says that it is visible,
 * so that it is drawn outside the place where this component is mounted.
 */
import { Portal } from '@gorhom/portal';
import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { useRateLimitOverlayViewModel } from '../hooks/useRateLimitOverlayViewModel';

const RateLimitOverlayView = loadLater(
  async () => (await import('./RateLimitOverlayView')).RateLimitOverlayView,
);

export const RateLimitOverlay = observer(() => {
  const viewModel = useRateLimitOverlayViewModel();
  // Until then the view is not rendered, so its code is not asked for.
  if (!viewModel.isOverlayVisible) return null;
  return (
    <Portal>
      <OptionalPart>
        <RateLimitOverlayView vm={viewModel} />
      </OptionalPart>
    </Portal>
  );
});
