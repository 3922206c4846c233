import type { MouseEvent } from 'react';

const TEXT_INPUT = 'input, textarea';

/**
 * For the view around a text input and what belongs to it: a press on a button in there leaves the focus where it is,
 * and a press beside the input goes to the input.
 */
export const keepFocus = {
  onMouseDown: (event: MouseEvent<HTMLElement>) => {
    const target = event.target as HTMLElement;
    if (target.closest(TEXT_INPUT)) return;
    event.preventDefault();
    if (!target.closest('button')) event.currentTarget.querySelector<HTMLElement>(TEXT_INPUT)?.focus();
  },
};
