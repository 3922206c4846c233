/*
 * Draws the illustration for failed lists inside a filled circle, under the test id that the
 * caller gives.
 */
import { View } from 'react-native';
import { ListRetrievingErrorsIllustration } from '#/legacy-ui/illustrations/ListRetrievingErrorsIllustration';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * Shared by picture and circle. Half of it, 30, is the radius, and the hidden overflow cuts the
 * picture's corners.
 */
const SIZE = 60;

/** Stands over the title of a sheet that says what does not work. */
export const FailurePicture = ({ testID }: { testID: string }) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.circle}>
      <ListRetrievingErrorsIllustration width={SIZE} height={SIZE} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  circle: {
    width: SIZE,
    height: SIZE,
    marginBottom: spacing[8],
    borderRadius: SIZE / 2,
    overflow: 'hidden',
    backgroundColor: colors.surface.secondary,
  },
}));
