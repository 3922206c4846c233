/*
 * Draws three placeholder cards, each with a short bar above four lines of text and a square for
 * the picture. To a screen reader the whole is one progress bar that says it is loading. Only the
 * picture's size is shared with the real card, so a change to the card's other measures has to be
 * repeated here.
 */
import { StyleSheet, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { homeNewsTestIds } from './homeNewsTestIds';
import { PICTURE_SIZE } from './pictureSize';

const CARDS = [0, 1, 2];
/**
 * Each width serves as a key too, so no two may be alike. The percentages are of the room beside
 * the picture.
 */
const LINES = ['100%', '90%', '60%', 64] as const;
/**
 * Four lines take 64 of the row's height of 106, which leaves 42 for the three gaps between them.
 */
const LINE_HEIGHT = 16;

/** Stands where the widget's cards will be, and takes as much room as they. */
export const HomeNewsWidgetSkeletonView = () => (
  <View
    testID={homeNewsTestIds.skeleton}
    accessibilityRole="progressbar"
    accessibilityLabel={useStrings().common.loading}
    style={styles.cards}
  >
    {CARDS.map((card) => (
      <View key={card} style={styles.card}>
        <SkeletonView width={64} height={LINE_HEIGHT} style={styles.bar} />
        <View style={styles.row}>
          <View style={styles.lines}>
            {LINES.map((width) => (
              <SkeletonView key={width} width={width} height={LINE_HEIGHT} style={styles.bar} />
            ))}
          </View>
          <SkeletonView width={PICTURE_SIZE} height={PICTURE_SIZE} style={styles.bar} />
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  cards: { gap: spacing[12] },
  card: { gap: spacing[4] },
  row: { height: 106, flexDirection: 'row', gap: spacing[12] },
  lines: { flex: 1, gap: spacing[4] },
  bar: { borderRadius: radius.xs },
});
