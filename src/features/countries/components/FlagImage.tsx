import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/pictures/Picture';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radius, stroke } from '#/ui-kit/tokens/layout';
import { flagSourceUri } from '../logic/flagSourceUri';

type FlagImageProps = { iso2: string; size?: number };

/** The flag of a country by its code, such as "GB". What stands beside it names the country. */
export const FlagImage = ({ iso2, size = 16 }: FlagImageProps) => {
  const { colors } = useUIKitTheme();
  const uri = flagSourceUri(iso2);
  if (!uri) return null;
  return (
    <View aria-hidden style={[styles.frame, { borderColor: colors.stroke.primary }]}>
      <Picture uri={uri} recyclingKey={iso2} style={[styles.picture, { width: size, height: size }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { borderWidth: stroke.xs, borderRadius: radius.pill },
  // Some flags have transparent parts.
  picture: { borderRadius: radius.pill, backgroundColor: 'white' },
});
