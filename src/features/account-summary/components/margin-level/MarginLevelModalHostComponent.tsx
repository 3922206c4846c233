/*
 * Mounts the margin level sheet on its first opening and keeps it mounted afterwards, so that a
 * closing sheet can finish and start its deposit.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { loadLater } from '#/platform/loading/loadLater';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { useEquityCardViewModel } from '../../hooks/useEquityCardViewModel';

const MarginLevelModalComponent = loadLater(
  async () => (await import('./MarginLevelModalComponent')).MarginLevelModalComponent,
);

/** Stands once beside the tabs. The sheet's code is fetched when it first opens. */
export const MarginLevelModalHostComponent = observer(() => {
  const model = useEquityCardViewModel();
  const [wasOpened, setWasOpened] = useState(false);
  // Setting state while rendering makes React render again at once. The `!wasOpened` check stops
  // that from looping.
  if (model.isMarginLevelModalShowing && !wasOpened) setWasOpened(true);
  if (!wasOpened) return null;
  // Both flags must be cleared: if the model still said showing, the next render would mount the
  // failed part again.
  const giveUp = () => {
    setWasOpened(false);
    model.onMarginLevelModalClose();
  };
  return (
    <OptionalPart onFailure={giveUp}>
      <MarginLevelModalComponent model={model} />
    </OptionalPart>
  );
});
