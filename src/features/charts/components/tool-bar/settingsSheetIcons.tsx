/*
 * Makes the icons of the chart settings. Those of the chart types are drawn here from path data on
 * a 24 by 24 grid, where outlines used more than once are constants; the last two come from
 * existing drawings.
 */
import crosshair from 'lucide/dist/esm/icons/crosshair.mjs';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';

type Sketch = { lines: string; area?: string; areaOpacity?: number };

/** Thin lines over an area of the same colour. */
const drawChart = ({ lines, area, areaOpacity }: Sketch) =>
  createLegacyIcon(({ width, height, stroke, strokeWidth }) => (
    <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
      {area && <Path d={area} fill={stroke} fillOpacity={areaOpacity} />}
      <Path
        d={lines}
        stroke={stroke}
        strokeWidth={strokeWidth}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  ));

/**
 * Every part starts with an absolute M, so the strings can be joined without moving each other.
 * The first body spans x 4.5 to 9.5 and y 10 to 18; its wicks stand at the middle, x 7, and run
 * from 6 to 10 and from 18 to 21.
 */
const BODIES = 'M4.5 10h5v8h-5ZM14.5 6h5v9h-5Z';
const WICKS = 'M7 6v4M7 18v3M17 3v3M17 15v4';
/**
 * These bodies are 2 and 10 wide, with their middles at x 4.5 and 15.5. WICKS would miss them, so
 * the volume icon brings its own.
 */
const UNEQUAL_BODIES = 'M3.5 10h2v8h-2ZM10.5 6h10v9h-10Z';
const COURSE = 'm3 15 5.5-6.5 5 4L21 4.5';

export const CandlesThinnerSVG = drawChart({ lines: BODIES + WICKS, area: BODIES });
/**
 * Without an area nothing is filled, and the bodies stay outlines.
 */
export const HollowCandleThinnerSVG = drawChart({ lines: BODIES + WICKS });
export const VolumeCandleThinnerSVG = drawChart({
  lines: `${UNEQUAL_BODIES}M4.5 6v4M4.5 18v3M15.5 3v3M15.5 15v4`,
  area: UNEQUAL_BODIES,
});
export const BarThinnerSVG = drawChart({ lines: 'M7 7v14M3.5 17H7M7 11h3.5M17 3v15M13.5 14H17M17 6h3.5' });
export const LineThinnerSVG = drawChart({ lines: 'm3 17 5.5-7 5 4.5L21 6' });
/**
 * The line ends at x 21. From there the area drops to y 20, runs back to x 3 and closes, which
 * fills what lies under the line.
 */
export const AreaThinnerSVG = drawChart({ lines: COURSE, area: `${COURSE}V20H3Z`, areaOpacity: 0.3 });
export const CreditCardDownSVG = createLegacyIcon('CreditCardDown');
export const CrosshairThinnerSVG = createLegacyIcon(drawLines(crosshair));
