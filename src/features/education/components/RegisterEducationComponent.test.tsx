/*
 * Runs the registered control through each kind of disturbance on a fake clock and expects its tip
 * only after an unbroken quiet spell. An inert container, a focused field and a press each start
 * the count again.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { EducationStates } from '../logic/EducationStates';
import { EducationCoordinateRootProvider } from './EducationCoordinateRoot';
import { RegisterEducationComponent } from './RegisterEducationComponent';

// One shared object, because the following effect depends on the view model and would start anew
// with a different one.
vi.mock('../hooks/useEducationViewModel', () => {
  const viewModel = { popOverList: [], onLayoutFocusedComponent: () => {} };
  return { useEducationViewModel: () => viewModel };
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('asks for its tip once no sheet lies above, and nobody has typed or pressed anything for a while', () => {
  vi.useFakeTimers();
  // A rectangle without width or height would count as out of sight, and the tip would never be
  // asked for.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 10, 10));
  const onReadyToShow = vi.fn();
  const { container } = render(
    <EducationCoordinateRootProvider>
      <RegisterEducationComponent
        state={EducationStates.CROSSHAIR_TOOLTIP}
        tooltip={{
          strings: { title: '', description: '', dismissButton: '' },
          tongueSide: 'top',
          tooltipAlignment: 'center',
        }}
        shouldTrigger
        onReadyToShow={onReadyToShow}
      >
        <input />
      </RegisterEducationComponent>
    </EducationCoordinateRootProvider>,
  );
  // Shorter than the 3000 ms of quiet needed, so one wait is too little and two are enough.
  const wait = () => vi.advanceTimersByTime(2500);
  container.setAttribute('inert', '');
  wait();
  wait();
  container.removeAttribute('inert');
  screen.getByRole('textbox').focus();
  wait();
  wait();
  screen.getByRole('textbox').blur();
  wait();
  fireEvent.mouseDown(screen.getByRole('textbox'));
  wait();
  expect(onReadyToShow).not.toHaveBeenCalled();
  wait();
  expect(onReadyToShow).toHaveBeenCalledOnce();
});
