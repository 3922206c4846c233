import { View } from 'react-native';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from '#/legacy-ui/illustrations/ListRetrievingErrorsLight';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const SIZE = 60;

/** Stands over the title of a sheet that says what does not work. */
export const FailurePicture = ({ testID }: { testID: string }) => {
  const styles = useStyles();
  const Picture = useUIKitTheme().dark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight;
  return (
    <View testID={testID} style={styles.circle}>
      <Picture width={SIZE} height={SIZE} />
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
