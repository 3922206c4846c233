export const swallow = (event: Event): void => {
  event.preventDefault();
  event.stopImmediatePropagation();
};

/** For the end of a drag: a mouse clicks wherever it is let go, however far it has come. */
export const swallowClick = (): void => {
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
};
