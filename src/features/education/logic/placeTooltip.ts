import type { EducationTooltip, Layout } from './FocusedComponent';

export const TONGUE = { width: 12, height: 8 };

/** Between the control and a tooltip below it, and between the lit frame and one above it. */
const GAP_BELOW = 24;
const GAP_ABOVE = 16;
/** What stays free between the tooltip and the edges of the screen. */
const MARGIN = 8;
/** The tongue keeps clear of the tooltip's round corners. */
const CORNER = 8;

/** What a tooltip of usual length needs beside its control, at the usual text size. */
export const TOOLTIP_ROOM = 138 + GAP_BELOW + MARGIN;

const USUAL_WIDTH = 256;

/** Wider with larger text, as far as the screen allows it. */
export const getTooltipWidth = (screenWidth: number, fontScale: number): number =>
  Math.min(USUAL_WIDTH * Math.max(fontScale, 1), screenWidth - 2 * MARGIN);

type Placement = {
  target: Layout;
  padding: number;
  tooltip: Pick<EducationTooltip, 'tongueSide' | 'tooltipAlignment'>;
  size: { width: number; height: number };
  screen: { width: number; height: number; top: number; bottom: number };
  isRTL: boolean;
};

const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(value, max));

/**
 * Where the tooltip goes, from the upper left corner of the screen. It changes sides where only the other one has room
 * for it, and lies over its control rather than off the screen.
 */
export const placeTooltip = ({ target, padding, tooltip, size, screen, isRTL }: Placement) => {
  const highest = screen.top + MARGIN;
  const lowest = screen.height - screen.bottom - MARGIN - size.height;
  const tops = {
    top: target.y + target.height + GAP_BELOW,
    bottom: target.y - padding - GAP_ABOVE - size.height,
  };
  const fits = { top: tops.top <= lowest, bottom: tops.bottom >= highest };
  const otherSide = tooltip.tongueSide === 'top' ? 'bottom' : 'top';
  const side = !fits[tooltip.tongueSide] && fits[otherSide] ? otherSide : tooltip.tongueSide;

  const atLeftEdge = target.x - padding;
  const atRightEdge = target.x + target.width + padding - size.width;
  const isAtLeft = (tooltip.tooltipAlignment === 'start') !== isRTL;
  const wished =
    tooltip.tooltipAlignment === 'center'
      ? (screen.width - size.width) / 2
      : isAtLeft
        ? atLeftEdge
        : atRightEdge;
  const left = clamp(wished, MARGIN, screen.width - MARGIN - size.width);
  return {
    side,
    left,
    top: clamp(tops[side], highest, Math.max(lowest, highest)),
    /** From the tooltip's left edge. */
    tongueLeft: clamp(
      target.x + target.width / 2 - left - TONGUE.width / 2,
      CORNER,
      size.width - CORNER - TONGUE.width,
    ),
  };
};
