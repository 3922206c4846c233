/*
 * Draws a grey placeholder with the outline of one trade row, so that a loading list already takes
 * up the room of its rows. The row's height and gap and the size of its button come from constants
 * kept with the real rows, and follow them when they change.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { SYMBOL_ROW_DEFAULT_GAP, SYMBOL_ROW_HEIGHT } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { radius } from '#/ui-kit/tokens/layout';
import { CLOSE_BUTTON_SIZE } from '../rows/rowMeasures';

const BASE_TICKER_WIDTH = 76;
/**
 * The bars are lower than the boxes of 21 and 18 that hold them and are centred there, which
 * leaves 2.5 and 1 above and below.
 */
const BAR_HEIGHT = 16;

/** Stands where a trade's row will be: its two lines and its close button. */
export const PositionRowSkeletonView = () => (
  <View style={styles.row}>
    <View>
      <View style={styles.firstLine}>
        <SkeletonView width={BASE_TICKER_WIDTH} height={BAR_HEIGHT} style={styles.bar} />
      </View>
      <View style={styles.secondLine}>
        <SkeletonView width={BASE_TICKER_WIDTH + 30} height={BAR_HEIGHT} style={styles.bar} />
      </View>
    </View>
    <SkeletonView width={CLOSE_BUTTON_SIZE} height={CLOSE_BUTTON_SIZE} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: SYMBOL_ROW_HEIGHT,
    marginBottom: SYMBOL_ROW_DEFAULT_GAP,
  },
  firstLine: { height: 21, justifyContent: 'center' },
  secondLine: { height: 18, justifyContent: 'center' },
  bar: { borderRadius: radius.xs },
  button: { borderRadius: radius.pill },
});
