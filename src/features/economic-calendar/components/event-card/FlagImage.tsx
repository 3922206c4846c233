import { StyleSheet, View } from 'react-native';
import { env } from '#/network/config/env';
import { Picture } from '#/platform/pictures/Picture';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radius, stroke } from '#/ui-kit/tokens/layout';

const TWO_LETTERS = /^[a-z]{2}$/;
/** The flag of the United Nations, for what is no country. */
const NO_COUNTRY = 'un';

const getFlagAddress = (countryCode: string): string => {
  const code = countryCode.trim().toLowerCase();
  return `${env.FLAG_IMAGES_ADDRESS}/w160/${TWO_LETTERS.test(code) ? code : NO_COUNTRY}.png`;
};

/** The flag of a country by its code, such as "GB". What stands beside it names the country. */
export const FlagImage = ({ countryCode }: { countryCode: string }) => {
  const { colors } = useUIKitTheme();
  return (
    <View aria-hidden style={[styles.frame, { borderColor: colors.stroke.primary }]}>
      <Picture uri={getFlagAddress(countryCode)} recyclingKey={countryCode} style={styles.picture} />
    </View>
  );
};

const SIZE = 16;

const styles = StyleSheet.create({
  frame: { borderWidth: stroke.xs, borderRadius: radius.pill },
  // Some flags have transparent parts.
  picture: { width: SIZE, height: SIZE, borderRadius: radius.pill, backgroundColor: 'white' },
});
