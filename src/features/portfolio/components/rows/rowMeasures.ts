import { SYMBOL_ROW_HEIGHT } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { spacing } from '#/ui-kit/tokens/layout';

export const COMPACT_ROW_GAP = spacing[12];
export const CLOSE_BUTTON_SIZE = 24;
/** Between a row's figure and its close button. */
export const CLOSE_BUTTON_GAP = spacing[12];

const halfWayToNextButton = Math.floor((SYMBOL_ROW_HEIGHT + COMPACT_ROW_GAP - CLOSE_BUTTON_SIZE) / 2);

/** Any larger, and a touch meant for one trade would close its neighbour, or one on the figure would close at all. */
export const CLOSE_BUTTON_HIT_SLOP = {
  top: halfWayToNextButton,
  bottom: halfWayToNextButton,
  left: CLOSE_BUTTON_GAP,
  right: CLOSE_BUTTON_GAP,
};
