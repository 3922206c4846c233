export type SidewaysRowProps = { horizontal: true; showsHorizontalScrollIndicator: false };

/** For a `ScrollView`, `FlatList` or `FlashList` that scrolls sideways, in place of `horizontal`. */
export const sidewaysRow: SidewaysRowProps = { horizontal: true, showsHorizontalScrollIndicator: false };
