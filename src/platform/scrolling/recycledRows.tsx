import type { FlashListProps } from '@shopify/flash-list';

/** For a `FlashList` that can become shorter. Phones need nothing for it. */
export const recycledRows: Pick<FlashListProps<unknown>, 'CellRendererComponent'> = {};
