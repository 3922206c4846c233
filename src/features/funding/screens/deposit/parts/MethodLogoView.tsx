import { View } from 'react-native';
import { Picture } from '#/platform/pictures/Picture';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** The sign of a funding method. One without a logo has a plain block. */
export const MethodLogoView = ({ logoUrl }: { logoUrl: string | undefined }) => {
  const styles = useStyles();
  const block = <View style={[styles.logo, styles.block]} />;
  if (!logoUrl) return block;
  return <Picture uri={logoUrl} contentFit="contain" placeholder={block} style={styles.logo} />;
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  logo: { width: 32, height: 24 },
  block: { borderRadius: radius.xs, backgroundColor: colors.surface.tonal.bold },
}));
