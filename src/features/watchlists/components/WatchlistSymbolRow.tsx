/*
 * Passes a watchlist row on to the shared symbol row, fixing the screen and entry type and
 * deriving the row and placeholder test ids from one prefix.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { NamedSymbolRow } from '#/features/instruments/components/NamedSymbolRow';

/**
 * Shared with the list view, which adds its own props.
 */
export type WatchlistSymbolRowProps = {
  location: string;
  isAiPowered: boolean;
  isCompact?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  testID: string;
};

/** An instrument of a watchlist with its live prices. */
export const WatchlistSymbolRow = ({
  itemStyle,
  testID,
  ...row
}: WatchlistSymbolRowProps & { name: string }) => (
  <NamedSymbolRow
    {...row}
    screenId="Watchlist"
    entryType="home"
    style={itemStyle}
    testID={`${testID}.symbolRow`}
    placeholderTestID={`${testID}.symbolRow.placeholder`}
  />
);
