/*
 * Adds a layer for controls to the chart's overlay and hands it back for the caller to fill. The
 * rules shared by such layers enter the document with the first one, and each call adds its own.
 * Colours reach the controls as CSS variables on the root, set at once and again with each
 * `appearance` event.
 */
import type { ChartContext } from '../ChartContext';
import { withAlpha } from '../withAlpha';
import { addElement, addStyles } from './elements';

/** The side of a square that a finger can hit. */
export const TOUCH_SIZE = 44;

/**
 * `hidden` needs `!important`, or the `display: flex` of a control would beat it. `touch-action:
 * none` keeps the browser from taking a drag over as a scroll.
 */
const STYLES = `
.controls { position: absolute; inset: 0; word-spacing: 0.1em; white-space: nowrap; }
.controls, .controls * { box-sizing: border-box; }
.controls[hidden], .controls [hidden] { display: none !important; }
.controls svg {
  flex: none; width: 14px; height: 14px;
  fill: none; stroke: currentColor; stroke-width: 1.6; stroke-linecap: round; stroke-linejoin: round;
}
.placed { position: absolute; top: 0; left: 0; }
.control {
  display: flex; flex: none; align-items: center; justify-content: center;
  min-width: ${TOUCH_SIZE}px; height: ${TOUCH_SIZE}px; padding: 0; border: 0; outline: 0;
  background: none; color: inherit; font: inherit; cursor: pointer; pointer-events: auto; touch-action: manipulation;
}
.face { display: flex; align-items: center; justify-content: center; }
.control:focus-visible > .face { outline: 2px solid var(--brand); outline-offset: 1px; }
button.control:active > .face { filter: brightness(0.85); }
.draggable { pointer-events: auto; touch-action: none; cursor: ns-resize; }
`;

/**
 * Shared by all calls in the page, so the common rules are added just once.
 */
let hasStyles = false;

/** A place over the chart for things to press and drag, with the theme's colours as variables. */
export const addControlsRoot = (context: ChartContext, styles: string): HTMLElement => {
  // The common rules come first, so a caller's rule of equal specificity overrides them.
  addStyles(hasStyles ? styles : STYLES + styles);
  hasStyles = true;
  const root = addElement(context.overlay, 'div', 'controls');

  const applyTheme = () => {
    // Read anew on each call, so a theme object that has been replaced is picked up.
    const { theme } = context;
    root.style.setProperty('--ground', theme.backgroundColor);
    root.style.setProperty('--veil', withAlpha(theme.backgroundColor, 0.8));
    root.style.setProperty('--text', theme.textPrimaryColor);
    root.style.setProperty('--border', theme.borderColor);
    root.style.setProperty('--inverse', theme.surfaceBlackColor);
    root.style.setProperty('--on-inverse', theme.textInversePrimaryColor);
    root.style.setProperty('--brand', theme.brandColor);
    root.style.setProperty('--on-brand', theme.whiteColor);
  };
  applyTheme();
  context.on('appearance', applyTheme);

  // A long press would otherwise open the browser's menu in the middle of a touch.
  root.addEventListener('contextmenu', (event) => event.preventDefault());
  return root;
};
