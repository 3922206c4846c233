import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';

const SIDEWAYS = { ArrowLeft: isRTL ? 1 : -1, ArrowRight: isRTL ? -1 : 1 };

/** The keys lead from one control in this role to the next, and from the last one to the first. */
const leadThrough = (role: string, steps: Partial<Record<string, number>>): ViewProps => {
  const onKeyDown = (event: KeyboardEvent<HTMLElement>): void => {
    const step = steps[event.key];
    // A field between them has its own use for the keys.
    if (!step || (event.target as HTMLElement).matches('input, textarea')) return;
    const controls = event.currentTarget.querySelectorAll<HTMLElement>(
      `[role=${role}]:not([aria-disabled=true])`,
    );
    const position = [...controls].indexOf(document.activeElement as HTMLElement);
    event.preventDefault();
    controls[(position + step + controls.length) % controls.length]?.focus();
  };
  return { onKeyDown } as object as ViewProps;
};

/** For a row of tabs: the arrow keys lead from one to the next. */
export const tabKeys = leadThrough('tab', SIDEWAYS);

/** For the answers to a question: the arrow keys lead from one to the next, and choose none. */
export const answerKeys = leadThrough('radio', { ...SIDEWAYS, ArrowUp: -1, ArrowDown: 1 });
