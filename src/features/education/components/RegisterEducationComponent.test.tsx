import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { EducationStates } from '../logic/EducationStates';
import { EducationCoordinateRootProvider } from './EducationCoordinateRoot';
import { RegisterEducationComponent } from './RegisterEducationComponent';

vi.mock('../hooks/useEducationViewModel', () => {
  const viewModel = { popOverList: [], onLayoutFocusedComponent: () => {} };
  return { useEducationViewModel: () => viewModel };
});

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

it('asks for its tip once no sheet lies above and nobody types', async () => {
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
  const pause = () => new Promise((resolve) => setTimeout(resolve, 400));
  container.setAttribute('inert', '');
  await pause();
  container.removeAttribute('inert');
  screen.getByRole('textbox').focus();
  await pause();
  expect(onReadyToShow).not.toHaveBeenCalled();
  screen.getByRole('textbox').blur();
  await vi.waitFor(() => expect(onReadyToShow).toHaveBeenCalledOnce());
});
