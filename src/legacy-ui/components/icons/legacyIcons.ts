/*
 * Builds the icons that the older components use, all through `createLegacyIcon`, so they take the
 * same size and colour properties. A string names an icon of the kit, while `drawLines` makes a
 * drawing from line data, mostly Lucide's. The components are made once, on import, and keep their
 * identity between renders.
 */
import chevronUp from 'lucide/dist/esm/icons/chevron-up.mjs';
import circleExclamationPoint from 'lucide/dist/esm/icons/circle-exclamation-point.mjs';
import list from 'lucide/dist/esm/icons/list.mjs';
import minus from 'lucide/dist/esm/icons/minus.mjs';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';
import { createLegacyIcon } from './LegacyIcon';

export const ArrowDownSVG = createLegacyIcon('ChevronDown');
export const ArrowUpSVG = createLegacyIcon(drawLines(chevronUp));
/** The arrow that leads back. It points to the left: who shows it mirrors it. */
export const BackLightSVG = createLegacyIcon('ArrowLeft');
export const BulletsListSVG = createLegacyIcon(drawLines(list));
export const CloseIconSVG = createLegacyIcon('Close');
/**
 * Being round, it paints `fill` as a disc behind the lines once they have a colour of their own.
 */
export const ErrorIconSVG = createLegacyIcon(drawLines(circleExclamationPoint), { isRound: true });
export const HelpIconSVG = createLegacyIcon('Help', { isRound: true });
export const MarketClosedSVG = createLegacyIcon('MarketClosed');
export const MinusIconRoundedSVG = createLegacyIcon(drawLines(minus));
export const PlusIconRoundedSVG = createLegacyIcon('Plus');
/**
 * Two strokes of length 10 that cross at 12, 12: one from 7 to 17 across, one from 7 to 17 down.
 */
export const PlusIconSmallSVG = createLegacyIcon(drawLines([['path', { d: 'M7 12h10M12 7v10' }]]));
export const SearchIconSVG = createLegacyIcon('Search');
export const StackSVG = createLegacyIcon('Layers');
export const ThreeDotsHorizontalSVG = createLegacyIcon('MoreHorizontal');
export const TickIconSVG = createLegacyIcon('Check');
export const TooltipRoundedSVG = createLegacyIcon('Information', { isRound: true });
export const WarningIconSVG = createLegacyIcon('AlertTriangle');
