export const TOAST_HEIGHT = 56;

const GAP = 8;
const TAB_BAR_HEIGHT = 56;

/** The oldest toast lies at the edge, the others follow further in. */
export const getStackOffset = (index: number): number => index * (TOAST_HEIGHT + GAP);

export const getTopOffset = (index: number, topOffset: number): number => topOffset + getStackOffset(index);

export const getBottomOffset = (index: number, bottomOffset: number, isShownInTabs: boolean): number =>
  bottomOffset + (isShownInTabs ? TAB_BAR_HEIGHT : 0) + getStackOffset(index);
