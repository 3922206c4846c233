import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';

/** What moves a row by one for those who cannot drag it: in browsers the arrow keys. */
export const getStepProps = (onStep: (by: 1 | -1) => void): ViewProps => {
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'ArrowUp' && event.key !== 'ArrowDown') return;
    event.preventDefault();
    const handle = event.currentTarget;
    onStep(event.key === 'ArrowUp' ? -1 : 1);
    // A row that changes places in the document loses the focus.
    requestAnimationFrame(() => handle.focus({ preventScroll: true }));
  };
  return { role: 'button', tabIndex: 0, onKeyDown } as object as ViewProps;
};
