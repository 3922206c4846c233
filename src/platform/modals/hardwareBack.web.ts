const handlers: (() => boolean)[] = [];

const onKeyDown = (event: KeyboardEvent): void => {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  if (handlers.toReversed().some((handler) => handler())) event.preventDefault();
};

/**
 * Calls the handler when Escape is pressed, which is how people close what lies over a page. The latest one is
 * asked first, and one that returns true consumes the press.
 */
export const onHardwareBack = (handler: () => boolean): (() => void) => {
  if (handlers.length === 0) document.addEventListener('keydown', onKeyDown);
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
    if (handlers.length === 0) document.removeEventListener('keydown', onKeyDown);
  };
};
