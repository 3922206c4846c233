/*
 * Sets the page's base styles and builds its fixed skeleton, a surface that holds the picture and,
 * after it, an overlay over the same area. Picture and overlay let pointer events through, so
 * touches land on the surface.
 */
import { addElement, addStyles } from './controls/elements';

export const FONT_FAMILY =
  'PlusJakartaSans-Medium, system-ui, -apple-system, Roboto, "Segoe UI", Helvetica, Arial, sans-serif';

/**
 * `z-index: 0` gives the picture its own stacking context, so nothing inside it can rise above the
 * overlay.
 */
const STYLES = `
html, body { height: 100%; margin: 0; overflow: hidden; }
body {
  font: 11px ${FONT_FAMILY};
  -webkit-user-select: none; user-select: none;
  -webkit-touch-callout: none; -webkit-tap-highlight-color: transparent; -webkit-text-size-adjust: none;
}
.surface, .picture, .overlay { position: absolute; inset: 0; overflow: hidden; }
.surface { touch-action: pan-y; }
.picture, .overlay { pointer-events: none; }
.picture { z-index: 0; }
`;

export const createElements = () => {
  document.documentElement.dir = 'ltr';
  addStyles(STYLES);
  const main = addElement(document.body, 'main', '');
  const surface = addElement(main, 'div', 'surface');
  surface.setAttribute('role', 'img');
  const picture = addElement(surface, 'div', 'picture');
  // The library lays its canvases out in a table, which says nothing to a screen reader.
  picture.setAttribute('aria-hidden', 'true');
  return { surface, picture, overlay: addElement(main, 'div', 'overlay') };
};
