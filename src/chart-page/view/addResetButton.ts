import type { ChartContext } from '../ChartContext';

const SIZE = 44;
const ICON = `<svg width="${SIZE}" height="${SIZE}" viewBox="0 0 44 44" fill="none" style="display: block">
<circle cx="22" cy="22" r="14" style="fill: var(--ground); stroke: var(--edge)"/>
<path d="m17 17.5 4.5 4.5-4.5 4.5m6-9 4.5 4.5-4.5 4.5" stroke="currentColor" stroke-width="1.5"
stroke-linecap="round" stroke-linejoin="round"/></svg>`;

/** The way back to the live bar and to a price axis that follows the bars. It shows while either is left. */
export const addResetButton = (context: ChartContext, isNeeded: () => boolean, onPress: () => void): void => {
  const button = context.overlay.appendChild(document.createElement('div'));
  const { style } = button;
  button.innerHTML = ICON;
  button.className = 'reset';
  button.hidden = true;
  // It only undoes what a pointer has done to a picture.
  button.setAttribute('aria-hidden', 'true');
  style.cssText = 'position: absolute; pointer-events: auto; cursor: pointer; touch-action: manipulation';
  button.addEventListener('click', onPress);

  context.on('appearance', () => {
    const { backgroundColor, borderColor, iconPrimaryColor } = context.theme;
    style.color = iconPrimaryColor;
    style.setProperty('--ground', backgroundColor);
    style.setProperty('--edge', borderColor);
  });
  context.series.attachPrimitive({
    updateAllViews() {
      if (button.hidden === isNeeded()) button.hidden = !button.hidden;
      if (button.hidden) return;
      const { width, height } = context.chart.paneSize(0);
      style.transform = `translate(${width - SIZE}px, ${height - SIZE}px)`;
    },
  });
};
