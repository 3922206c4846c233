import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type FieldsLoadingViewProps = {
  /** Of the blocks that are to come, from the top. */
  heights: readonly number[];
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** Stands for the fields of a trade until its instrument is known. */
export const FieldsLoadingView = ({ heights, style, testID }: FieldsLoadingViewProps) => {
  const styles = useStyles();
  const { texts } = useKit();
  return (
    <View
      testID={testID}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={texts.loading}
      style={[styles.block, style]}
    >
      {heights.map((height) => (
        <SkeletonView key={height} width="100%" height={height} style={styles.rounded} />
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  block: { gap: spacing[24] },
  rounded: { borderRadius: radius.sm },
}));
