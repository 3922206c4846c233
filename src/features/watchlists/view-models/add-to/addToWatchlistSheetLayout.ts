const BASE_HEIGHT = 80;
const ROW_HEIGHT = 66;

type Content = { itemCount: number; safeBottomPadding: number };

const estimateAddToWatchlistSheetHeight = ({ itemCount, safeBottomPadding }: Content): number =>
  BASE_HEIGHT + itemCount * ROW_HEIGHT + safeBottomPadding;

/** Whether the sheet is as high as its rows. Otherwise it fills most of the window, and draws only those in sight. */
export const isSheetSizedByContent = ({
  maxSheetHeight,
  ...content
}: Content & { maxSheetHeight: number }): boolean =>
  estimateAddToWatchlistSheetHeight(content) <= maxSheetHeight;
