import { Portal } from '@gorhom/portal';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { loadLater } from '#/platform/loading/loadLater';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { useEducationViewModel } from '../hooks/useEducationViewModel';

const EducationOverlayView = loadLater(
  async () => (await import('./EducationOverlayView')).EducationOverlayView,
);

const CoachMarks = observer(() => {
  const educationViewModel = useEducationViewModel();
  const { focused, popOverState } = educationViewModel;
  const hasShown = useRef(false);
  if (focused) hasShown.current = true;
  return (
    <>
      {focused && popOverState && (
        <EducationOverlayView focused={focused} state={popOverState} vm={educationViewModel} />
      )}
      {/* A tap from before must not close a tip unread, nor a second one trade on what lies below. */}
      {hasShown.current && <TouchShieldView key={focused?.tooltip.strings.title ?? ''} />}
    </>
  );
});

/** The tip about a control. Mounted ahead of all sheets, it lies below them. */
export const EducationOverlayComponent = () => (
  <Portal>
    <OptionalPart>
      <CoachMarks />
    </OptionalPart>
  </Portal>
);
