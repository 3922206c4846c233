import { radius } from '#/ui-kit/tokens/layout';
import { type EducationState, EducationStates as States } from './EducationStates';
import type { Layout, Place } from './FocusedComponent';

const PADDINGS: Partial<Record<EducationState, number>> = {
  [States.PRICE_ALERT_VIEW_WIDGET]: 0,
  [States.WATCHLIST_CREATE_NEW]: 4,
  [States.WATCHLIST_MANAGE_ALL]: 4,
  [States.ECONOMIC_CALENDAR_COACH_NAVIGATION]: 6,
  [States.ECONOMIC_CALENDAR_COACH_FILTER]: 4,
};

/** How much around the control stays lit. */
export const getFocusedComponentPadding = (state: EducationState): number => PADDINGS[state] ?? 10;

export const getCornerRadius = (state: EducationState): number =>
  state === States.PRICE_ALERT_VIEW_WIDGET ? radius.md : radius.xs;

export const getRootRelativeLayout = (
  { x, y, width, height }: Layout,
  root: Pick<Layout, 'x' | 'y'>,
): Layout => ({ x: x - root.x, y: y - root.y, width, height });

/** What an area shows of a control, if anything. */
export const getVisiblePart = (control: Layout, area: Layout): Layout | undefined => {
  const x = Math.max(control.x, area.x);
  const y = Math.max(control.y, area.y);
  const width = Math.min(control.x + control.width, area.x + area.width) - x;
  const height = Math.min(control.y + control.height, area.y + area.height) - y;
  return width > 0 && height > 0 ? { x, y, width, height } : undefined;
};

/** It does not reach out of the area, onto what is no part of it. */
export const getLitFrame = ({ layout: { x, y, width, height }, area }: Place, padding: number): Layout => {
  const frame = { x: x - padding, y: y - padding, width: width + 2 * padding, height: height + 2 * padding };
  return getVisiblePart(frame, area) ?? frame;
};

/** Everything but the frame, as the data of a path with the fill rule "evenodd". */
export const drawShade = (
  size: { width: number; height: number },
  { x, y, width, height }: Layout,
  cornerRadius: number,
): string => {
  const turn = (toX: number, toY: number) => `a${cornerRadius} ${cornerRadius} 0 0 1 ${toX} ${toY}`;
  const across = width - 2 * cornerRadius;
  const down = height - 2 * cornerRadius;
  return [
    `M0 0H${size.width}V${size.height}H0Z`,
    `M${x + cornerRadius} ${y}h${across}${turn(cornerRadius, cornerRadius)}v${down}${turn(-cornerRadius, cornerRadius)}`,
    `h${-across}${turn(-cornerRadius, -cornerRadius)}v${-down}${turn(cornerRadius, -cornerRadius)}Z`,
  ].join('');
};
