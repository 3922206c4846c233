import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';

const STEPS: Partial<Record<string, number>> = { ArrowLeft: isRTL ? 1 : -1, ArrowRight: isRTL ? -1 : 1 };

const moveFocus = (event: KeyboardEvent<HTMLElement>): void => {
  const step = STEPS[event.key];
  if (!step) return;
  const tabs = event.currentTarget.querySelectorAll<HTMLElement>('[role=tab]:not([aria-disabled=true])');
  const position = [...tabs].indexOf(document.activeElement as HTMLElement);
  event.preventDefault();
  tabs[(position + step + tabs.length) % tabs.length]?.focus();
};

/** For a row of tabs: the arrow keys lead from one to the next. */
export const tabKeys = { onKeyDown: moveFocus } as object as ViewProps;
