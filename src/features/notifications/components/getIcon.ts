/*
 * Chooses the icon component for a type of notification. The two icons made here are created once,
 * when the module loads, so a repeated call gives React the same component and does not remount
 * it.
 */
import ban from 'lucide/dist/esm/icons/ban.mjs';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { ErrorIconSVG, TooltipRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';
import type { NotificationType } from '../logic/getNotificationType';

const RestrictedSVG = createLegacyIcon(drawLines(ban), { isRound: true });
const TrendUpArrowSVG = createLegacyIcon('TrendUp');

/** The icon of a notification. */
export const getIcon = (type: NotificationType) => {
  if (type === 'MARGIN_CALL') return TooltipRoundedSVG;
  if (type === 'STOP_OUT') return RestrictedSVG;
  // The arrow also serves UNRECOGNIZED.
  return type === 'ORDER_REJECTION' ? ErrorIconSVG : TrendUpArrowSVG;
};
