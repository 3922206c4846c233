/** Tells how much of the page's bottom the on-screen keyboard covers, whenever that changes. */
export const followKeyboardHeight = (onChange: (height: number) => void): (() => void) => {
  const viewport = window.visualViewport;
  if (!viewport) return () => {};
  // Zooming in leaves less of the page in sight too, and covers nothing.
  const follow = () =>
    onChange(Math.max(0, window.innerHeight - viewport.height * viewport.scale - viewport.offsetTop));
  // It may be up already.
  follow();
  viewport.addEventListener('resize', follow);
  return () => viewport.removeEventListener('resize', follow);
};
