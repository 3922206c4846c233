/*
 * Draws three grey blocks, 56, 8 and 40 high, in place of content that is still to come. The outer
 * view is accessible as a whole, so a screen reader meets one labelled progress bar instead of
 * three nameless blocks.
 */
import { View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { orderEntryTestIds } from '../orderEntryTestIds';

/** Stands for the size and what follows from it until the instrument is known. */
export const TicketLoadingView = () => {
  const styles = useStyles();
  // The label comes from the kit's texts, not from the strings of this screen.
  const { texts } = useKit();
  return (
    <View
      testID={orderEntryTestIds.loading}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={texts.loading}
      style={styles.block}
    >
      <SkeletonView width="100%" height={56} style={styles.rounded} />
      <SkeletonView width="100%" height={8} style={styles.rounded} />
      <SkeletonView width="100%" height={40} style={styles.rounded} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  block: { gap: spacing[24] },
  rounded: { borderRadius: radius.sm },
}));
