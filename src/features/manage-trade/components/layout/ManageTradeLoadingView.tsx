import { View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { manageTradeTestIds } from './manageTradeTestIds';

/** Stands for the tabs of a trade until it and its instrument are known. */
export const ManageTradeLoadingView = () => {
  const styles = useStyles();
  const { texts } = useKit();
  return (
    <View
      testID={manageTradeTestIds.loading}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={texts.loading}
      style={styles.block}
    >
      <SkeletonView width="100%" height={100} style={styles.rounded} />
      <SkeletonView width="100%" height={40} style={styles.rounded} />
      <SkeletonView width="100%" height={56} style={styles.rounded} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  block: { gap: spacing[24], padding: spacing[16] },
  rounded: { borderRadius: radius.sm },
}));
