/*
 * Draws a sideways row of chips, one for each order status, and marks the active one. It holds no
 * selection itself: a press reports the status to the caller, which passes the new active value
 * back in.
 */
import { ScrollView } from 'react-native';
import { DiscoverFilterChipView } from '#/legacy-ui/components/buttons/DiscoverFilterChipView';
import { useStrings } from '#/localisation/useStrings';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { getFiltersData, HISTORY_ORDER_STATUSES } from '../../../logic/historyFilters';
import type { HistoryOrderStatusLegacy } from '../../../logic/legacy/endedRecords';

/**
 * Prefix of the ids below; the row gets .flatlist added, and each chip its status value and
 * .button.
 */
const testID = historyTestIdsLegacy.tabs.orders.statusButtons;

type HistoryStatusButtonsProps = {
  activeStatusButton: HistoryOrderStatusLegacy;
  handleActiveStatusButton: (status: HistoryOrderStatusLegacy) => void;
};

/** One chip for each thing that may have become of an order. */
export const HistoryStatusButtons = ({
  activeStatusButton,
  handleActiveStatusButton,
}: HistoryStatusButtonsProps) => {
  const { all, filled, cancelled, rejected, expired } = useStrings().historyScreen.orders.status;
  // The labels are a bare list beside the statuses, with no keys to tie them together, so their
  // order has to follow HISTORY_ORDER_STATUSES.
  const chips = getFiltersData(HISTORY_ORDER_STATUSES, [all, filled, cancelled, rejected, expired]);
  return (
    <ScrollView
      {...sidewaysRow}
      {...tabKeys}
      testID={`${testID}.flatlist`}
      accessibilityRole="tablist"
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {chips.map(({ value, label }) => (
        <DiscoverFilterChipView
          key={value}
          testID={`${testID}.${value}.button`}
          text={label}
          selected={value === activeStatusButton}
          onPress={() => handleActiveStatusButton(value)}
          buttonStyle={styles.chip}
        />
      ))}
    </ScrollView>
  );
};

/**
 * The margin of -16 cancels the side padding of the screen's content, and the padding of 16 inside
 * the row puts the first chip back in line: -16 + 16 = 0. Change one and the other must follow,
 * along with the padding in History. A ScrollView grows by default, so flexGrow 0 keeps it to the
 * height of its chips.
 */
const styles = {
  // The row scrolls under the edges of the screen.
  scroller: { flexGrow: 0, flexShrink: 0, marginHorizontal: -16 },
  row: { gap: 8, paddingHorizontal: 16 },
  chip: { minHeight: 32, paddingHorizontal: 12 },
} as const;
