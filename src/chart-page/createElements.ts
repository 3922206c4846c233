export const FONT_FAMILY = 'system-ui, -apple-system, Roboto, "Segoe UI", Helvetica, Arial, sans-serif';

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

const add = (parent: HTMLElement, className: string): HTMLElement =>
  parent.appendChild(Object.assign(document.createElement('div'), { className }));

export const createElements = () => {
  document.documentElement.dir = 'ltr';
  document.head.append(Object.assign(document.createElement('style'), { textContent: STYLES }));
  const main = document.body.appendChild(document.createElement('main'));
  const surface = add(main, 'surface');
  surface.setAttribute('role', 'img');
  const picture = add(surface, 'picture');
  // The library lays its canvases out in a table, which says nothing to a screen reader.
  picture.setAttribute('aria-hidden', 'true');
  return { surface, picture, overlay: add(main, 'overlay') };
};
