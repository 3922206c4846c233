import { Image, StyleSheet, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeNewsTestIds } from './homeNewsTestIds';

const { NewsEmptyDarkImage, NewsEmptyLightImage } = illustrationRegistry;

/** Says that there are no news. */
export const HomeNewsWidgetEmptyView = () => (
  <View testID={homeNewsTestIds.empty} role="status" style={styles.row}>
    <Image
      aria-hidden
      source={useUIKitTheme().dark ? NewsEmptyDarkImage : NewsEmptyLightImage}
      style={styles.picture}
    />
    <TextView preset="Body/SM" style={styles.message}>
      {useStrings().homeScreen.newsWidget.empty.message}
    </TextView>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  picture: { width: 64, height: 64 },
  message: { flex: 1 },
});
