/**
 * For an element that stays after its animation. Chromium animates from the style that it remembers, and with an
 * `inert` from an earlier moment in it the element would take no touch any more. A changed style is read anew.
 */
export const animateElement = (
  element: HTMLElement,
  ...animation: Parameters<HTMLElement['animate']>
): Animation => {
  element.style.outlineOffset = element.style.outlineOffset ? '' : '1px';
  return element.animate(...animation);
};
