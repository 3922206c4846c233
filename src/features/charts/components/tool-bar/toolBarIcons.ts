/*
 * Makes the icon components of the tool bar, three from line drawings and the settings icon by its
 * name.
 */
import maximize from 'lucide/dist/esm/icons/maximize-2.mjs';
import minimize from 'lucide/dist/esm/icons/minimize-2.mjs';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';

// One drawing serves both themes: the button gives it its colour.

export const ExpandSVG = createLegacyIcon(drawLines(maximize));
/**
 * A zigzag line over four bars, which stand on y 21 and are 4, 7, 5 and 9 high.
 */
export const IndicatorSVG = createLegacyIcon(
  drawLines([['path', { d: 'm2 11 6-6 6 5 8-7M4 21v-4M9.3 21v-7M14.7 21v-5M20 21v-9' }]]),
);
export const MinimizeIconSVG = createLegacyIcon(drawLines(minimize));
export const SettingsSVG = createLegacyIcon('Settings');
