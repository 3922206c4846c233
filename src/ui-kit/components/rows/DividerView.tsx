/*
 * Draws a themed horizontal line between blocks of content, with spacing above, below and at both
 * ends.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

export const DividerView = () => <View style={useStyles().line} />;

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  line: {
    height: stroke.xs,
    marginVertical: spacing[8],
    marginHorizontal: spacing[16],
    backgroundColor: colors.stroke.secondary,
  },
}));
