/*
 * Draws a thin horizontal line in a colour of the legacy theme, with space below it and none
 * above.
 */
import { View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';

export const DebugDivider = () => <View style={useTheme(stylesCreator).styles.line} />;

const stylesCreator = ({ colors, stroke }: LegacyTheme) => ({
  line: { height: stroke.xs, marginBottom: 12, backgroundColor: colors.product.stroke.primary },
});
